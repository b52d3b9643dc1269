import { beforeEach, expect, test, vi } from 'vitest'
import { page } from 'vitest/browser'
import { files, isWaiting, storage, wait } from '#platform'
import { settings } from '#settings'
import { arrived, arrives, breakServer, startClient } from '#tests/client'
import { answerTo } from '../core/ask'
import type { Operation } from '../core/operation'
import { setState, WORKING_AREA } from '../core/session'
import * as app_fyym from '.'

beforeEach(async () => {
  await startClient()
  storage.set('$Kestrav_server', settings.directoryServer)
  storage.set(WORKING_AREA.id, 'town')
  setState({ userid: 'u1', token: 't', area_id: 'county', cp_guid: 'farm' })
})

const WHO = 'userid=u1 token=…'

test.for<[what: string, call: () => void, request: string]>([
  [
    'a read',
    () => app_fyym.GetEBOutListDetail(20, 1, 'S', '1510100', '2026-01-01'),
    `GET AppYm/GetEBOutListDetail ${WHO} PageSize=20 PageIndex=1 status=S maincode=1510100 begindate=2026-01-01 enddate= index= iswaste=`,
  ],
  ['a QR code', () => app_fyym.GetEwmInfo('code'), 'GET AppYm/GetEwmInfo ewm=code'],
  ['an approval number', () => app_fyym.GetYmSpecByPzwh('no'), 'GET AppYm/GetYmSpecByPzwh pzwh=no'],
  ['a package size', () => app_fyym.SaveYmSpec({ b: 1, a: 2 }), 'POST AppYm/SaveYmSpec b=1 a=2'],
  ['kinds of animals', () => app_fyym.GetAnmType(), 'GET AppYm/GetAnmType'],
  [
    'the history',
    () => app_fyym.GetHistoryData(),
    `GET appym/GetHistoryData ${WHO} areaid=town PageIndex=1 PageSize=20 fromdate= todate=`,
  ],
  [
    'deliveries of ear tags',
    () => app_fyym.GetWaitConfirmErnoList(20, 2, '镇'),
    `GET Kestrav/GetWaitConfirmErnoList ${WHO} PageSize=20 PageIndex=2 searchtxt=镇 cp_guid=farm`,
  ],
  ['refused ear tags', () => app_fyym.GetRejectErno('7'), `GET Kestrav/GetRejectErno ${WHO} OutDid=7`],
  [
    'the number of deliveries',
    () => app_fyym.GetYzhForWaitCount(),
    `GET AppYm/GetYzhForWaitCount_v162 ${WHO} keywords=`,
  ],
  [
    'farms',
    () => app_fyym.GetMain(20, 3, '王'),
    `GET AppYm/GetMain ${WHO} pageSize=20 pageIndex=3 orderby= areaid=county shname=王`,
  ],
  [
    'the ledger of a holder',
    () => app_fyym.GetYmByCpguid_jysb(20, 1, '王', '城关镇', '', '', 'zhu'),
    `GET AppYm/GetYmByCpguid ${WHO} PageSize=20 PageIndex=1 yzhname=王 town=城关镇 begindate= enddate= anm_type_id=zhu`,
  ],
  [
    'an approval without position and signature',
    () => app_fyym.earTagsWasted.approve('9', '', '', ''),
    `POST AppYm/EBWasteAuditYes ${WHO} id=9 Longtitude=0 Latitude=0 ImageData=0`,
  ],
])('%s arrives as the server expects it', arrives)

test.for([
  [
    'vaccinesIn',
    app_fyym.vaccinesIn,
    'GetInList GetInDetail XmjInSendToAudit XmjInAuditCancel XmjInAuditYes XmjInAuditNo GetInAuditHistory',
  ],
  [
    'vaccinesOut',
    app_fyym.vaccinesOut,
    `GetOutList GetOutDetail XmjOutSendToAudit XmjOutAuditCancel XmjOutAuditYes XmjOutAuditNo GetOutAuditHistory
     AcceptAndIn RefuseAccpet`,
  ],
  [
    'vaccinesWasted',
    app_fyym.vaccinesWasted,
    'GetWasteList GetWasteDetail WasteSendToAudit WasteAuditCancel WasteAuditYes WasteAuditNo',
  ],
  [
    'earTagsIn',
    app_fyym.earTagsIn,
    'GetEBInList GetEBInDetail EBInSendToAudit EBInAuditCancel EBInAuditYes EBInAuditNo GetEBInAuditHistory',
  ],
  [
    'earTagsOut',
    app_fyym.earTagsOut,
    `GetEBOutList GetEBOutDetail EBOutSendToAudit EBOutAuditCancel EBOutAuditYes EBOutAuditNo GetEBOutAuditHistory
     EBAcceptAndIn EBRefuseAccpet`,
  ],
  [
    'earTagsWasted',
    app_fyym.earTagsWasted,
    'GetEBWasteList GetEBWasteDetail EBWasteSendToAudit EBWasteAuditCancel EBWasteAuditYes EBWasteAuditNo',
  ],
] as const)("the requests of %s go to the server's actions", async ([, kind, actions]) => {
  const rows = Object.values(kind) as Operation<[], unknown>[]
  const paths = actions.split(/\s+/).map(action => `/api/AppYm/${action}`)
  expect(rows).toHaveLength(paths.length)
  for (const [place, row] of rows.entries()) {
    await answerTo(row, [])
    expect(await arrived(paths[place] ?? ''), paths[place]).toHaveLength(1)
  }
})

test('an approval has its own text when no reply comes', async () => {
  storage.set('$Kestrav_server', 'http://127.0.0.1:1')
  const approve = answerTo(app_fyym.vaccinesIn.approve, ['9', '104.06', '30.67', 'data:image/png;base64,'])
  expect(await approve).toEqual({ code: 0, content: '请求失败！' })
})

test('an immunisation from the queue goes in the name of who is logged in now', async () => {
  await files.write('_doc/a.jpg', new Blob(['one']))
  const record = {
    anm_type: [],
    ym_sid: 0,
    cp_guid: 'farm',
    del_file_ids: '',
    my_type: '',
    contactor: '王"二',
    pics: ['_doc/a.jpg'],
    pics_name: ['20260101080000'],
    pics_point: ['104.1|30.6'],
    file_tbtype: ['0'],
  }
  const queued = { ...record, userid: 'earlier', token: 'stale' }
  await answerTo(app_fyym.Save, [queued])
  const [request] = await arrived('/api/AppYm/SaveMY')
  expect(request?.files).toMatchObject([{ key: 'pic0@0@20260101080000@104.1|30.6@', size: 3 }])
  expect(request?.values.map(([name]) => name)).toEqual(['data'])
  const sent = { ...record, userid: 'u1', my_user: 'u1', token: '…', upload_photo_count: 1 }
  expect(JSON.parse(request?.values[0]?.[1] ?? '')).toEqual(sent)
})

test('stock rights come, or the user reads why not', async () => {
  const path = '/api/AppYm/GetAccess'
  await breakServer(
    { path, times: 1, body: '{"status":1,"result":["audit"]}' },
    { path, times: 1, body: '{"status":-2,"msg":"未分配仓库"}' },
    { path, body: '{"status":-9}' },
  )
  expect(await app_fyym.GetAccess_promise()).toEqual(['audit'])
  const settled = vi.fn()
  wait()
  void app_fyym.GetAccess_promise().finally(settled)
  await expect.element(page.getByText('未分配仓库')).toBeVisible()
  expect(isWaiting()).toBe(false)
  await page.getByRole('button', { name: '确定' }).click()
  void app_fyym.GetAccess_promise().finally(settled)
  await expect.element(page.getByText('您的账号在其他地方登录了或登录状态失效，请重新登录！')).toBeVisible()
  expect(settled).not.toHaveBeenCalled()
})
