import { expect, test, vi } from 'vitest'
import { files, storage } from '#platform'
import { settings } from '#settings'
import { arrived, logIn } from '#tests/client'
import { answerTo } from '../core/ask'
import type { Operation, RequestResult } from '../core/operation'
import * as app_truck from '.'

async function reply<Args extends unknown[], R>(
  operation: Operation<Args, RequestResult<R>>,
  ...args: NoInfer<Args>
): Promise<R> {
  const { code, content } = await answerTo(operation, args)
  if (code === 0) throw new Error(content)
  return content
}

const signed = { sign: 'data:image/png;base64,AAAA', sign_time: '2026-01-01 08:00:00', sign_lon: '', sign_lat: '' }

const registration: app_truck.TruckRecord = {
  ...signed,
  truck_num: '',
  truck_guid: '',
  truck_type: '生猪专用运输车辆',
  truck_no: '青D98765',
  tno_type: '2',
  truck_owner: '车师傅',
  truck_owner_name: '车师傅',
  owner_idcard: '510100198001010011',
  owner_telno: '13900000001',
  owner_telno1: '',
  road_run_lic: '',
  truck_run_lic: '',
  valid_date_start: '',
  valid_date_end: '',
  recorder: '',
  vehicle_lic: '5101',
  truck_brand: '东风',
  truck_subbrand: 'D9',
  truck_load: '4',
  buy_date: '2024-01-01',
  truck_color: '银色',
  imei: '868120100000020',
  truck_state: '1',
  del_file_ids: '',
  pics: ['_doc/front.jpg', '_doc/clean.jpg'],
  pics_point: ['|', '104.060000|30.670000'],
  pics_name: ['20260101080000', '20260101080100'],
  pics_id: ['1', '93'],
  pics_size: [5, 5],
  check_arr: [1, 1, 1],
  check_items: '1,2,3',
  check_obj: { check_items: [] },
  vehicle_lic_area: 'county',
  vehicle_lic_fullarea: '00000000-0000-0000-0001-000000000000,00000000-0000-0000-0001-000000000100',
  vehicle_lic_name: '青林省,安宁市,青河县',
  serviceid: '',
  fromtype: '',
  card_type: '个人',
  incounty: '0',
  incounty_original: '0',
  truck_pwd: 'TOP-SECRET',
}

const trip: app_truck.TripRecord = {
  shenbao_guid: '',
  truck_guid: 'truck-01',
  current_truckno: '青A12345',
  anm_type_id: 15,
  anm_type_fullid: '//',
  deliver_person: '车师傅',
  deliver_telno: '13900000001',
  type_picker: '动物/猪/猪',
  anm_num: '12',
  deliver_from: '王家湾村1号',
  des_guid: '',
  deliver_to: '青林省,安宁市,平川县 平安镇2号',
  daoda_areaid: 'a',
  cdjy_no: '5101009999',
  yongtu: '饲养',
  cert_type: '',
  jycxm: '',
  remark: '',
  del_file_ids: '',
  longitude: '104.060000',
  latitude: '30.670000',
  jy_areaid: 'a',
  town: '青山乡',
  town_index: [1],
  jy_full_area: '青林省,安宁市,青河县',
  jy_full_index: [0, 0, 0],
}

test('a vehicle is registered, passes both audits and may then start a trip', async () => {
  await files.write('_doc/front.jpg', new Blob(['front']))
  await files.write('_doc/clean.jpg', new Blob(['clean']))
  const startable = async () => (await reply(app_truck.GetTruckList, 300, 1, '', 0, 999, 'march_start')).list
  const plates = async () => (await startable()).map(({ truck_no }) => truck_no)

  await logIn('truck')
  expect(await reply(app_truck.PostAddTruck, registration)).toMatchObject({ status: 1 })
  expect(await reply(app_truck.PostAddTruck, registration)).toMatchObject({ status: -1, msg: '该车辆已备案！' })
  expect(await plates()).not.toContain('青D98765')

  await logIn('mnt')
  const [row] = (await reply(app_truck.GetTruckList, 20, 1, '青D98765', 0, 0)).list
  const truck_guid = row?.truck_guid ?? ''
  expect(await reply(app_truck.GetTruckDetail, truck_guid)).toMatchObject({
    audit_state: 0,
    owner_telno1: '',
    incounty_original: '0',
    photo_list: [{ file_tbtype: 1 }],
    check_photo_list: [{ file_tbtype: 3 }],
    deliversign_list: [{ file_path: expect.stringContaining('/upload/') }],
  })

  const audit = { ...signed, truck_guid, audit_reason: '', incounty: '0' }
  const first = { ...audit, valid_date_start: '2026-01-01', valid_date_end: '2027-01-01', remark: '' }
  const final = { ...audit, imei: '', serviceid: '', fromtype: '', locate_way: '0' }
  const passFirst = () => reply(app_truck.PostAuditTruck, { ...first, audit_state: '1' })
  const passFinal = () => reply(app_truck.PostFinalAuditTruckInfo, { ...final, audit_state: '2' })
  expect(await passFinal()).toMatchObject({ status: -1 })
  expect(await passFirst()).toMatchObject({ status: 1 })
  expect(await passFinal()).toMatchObject({ status: 1 })
  expect(await reply(app_truck.GetTruckDetail, truck_guid)).toMatchObject({
    audit_state: 2,
    incounty: '0',
    valid_date_end: '2027-01-01',
    oper_record_list: [{ oper_name: '备案申请' }, { oper_name: '初审' }, { oper_name: '终审' }],
  })

  await logIn('truck')
  expect(await plates()).toContain('青D98765')
  await logIn('mnt')
  expect(await reply(app_truck.GetFAuditTruck, { ...first, audit_state: '1', remark: '资料有误' })).toMatchObject({
    status: 1,
  })
  expect(await plates()).not.toContain('青D98765')
})

test('a registration goes out whole, its pictures under their blocks, and its password reaches no log', async () => {
  await files.write('_doc/front.jpg', new Blob(['front']))
  await files.write('_doc/clean.jpg', new Blob(['clean']))
  await logIn('truck')
  const logged = vi.spyOn(console, 'info')
  await reply(app_truck.PostAddTruck, registration)
  const [request] = await arrived('/api/Truck/PostAddTruck')
  expect(request?.files.map(({ key }) => key)).toEqual([
    '@5@20260101080000@|@1',
    '@5@20260101080100@104.060000|30.670000@93',
  ])
  expect(Object.fromEntries(request?.values ?? [])).toMatchObject({
    truck_num: '0',
    truck_no: '青D98765',
    check_arr: '1,1,1',
    check_obj: '{"check_items":[]}',
    truck_pwd: '…',
    upload_photo_count: '2',
  })
  expect(JSON.stringify(logged.mock.calls)).not.toContain('TOP-SECRET')
})

test('a positioning unit comes as JSON inside a text, or as an empty one', async () => {
  await logIn('mnt')
  const unit = async (imei: string) => app_truck.readUnit(await reply(app_truck.getgpsmodel, imei))
  expect(await unit('868120100000001')).toMatchObject({ serviceid: 'gps-1', fromtype: '1', statename: '已激活' })
  expect(await unit('123')).toBeUndefined()
  expect(['{}', '{"Rows":[]}', 'null', '<html>'].map(app_truck.readUnit)).toEqual(Array(4).fill(undefined))
})

test('a trip keeps its vehicle from starting another, and is found by its certificate', async () => {
  await logIn('truck')
  const state = async (truck_guid: string) => (await reply(app_truck.GetCheckMarchStatus, truck_guid)).march_unfinished
  expect(await Promise.all(['truck-01', 'truck-02', 'truck-03', 'truck-04'].map(state))).toEqual([0, 1, 2, 3])
  const start = () => reply(app_truck.PostAddShenbaoInfo_easy, trip)
  expect(await start()).toMatchObject({ status: 1 })
  expect(await state('truck-01')).toBe(1)
  expect(await start()).toMatchObject({ status: -1, msg: '该车辆有未结束行程，无法开始新的行程！' })
  expect(await reply(app_truck.GetTaizhangDetailByCno, '5101009999')).toMatchObject({
    truck_no: '青A12345',
    deliver_num: '12',
    des_guid: '',
    deliver_state: '运输中',
  })
  expect(await reply(app_truck.GetTaizhangDetailByCno, '1111111111')).toEqual({})
})

test('one certificate number leads to a record in every place that the animals passed', async () => {
  await logIn('mnt')
  const found = async (cert_no: string) => [
    (await reply(app_truck.GetShenbaoInfoDetailByCno, cert_no)).shenbao_guid,
    (await reply(app_truck.GetTaizhangDetailByCno, cert_no)).stz_num,
    (await reply(app_truck.GetListGLFYByJyzh, cert_no)).list?.[0]?.fzzw_guid,
    (await reply(app_truck.GetModelJinchangByJyzh, cert_no))._instore_guid,
    (await reply(app_truck.GetModelFZZWByJyzh, cert_no)).fzzw_guid,
  ]
  expect((await found('5101001234')).every(Boolean)).toBe(true)
  expect((await found('5101001235')).map(Boolean)).toEqual([true, true, false, false, false])
  expect((await found('1111111111')).some(Boolean)).toBe(false)
})

test('a carrier signs up with his own password and can log in', async () => {
  storage.set('$Kestrav_server', settings.directoryServer)
  const owner = { username: '新司机', telno: '13700000000', area_id: '', idcard: '', role: 65, gender: '男' }
  const signUp = () => reply(app_truck.PostAddUser_self, { ...owner, family_addr: '', password: '123456' })
  expect(await signUp()).toMatchObject({ status: 1 })
  expect(await signUp()).toMatchObject({ status: -1, result: '该手机号已注册！' })
  await logIn('13700000000')
})
