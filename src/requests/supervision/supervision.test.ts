/*
 * Checks the requests that the supervision actions send, as one line of text with method, path and
 * parameters. The table pairs a call with the line expected from it, and arrives is run for each
 * pair. The session and the storage are shared state, filled before each test, and the actions
 * read user, area and counterpart from there unless the caller passes them. A second test empties
 * the session and compares what three actions then send for the user.
 */
import { beforeEach, expect, test } from 'vitest'
import { storage } from '#platform'
import { settings } from '#settings'
import { arrivalAt, arrives } from '#tests/client'
import * as app from '../app'
import { setState, WORKING_AREA } from '../core/session'

// The last test replaces the session, so it is filled anew each time. The two areas differ on
// purpose: "own" comes from the session and "working" from storage, so an expected area_id shows
// which one an action reads. PostAddTask has to send own, GetTaskList working.
beforeEach(() => {
  storage.set('$Kestrav_server', settings.directoryServer)
  storage.set(WORKING_AREA.id, 'working')
  setState({ userid: 'u1', token: 't', area_id: 'own', farm_guid: 'farm', cp_guid: 'cp' })
})

/**
 * The token appears as "…" whatever its value, so these expectations show its position but not its
 * content.
 */
const WHO = 'userid=u1 token=…'

/**
 * Fields that both declarations share. Many are empty because an upload sends an empty text as
 * "0": hz_idcard '' is expected as hz_idcard=0. Fields absent here, such as laiyuan and cz_town,
 * are expected as 0 too.
 */
const declared = {
  huozhu: '王五',
  hz_idcard: '',
  hz_telno: '13800000000',
  num: '0',
  zhonglei: '猪/生猪',
  yongtu: '屠宰',
  anm_from: '',
  qiyun: '3组',
  qiyun_date: '2026-01-02',
  daoda: '县 村',
  daoda_areaid: 'a1',
  des_guid: '',
  longitude: '104.1',
  latitude: '30.6',
  offline_time: '2026-01-01',
  remark: '',
  deliver_toolno: '0',
  truck_guid: '',
  truck_num: '',
  erbiaonos_start: '',
  inspect_guid: '',
  del_file_ids: '',
}

/**
 * The empty photo_choose_res matters: a list is truthy even when empty, so it is expected as [],
 * while the draft below has no such field and is expected to send "0" with its quotes.
 */
const ownDeclaration = {
  ...declared,
  shenbao_unit: '头',
  colonynums: '',
  ernos: '',
  photo_config: '7,8',
  photo_choose_res: [],
}

/** Its draft knows the whole photo blocks by the name under which the server wants their ids. */
const declarationForFarm = {
  ...declared,
  shenbao_guid: 'd1',
  cp_guid: 'cp2',
  record_id: '0',
  shengbao_unit: '头',
  photo_ids: '7',
  photo_config: [{ id: 7 }],
}

/**
 * The row that uses this adds audit_res and task_redistribute_to as 0, and both are expected
 * empty. That is the opposite of the uploads above, where empty becomes 0.
 */
const review = { area_id: 'working', record_guid: 'r1', note: '', rank_item: '1,2', inspecter_sign: 'data:' }

// Each call is wrapped in a function because the table is built before beforeEach runs; called
// directly, an action would read a session that isn't filled yet. Some rows also pin defaults:
// GetCreditRankList with a page size of 0 asks for 10, and GetTaskList without one asks for 20.
test.for<[what: string, call: () => void, request: string]>([
  [
    'Kestrav/PostAddShenbaoInfo_v173',
    () => app.PostAddShenbaoInfoAPP(ownDeclaration),
    `POST Kestrav/PostAddShenbaoInfo_v173 ${WHO} farm_guid=farm shenbao_guid=0 huozhu=王五 hz_idcard=0 hz_telno=13800000000 num=0 shenbao_unit=头 zhonglei=猪/生猪 yongtu=屠宰 laiyuan=0 qiyun=3组 daoda=县 村 qiyun_date=2026-01-02 daoda_sheng=0 daoda_areaid=a1 longitude=104.1 latitude=30.6 del_file_ids=0 offline_time=2026-01-01 upload_photo_count=0 deliver_toolno=0 truck_guid=0 truck_num=0 remark=0 erbiaonos_start=0 erbiaonos_end=0 colonynums=0 ernos=0 cz_town=0 photo_config=7,8 photo_choose_res=[] inspect_guid=0 des_guid=0 anm_from=0 qiyun_date=2026-01-02`,
  ],
  [
    'Shenbao/PostAddShenbaoInfo_v173',
    () => app.PostAddShenbaoInfo(declarationForFarm),
    `POST Shenbao/PostAddShenbaoInfo_v173 ${WHO} shenbao_guid=d1 cp_guid=cp2 record_id=0 num=0 huozhu=王五 hz_idcard=0 hz_telno=13800000000 shenbao_unit=头 zhonglei=猪/生猪 yongtu=屠宰 laiyuan=0 qiyun=3组 daoda=县 村 daoda_areaid=a1 qiyun_date=2026-01-02 longitude=104.1 latitude=30.6 del_file_ids=0 offline_time=2026-01-01 upload_photo_count=0 truck_guid=0 truck_num=0 deliver_toolno=0 remark=0 erbiaonos_start=0 erbiaonos_end=0 cz_town=0 photo_config=7 photo_choose_res="0" inspect_guid=0 des_guid=0 anm_from=0 qiyun_date=2026-01-02`,
  ],
  [
    'Shenbao/GetSbCheckItemList',
    () => app.GetSbCheckItemList('9', 'jianyi'),
    `GET Shenbao/GetSbCheckItemList ${WHO} area_id=own anm_id=9 check_type=jianyi`,
  ],
  [
    'Shenbao/GetDelShenbaoInfo',
    () => app.GetDelShenbaoInfo('d1'),
    `GET Shenbao/GetDelShenbaoInfo ${WHO} area_id=working shenbao_guid=d1`,
  ],
  [
    'Shenbao/GetLastSbHzinfo',
    () => app.GetLastSbHzinfo(0),
    `GET Shenbao/GetLastSbHzinfo ${WHO} PageIndex=1 PageSize=20`,
  ],
  [
    'Shenbao/GetCzDetailByScan',
    () => app.GetCzDetailByScan('5100'),
    `GET Shenbao/GetCzDetailByScan hege_no=5100 ${WHO}`,
  ],
  [
    'task/GetTaskList',
    () => app.GetTaskList_0228(undefined, 2, {}, { data_title: 'tobe', xdr_status: '3' }),
    `GET task/GetTaskList ${WHO} area_id=working PageIndex=2 PageSize=20 sort= longitude= latitude= flag=tobe cp_name= cp_addr= cp_type_id=3 check_date= task_type=all`,
  ],
  [
    'task/PostAddTask',
    () => app.PostAddTask({ cp_guid: 'cp2', cp_type_id: 3, task_guid: 't1', exeflag: 'del', work_ids: '4,5' }),
    `POST task/PostAddTask ${WHO} area_id=own cp_guid=cp2 exeflag=del task_guid=t1 risk_level= check_cp_type=3 plan_check_date= work_ids=4,5`,
  ],
  [
    'Task/PostAddRecordInspect',
    () => app.PostAddRecordInspect({ ...review, audit_res: 0, task_redistribute_to: 0, sign_lon: '', sign_lat: '' }),
    `POST Task/PostAddRecordInspect ${WHO} area_id=working record_guid=r1 audit_res= note= rank_item=1,2 task_redistribute_to= inspecter_sign=data: sign_lon= sign_lat=`,
  ],
  [
    'Counterpart/GetCpList_v133',
    () => app.GetCpList(20, 1, '王', '', '城关镇', 'shenbao', '9', '', 'working'),
    `GET Counterpart/GetCpList_v133 ${WHO} area_id=working PageIndex=1 PageSize=20 search=王 cp_type_id= town=城关镇 filter=shenbao anm_type_id=9 enterType= sanqu= cp_state=`,
  ],
  [
    'Counterpart/GetSylList',
    () => app.getsyllist('cp2'),
    `GET Counterpart/GetSylList ${WHO} cp_guid=cp2 pageSize=20 PageIndex=1`,
  ],
  [
    'Counterpart/GetCreditRankList',
    () => app.GetCreditRankList(0, 2, 'cp2'),
    `GET Counterpart/GetCreditRankList pagesize=10 pageindex=2 ${WHO} cp_guid=cp2`,
  ],
  [
    'qov/GetListFZZWCDJY',
    () => app.getListCDJY(),
    `GET qov/GetListFZZWCDJY app_menu= onedate= pagesize=10 pageindex=1 ${WHO} keywords= param_areaid=working cp_guid=cp`,
  ],
])('%s gets its own parameters', arrives)

// Both a missing and an empty login must give the same requests. GetFinishTask and GetUcheckDetail
// then send userid=1, but GetCpSbinfo sends an empty userid, so one common fallback would break an
// expectation.
test.for([
  ['without', {}],
  ['with an empty', { userid: '', token: '' }],
] as const)('%s login each action is asked in the name of nobody in its own way', async ([, session]) => {
  // This has to displace the user u1 set by beforeEach, and must come before the calls, which take
  // the user from the session.
  setState(session)
  app.GetFinishTask('t1')
  app.GetUcheckDetail('w1')
  app.GetCpSbinfo('cp2')
  expect(await arrivalAt('/api/Task/GetFinishTask')).toBe('GET userid=1 token=… task_guid=t1')
  expect(await arrivalAt('/api/Task/GetUcheckDetail')).toBe('GET userid=1 token=… task_work_guid=w1')
  expect(await arrivalAt('/api/Counterpart/GetCpSbinfo')).toBe('GET userid= token=… cp_guid=cp2')
})
