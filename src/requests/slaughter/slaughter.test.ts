/*
 * Checks which request the slaughter functions send: a row holds a description, a call and the
 * expected method, path and parameters, and `arrives` receives it. The session and the storage are
 * filled again before each test, and a row may change the session inside its call.
 */
import { beforeEach, test } from 'vitest'
import { storage } from '#platform'
import { settings } from '#settings'
import { arrives } from '#tests/client'
import { PLANT, setState, WORKING_AREA } from '../core/session'
import * as tzapp from '.'

beforeEach(() => {
  storage.set('$Kestrav_server', settings.directoryServer)
  // Differs from the session's area on purpose of the check: param_areaid=town comes from the
  // working area, area_id=county from the session.
  storage.set(WORKING_AREA.id, 'town')
  // The state below names no cp_guid, so plant() falls back on this value, while ownPlant() gives
  // an empty text.
  storage.set(PLANT.guid, 'chosen')
  setState({ userid: 'u1', token: 't', area_id: 'county' })
})

/**
 * `by` adds these two; a request built with `with`, such as getTZConfig, goes out without them.
 */
const WHO = 'userid=u1 token=…'
/**
 * Filters that the caller omits are still sent, as empty texts.
 */
const NO_FILTERS = 'filter_startdate= filter_enddate= filter_quarantineno='

// Several rows hold edge cases. A page size of 0 goes out as 20, month 0 as an empty text, and so
// do coordinates of 0, since orEmpty turns 0 || '' into ''. Where entries are asked for by keys,
// the state '1' and the day 'today' are dropped.
test.for<[what: string, call: () => void, request: string]>([
  [
    'a supervisor’s list, for the plant chosen',
    () => tzapp.GetwjwList('', 0, 2),
    `GET TZWeijingwu/GetList ${WHO} param_areaid=town PageIndex=2 PageSize=20 keywords= ${NO_FILTERS} filter_inspect= cp_guid=chosen`,
  ],
  [
    'a list for the user’s own plant alone',
    () => tzapp.GetjinchangListDai(10, 1, '王'),
    `GET TZJinchang/GetListDai ${WHO} PageIndex=1 PageSize=10 param_areaid=town keywords=王 cp_guid=`,
  ],
  [
    'entries by their keys, whatever area, plant, state and day',
    () => tzapp.GetjinchangList(20, 1, 'a,b', '1', '', 'today'),
    `GET TZJinchang/GetList ${WHO} PageIndex=1 PageSize=20 instore_guids=a,b keywords= ${NO_FILTERS} filter_qcm= filter_supervisor=`,
  ],
  [
    'entries of a day',
    () => tzapp.GetjinchangList(20, 1, '', '1', '', 'today'),
    `GET TZJinchang/GetList ${WHO} PageIndex=1 PageSize=20 param_areaid=town status_code=1 cp_guid=chosen oneday=today keywords= ${NO_FILTERS} filter_qcm= filter_supervisor=`,
  ],
  [
    'a choice of plants, the same for every menu',
    () => tzapp.GetCpTuzaichangListOption(20, 1, 'area', '王', 'A', 'menu'),
    `GET TZBase/GetCpTuzaichangListOption ${WHO} param_areaid=town cp_guid=chosen pageSize=20 pageIndex=1 filter_area=area filter_tzcleibie=A filter_keywords=王`,
  ],
  ['the settings of a plant', () => tzapp.getTZConfig(), 'GET TZBase/GetTZConfig cp_guid='],
  [
    'the exits of a group',
    () => tzapp.GetccListGroupMX('inspection', 'exit'),
    'GET TZChuchang/GetListGroupMX userid=u1 outstore_guid=exit token=… from_quality_insepct_guid=inspection',
  ],
  [
    'the trend of a whole year',
    () => tzapp.getchart3(2026, 0),
    `GET TZChart/GetJCCCLine year=2026 month= ${WHO} param_areaid=town cp_guid=chosen`,
  ],
  [
    'the alarms of nobody in particular',
    () => {
      // An empty userid makes userOrZero() send 0, and the user's own plant now wins over the
      // chosen one.
      setState({ userid: '', cp_guid: 'own' })
      tzapp.getAlarmTbjyList()
    },
    'GET Tbjy/GetAlarmList userid=0 token=… param_areaid=town pageindex=1 pagesize=20 cp_guid=own',
  ],
  [
    'a signature given where no position was found',
    () => tzapp.PostDisposalConfirm({ disposal_id: '7', jdy_sign_lon: 0, jdy_sign_lat: 0, jdy_sign_base64: 'a+b/c=' }),
    `POST TZDisposal/PostDisposalConfirm ${WHO} disposal_guid=7 jdy_sign_time= jdy_sign_lon= jdy_sign_lat= jdy_sign_base64=a+b/c=`,
  ],
  [
    'a count of the stock with empty fields',
    () => tzapp.postRealCunlan({ data_date: '2026-01-02', jinchang_num: '', real_cunlan_num: '12' }),
    'POST TZChart/PostRealCunlan userid=u1 username= token=… cp_guid= area_id=county data_date=2026-01-02 jinchang_num=0 tuzai_num=0 cunlan_num=0 real_cunlan_num=12 reason= repeat=0',
  ],
])('%s', arrives)
