import { beforeEach, expect, test } from 'vitest'
import { storage } from '#platform'
import { settings } from '#settings'
import { arrivalAt, arrives, breakServer } from '#tests/client'
import * as app from '../app'
import { answerTo } from '../core/ask'
import { setState, WORKING_AREA } from '../core/session'

beforeEach(async () => {
  storage.set('$Kestrav_server', settings.directoryServer)
  storage.set(WORKING_AREA.id, 'working')
  setState({ userid: 'u1', token: 't', area_id: 'own', farm_guid: 'farm' })
})

const WHO = 'userid=u1 token=…'

test.for<[what: string, call: () => void, request: string]>([
  ['base/getsysinfo', () => app.getSysInfo(), 'GET base/getsysinfo area_id=own'],
  [
    'Base/GetPhotosConfig',
    () => app.GetPhotosConfig1('', 'chuzheng'),
    `GET Base/GetPhotosConfig param_areaid=working ${WHO} farm_guid= photo_type=chuzheng anm_id=0`,
  ],
  ['base/GetTownAllList', () => app.GetTownAllList(), `GET base/GetTownAllList user_town=0 ${WHO} area_id=own`],
  ['Kestrav/GetErnoPrefix', () => app.GetErnoPrefix('羊'), 'GET Kestrav/GetErnoPrefix area_id=working anm_name=羊'],
  [
    'Bulletin/GetBulletinList',
    () => app.GetBulletinList(110, 0),
    `GET Bulletin/GetBulletinList ${WHO} area_id=own PageSize=20 PageIndex=1 cat_id=110`,
  ],
  [
    'Bulletin/GetDelTradeInfoReply',
    () => app.GetDelTradeInfoReply('7'),
    `GET Bulletin/GetDelTradeInfoReply ${WHO} reply_id=7`,
  ],
  [
    'Bulletin/GetMarketCondition',
    () => app.GetMarketCondition('2026-01-02'),
    `GET Bulletin/GetMarketCondition ${WHO} curday=2026-01-02 province= item_name= appflag=vandu`,
  ],
  [
    'Kestrav/GetHistoryFarmdocData',
    () => app.GetHistoryFarmdocData(),
    `GET Kestrav/GetHistoryFarmdocData ${WHO} param_areaid=working PageIndex=1 PageSize=20`,
  ],
  [
    'TZChart/GetCCPie',
    () => app.GetCCPie('1', '2'),
    `GET TZChart/GetCCPie ${WHO} startdate=1 enddate=2 param_areaid=working`,
  ],
])('%s gets its own parameters', arrives)

test('without a login each list is asked in the name of nobody in its own way', async () => {
  setState({})
  app.GetColonyType()
  app.gettotalcnt()
  expect(await arrivalAt('/api/Base/GetColonyType')).toBe('GET userid=1 token=… cp_type_id=')
  expect(await arrivalAt('/api/task/gettotalcnt')).toBe('GET userid=0 token=… area_id=working town=0 enterflag=')
})

test('feedback goes to its own server, signed and without a token', async () => {
  storage.set('$Kestrav_server', '')
  const entry = { timestamp: '1', sign: 's', system_flag: 'a', feedback_content: '好', feedback_type: '建议' }
  expect(await answerTo(app.PostAddUserFeedback, [entry])).toEqual({ code: 1, content: { status: 1, msg: '' } })
  expect(await arrivalAt('/api/UserFeedback/PostAddUserFeedback')).toBe(
    'POST userid=u1 timestamp=1 sign=s upload_photo_count=0 system_flag=a item_name=0 customer_name=0 depart_name=0 ' +
      'contact_way=0 feedback_content=好 feedback_type=建议 feedback_from=0',
  )
})

test('a failed area tree says what happened and nothing more', async () => {
  await breakServer({ path: '/api/System/GetAreaTreeCombo', status: 500 })
  expect(await answerTo(app.GetAreaTreeCombo, [''])).toEqual({ code: 0, content: '请求出错！' })
})
