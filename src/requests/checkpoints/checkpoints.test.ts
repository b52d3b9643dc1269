/*
 * Pins down the exact request that a selection of the checkpoint calls sends. Each row of the
 * table pairs a call with its method, path and parameters as one line of text, and arrives is run
 * for each row. The expected order follows the objects that the request builders return, so moving
 * a spread or a field there changes the text. Stored settings and session state are set first,
 * because the area, the plant and the identity are read from them and not passed in.
 */
import { beforeEach, test } from 'vitest'
import { storage } from '#platform'
import { settings } from '#settings'
import { arrives } from '#tests/client'
import { PLANT, setState, WORKING_AREA } from '../core/session'
import * as app_qov from '.'

// The two areas differ on purpose: param_areaid=town comes from the stored working area,
// area_id=county from the session, so a builder that reads the wrong one fails its row.
beforeEach(() => {
  storage.set('$Kestrav_server', settings.directoryServer)
  storage.set(WORKING_AREA.id, 'town')
  storage.set(PLANT.guid, 'chosen')
  setState({ userid: 'u1', token: 't', area_id: 'county' })
})

/**
 * The session's token is "t", but the expected text carries "…" in its place.
 */
const WHO = 'userid=u1 token=…'
/**
 * Holds "+", "/" and "=", which the expected request shows unchanged.
 */
const SIGNED = { second_sign_base64: 'a+b/c=', second_sign_time: '2026-01-02 08:30:00', second_sign_name: '王' }

// Several rows pin a fallback. A page size left undefined becomes 10 in recordPage, 0 and 0 for
// the applications are expected as size 20 and page 1, and a position of 0, 0 goes out as two
// empty values.
test.for<[what: string, call: () => void, request: string]>([
  [
    'records of one menu',
    () => app_qov.getListFZZW('fzzw_choujian_record', '', undefined, undefined, '王', ''),
    `GET QOV/GetListFZZW app_menu=fzzw_choujian_record onedate= pagesize=10 pageindex=1 ${WHO} keywords=王 project_name= param_areaid=town`,
  ],
  [
    'today’s road checks of a checkpoint, whatever the menu',
    () => app_qov.getListGLFY('glfy_record', 'today', 20, 2, '', 'checkpoint'),
    `GET QOV/GetListFZZWGLFY onedate=today pagesize=20 pageindex=2 ${WHO} keywords= gljcz_guid=checkpoint param_areaid=town`,
  ],
  [
    'filings of neither type',
    () => app_qov.GetListDDD2(20, 1, 0),
    `GET QOV/GetListDDD2 ${WHO} param_areaid=town pageSize=20 pageIndex=1 filter_type=0 filter_area= filter_keywords=`,
  ],
  [
    'applications of the plant chosen',
    () => app_qov.GetListDDDSQ(0, 0, 'dcs'),
    `GET QOV/GetListDDDSQ ${WHO} param_areaid=town cp_guid=chosen pageSize=20 pageIndex=1 statestr=dcs filter_keywords=`,
  ],
  [
    'an audit signed where no position was found',
    () => app_qov.PostAuditDDDSQ('7', 3, '资料不全', 'a+b/c=', 0, 0, '08:30'),
    `POST QOV/PostAuditDDDSQ ${WHO} ddd_guid=7 audit_state=3 audit_remark=资料不全 audit_sign_base64=a+b/c= audit_sign_lon= audit_sign_lat= audit_sign_time=08:30`,
  ],
  [
    'a self-test with a second signature',
    () => app_qov.AuditFZZWZJ({ fzzw_guid: '7', ...SIGNED, second_sign_lon: '104.1', second_sign_lat: '30.6' }),
    `POST QOV/PostAuditFZZWZJ ${WHO} fzzw_guid=7 audit_status=1 second_sign_base64=a+b/c= second_sign_time=2026-01-02 08:30:00 second_sign_lon=104.1 second_sign_lat=30.6 second_sign_name=王`,
  ],
  [
    'a certificate by the plate of its vehicle',
    () => app_qov.GetJYInfoByJYZHOrCPH('glfy', '', '川A12345', 'checkpoint'),
    `GET QOV/GetJYInfoByJYZHOrCPH ${WHO} jyzh= cph=川A12345 flag=glfy gljcz_guid=checkpoint jyzh_type=`,
  ],
  [
    'the trend of a whole year',
    () => app_qov.GetCntWithMorD(2026, 0, '', '1'),
    `GET qov/GetCntWithMorD ${WHO} param_areaid=town gljcz_guid= year=2026 month=0 type=1`,
  ],
  [
    'towns of the user’s own area',
    () => app_qov.GetTownAllList(),
    `GET Base/GetTownAllList ${WHO} area_id=county user_town=`,
  ],
])('%s', arrives)
