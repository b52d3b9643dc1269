import { expect, test } from 'vitest'
import { unsentRecords } from '#blocks/page'
import { app, app_bx, app_fw, app_qov, app_truck, ask, tzapp } from '#requests'
import { handOver } from '../src/screens/counterparts/licences/licence'
import { truckChoice } from '../src/screens/manure/truck'
import { arrived, breakServer, setSwitches, standAt } from './client'
import { aroundRequests, onScreen, settled } from './everyScreen/look'
import { beginAs, complete, file, openerOf, readyFor } from './forms/driver'
import { addPicture, answering, fillForm, sendForm } from './forms/fill'
import { lookAround, waver } from './forms/secondThoughts'
import { differences, linesOf, sentTo } from './forms/sent'
import { type Form, forms, work } from './forms/table'
import { openView } from './unchecked'

// Whoever changes one field of a stored record changes nothing else, whoever he is, wherever he stands, and whatever he has
// looked into on the way: the server then has the same record but for that field.

type Values = Record<string, unknown>

type Touched = [label: string, name: string, text?: string]

/** A stored record, and how it is changed. */
interface Edit {
  /** Everybody who may change it. */
  as: string[]
  /** The record as the server keeps it. */
  read: () => Promise<object | undefined>
  /** What the form is opened with: some are handed the record itself. */
  extras: object | ((stored: never) => object)
  /** What its fields would not take if somebody typed it, but the record says. */
  odd?: Values
  /** The only field that is typed into, its name in the record, and what. */
  touched: Touched
  /** What somebody else corrects meanwhile on another phone; without it the same field. */
  others?: Touched
  /** What every change has to say anew. */
  again?: Record<string, string>
  /** What the server writes anew with every change, such as its signature. */
  anew?: RegExp
  /** No record of this kind is there yet: it is made with the same form first. */
  made?: true
}

const filing = (cp_guid: string) => () => ask(app.GetCpinfoforForm, [cp_guid])
const CONTACT: Pick<Edit, 'touched' | 'others'> = {
  touched: ['联系人', 'contactor'],
  others: ['监管对象简称', 'cp_name'],
}
/** A changed vehicle is signed and audited again. */
const AUDITED = /^(audit|final_|valid_|sigature|deliversign|oper_record|show_in|incounty:|recorder)/
/** A type and a kind that can be chosen again. */
const FARM = { cp_type_p: '1,41', cp_type_name_p: '规模养殖,养殖场', anm_type_id_p: '1,15', anm_name_p: '猪,猪' }
const LONG = '很长的名称'.repeat(12)
/** A declaration says anew when the animals leave. */
const DECLARED: Pick<Edit, 'touched' | 'others' | 'again' | 'anew'> = {
  touched: ['货主', 'huozhu'],
  others: ['备注', 'remark'],
  again: { 启运时间: '今天' },
  anew: /^qiyun_date:/,
}
/** Ear tags from the farm's store, as the record and whoever inspects the animals have them. */
const PICKED = { ernos: '151012300001001,151012300001007', ernos_handled: '151012300001001,151012300001007' }

const edits: Record<string, Edit> = {
  'pages/cp_luru_form': {
    as: ['mnt', 'city', 'met'],
    read: filing('farm-01'),
    extras: { data_id: 'farm-01', father: 'yzh' },
    odd: {
      cp_scale: '2000-5000',
      sanqu: '缓冲区',
      shedarea: '20-30',
      cp_area: '约3亩',
      poo_daily: '1.5万',
      pee_daily: '007',
      poo_temp_stock: '0.00125',
      cp_full_name: LONG,
      telno: '028-1234567转8',
    },
    ...CONTACT,
  },
  'pages/cp_luru_form with every field open': {
    as: ['mnt', 'city'],
    read: filing('farm-01'),
    extras: { data_id: 'farm-01' },
    odd: { ...FARM, enterprise: '2', enterprise_name: '安宁农牧集团' },
    ...CONTACT,
  },
  'pages/cp_luru_form of a slaughterhouse': {
    as: ['mnt', 'city'],
    read: filing('plant-01'),
    extras: { data_id: 'plant-01' },
    odd: { cp_scale: '2000-5000', sanqu: '限养区' },
    ...CONTACT,
  },
  'pages/cp_luru_form_sy': {
    as: ['mnt', 'city'],
    read: filing('drug-01'),
    extras: { data_id: 'drug-01' },
    ...CONTACT,
  },
  'pages/cp_luru_form_sy of a farm': {
    as: ['mnt', 'city'],
    read: filing('farm-01'),
    extras: { data_id: 'farm-01' },
    odd: { ...FARM, cp_scale: '2000-5000', shedin: '1.5万', nengfan: '20-30' },
    ...CONTACT,
  },
  'pages/cp_luru_form_jjr': {
    as: ['mnt', 'city'],
    read: filing('broker-01'),
    extras: { data_id: 'broker-01' },
    odd: { idno: '旧证123' },
    ...CONTACT,
  },
  'pages/cp_luru_form_jjr(new)': {
    as: ['mnt', 'city'],
    read: filing('broker-01'),
    extras: { data_id: 'broker-01' },
    odd: { contactor: '别人', responsor: null },
    touched: ['身份证号', 'idno', '510100198001011234'],
    others: ['联系电话', 'telno', '13900000001'],
    again: { 附件信息: '身份证' },
    anew: /^photo_list/,
  },
  'pages/cp_license_form': {
    as: ['mnt', 'met'],
    read: async () => (await ask(app.GetCpInfo, ['farm-01']))?.licenses?.[1],
    extras(stored: app.Licence) {
      handOver(stored)
      return { data_id: 'farm-01' }
    },
    made: true,
    touched: ['证件编号', 'license_sn'],
    others: ['过期类型', 'valid_date', '长期有效'],
  },
  'pages/jy_shenbao_form': {
    as: ['met'],
    read: () => ask(app.GetShenbaoInfoDetail, ['shenbao-1']),
    extras: { shenbao_id: 'shenbao-1' },
    odd: {
      shenqing_cnt: '30-40',
      anm_from: '旧来源',
      daoda: '青林省,安宁市,青河县 东街  1号',
      hz_telno: '028-1',
      hz_idcard: '旧证123',
      qiyun: '老场区3号',
      erbiaonos: '151012300001001-003;旧耳标',
    },
    ...DECLARED,
  },
  'pages/jy_shenbao_form with a slaughterhouse for other animals': {
    as: ['met'],
    read: () => ask(app.GetShenbaoInfoDetail, ['shenbao-1']),
    extras: { shenbao_id: 'shenbao-1' },
    odd: { yongtu: '饲养', anm_from: null, ...PICKED },
    ...DECLARED,
  },
  'pages/jy_shenbao_form2': {
    as: ['mnt', 'city'],
    read: () => ask(app.GetShenbaoInfoDetail2, ['shenbao-1']),
    extras: { shenbao_guid: 'shenbao-1' },
    odd: {
      shenqing_cnt: '030',
      anm_from: '旧来源',
      qiyun: '老场区3号',
      ...PICKED,
      hz_telno: 8230000,
      hz_idcard: 51010019,
    },
    ...DECLARED,
  },
  'pages/jy_shenbao_form2 with a slaughterhouse for other animals': {
    as: ['mnt'],
    read: () => ask(app.GetShenbaoInfoDetail2, ['shenbao-1']),
    extras: { shenbao_guid: 'shenbao-1' },
    odd: { yongtu: '饲养', anm_from: null, erbiaonos: '151012300001001-003;旧耳标' },
    ...DECLARED,
  },
  'pages/caigou_form': {
    as: ['met'],
    read: () => ask(app.GetPurchaseDetail, ['farm-01-buy-4']),
    extras: { data_id: 'farm-01-buy-4' },
    odd: {
      single_price: 0.00125,
      buy_num: '40.00',
      total_price: 1600,
      goods_unit: '旧袋',
      occur_date: '',
      date: '',
      OutDid: 'YM-4-1',
      ck_guid: 'delivery-2',
    },
    touched: ['经销商', 'agency'],
    others: ['数量', 'buy_num', '41'],
  },
  'pages/caigou_form without a unit': {
    as: ['met'],
    read: () => ask(app.GetPurchaseDetail, ['farm-01-buy-4']),
    extras: { data_id: 'farm-01-buy-4' },
    odd: { goods_unit: null },
    touched: ['经销商', 'agency'],
    others: ['数量', 'buy_num', '41'],
  },
  'pages/lanshe_edit_form': {
    as: ['met'],
    read: async () => (await ask(app.GetListColony, []))?.[0],
    extras: (stored: app.Pen) => ({ title: 'edit', res: JSON.stringify(stored) }),
    odd: { colony_area: '旧分区' },
    touched: ['圈舍编号', 'colony_name'],
  },
  'pages/yzda_bxba_form': {
    as: ['met'],
    read: () => ask(app_bx.GetModelBXReport, ['report-1', '5101001201']),
    extras: { report_guid: 'report-1' },
    odd: { report_num: '20-30' },
    touched: ['报案人', 'username'],
    others: ['报案数量', 'report_num', '7'],
    anew: /^report_username/,
  },
  'pages/yzzx_gqxx_form': {
    as: ['met'],
    read: () => ask(app.GetTradeInfoDetail, ['trade-2']),
    extras: (post: app.TradePost) => ({ post }),
    odd: { trade_type: '合作', main_content: ' 60 吨\r\n面议 ', telno: '028-1234567转8' },
    touched: ['标题', 'title'],
    others: ['内容', 'main_content'],
  },
  'pages/clba_form': {
    as: ['mnt', 'city', 'truck'],
    read: () => ask(app_truck.GetTruckDetail, ['truck-04']),
    extras: (result: app_truck.TruckDetail) => ({ method: 'edit', result }),
    odd: {
      truck_no: '青AD45678',
      truck_load: '9.50',
      tno_type: '3',
      truck_num: '0007',
      imei: '旧定位器',
      serviceid: '7',
      fromtype: '2',
      truck_type: '生猪',
      card_type: null,
      owner_telno: '028-1234567',
      owner_idcard: '旧证123',
    },
    touched: ['车辆品牌', 'truck_brand'],
    others: ['荷载(吨)', 'truck_load', '12'],
    anew: AUDITED,
  },
  "pages/clba_form of an organisation's": {
    as: ['truck', 'mnt'],
    read: () => ask(app_truck.GetTruckDetail, ['truck-04']),
    extras: (result: app_truck.TruckDetail) => ({ method: 'edit', result }),
    odd: {
      card_type: '单位',
      truck_owner_name: '青河牧运有限公司',
      owner_idcard: '91510100MA62K0001X',
      owner_telno: '028-1234567',
      owner_telno1: '13900000062',
    },
    touched: ['车辆品牌', 'truck_brand'],
    others: ['荷载(吨)', 'truck_load', '12'],
    anew: AUDITED,
  },
  'pages/qov/fzzw_glfy_form': {
    as: ['qov'],
    read: () => ask(app_qov.getGLFYFZZW, ['road-check-2']),
    extras: { fzzw_guid: 'road-check-2' },
    odd: {
      diaoyun_num: '1.5万',
      chufa_money: '2000-5000',
      chuli_money: '500元',
      tuwang_num: '20-30',
      truck_no: '川A12345/川A1234挂',
      quarantine_type: 'DC',
      tongxing_qk: '准予通过',
    },
    touched: ['症状描述', 'remark'],
    others: ['用途', 'yongtu'],
    anew: /^photo_list.1/,
  },
  'pages/qov/fzzw_glfy_form of a vehicle without a province': {
    as: ['qov'],
    read: () => ask(app_qov.getGLFYFZZW, ['road-check-2']),
    extras: { fzzw_guid: 'road-check-2' },
    odd: {
      truck_no: 'WJ-12345',
      quarantine_type: 'DA',
      anm_type_name: '生猪',
      yongtu: '饲养',
      ddd_guid: 'filing-old',
      ddd_name: '旧备案',
    },
    touched: ['症状描述', 'remark'],
    others: ['用途', 'yongtu'],
    anew: /^photo_list.1/,
  },
  'pages/qov/form_rizhi': {
    as: ['qov'],
    read: () => ask(app_qov.getModelJCZDGZRZ, ['work-log-1']),
    extras: { worldiary_guid: 'work-log-1' },
    odd: { zhixingjilu: ' 夜班\r\n无异常 ' },
    touched: ['天气', 'tianqi'],
    others: ['工作日志', 'zhixingjilu'],
    anew: /^photo_list.1/,
  },
  'tzpages/jinchang_form': {
    as: ['tz'],
    read: () => ask(tzapp.GetModel, ['entry-02']),
    extras: { instore_id: 'entry-02' },
    odd: {
      _quarantine_amount: '0030',
      _amount: 30,
      _qualified_num: 30,
      _instore_price: '8.50',
      _clilic_condition: '旧',
      _origin_from: ' 老乡镇 ',
      _unqualified_process_method: '旧法',
      _farm_name_fit: 1,
      _arrive_time_fit: 0,
      _anm_fit: 1,
      _is_arrive: 1,
    },
    touched: ['货主姓名', '_owner'],
    others: ['生猪来源', '_origin_from'],
    anew: /^(_photo_list.6|_isfzzw)/,
  },
  'pages/zhijian_yzc_form': {
    as: ['mnt'],
    read: async () => (await ask(app.GetQcheckDetail, ['task-2-1']))?.[0],
    extras: work(2, 2, 1),
    made: true,
    odd: { sample_name: '猪尿', sample_cnt: '3-5', cp_scale: '1.5万' },
    touched: ['备注', 'remark'],
    others: ['样品名称', 'sample_name'],
  },
  'pages/richang_form': {
    as: ['mnt'],
    read: async () => (await ask(app.GetUcheckDetail, ['task-5-1']))?.[0],
    extras: work(5, 1, 1),
    touched: ['检查备注', 'remark'],
    again: { 请填写得分: '8.5', 现场地址: '获取' },
    anew: /^(check_date|present_place|cp_sign|check_sign)/,
  },
  'tzpages/form_dddba': {
    as: ['tz'],
    read: () => ask(app_qov.GetModelDDDSQ, ['application-3']),
    extras: { ddd_guid: 'application-3' },
    odd: { ddd_niannum: '1.5万' },
    touched: ['联系人', 'ddd_contact'],
    others: ['企业地址', 'ddd_addr'],
    anew: /^(photo_list.2|ddd_state|audit)/,
  },
  'pages/fw/fwbs_dqz_form': {
    as: ['fwsj', 'fw'],
    read: () => ask(app_fw.GetFecesShouji, [4]),
    extras() {
      truckChoice.set({ name: '川A6F102', truck_id: 2 })
      return { action: 'change', shouji_id: 4 }
    },
    odd: { shouji_amount: '20-30', poo_type: '混合粪' },
    touched: ['备注', 'remark'],
    others: ['收集数量', 'shouji_amount', '12'],
  },
  'pages/fw/fwbs_rk_form': {
    as: ['fw'],
    read: () => ask(app_fw.GetFecesRukuForForm, [1]),
    extras: { data_title: 'change', ruku_id: 1 },
    odd: { from_amount: '20.00001', ruku_amount: '20.00001' },
    touched: ['入库备注', 'remark'],
  },
  'pages/mianyi_form_detail(fyy)': {
    as: ['ym'],
    read: async () => (await ask(app.GetYmDetail, [101]))?.result,
    extras(stored: object) {
      const text = JSON.stringify(stored)
      return { type: 'edit', data_id: text, tableData: text }
    },
    touched: ['牛口蹄疫疫苗数', 'anm_type.1.YmInfo.0.ym_qty', '999'],
    others: ['牛口蹄疫免疫数', 'anm_type.1.YmInfo.0.anm_qty', '998'],
  },
}

const addressOf = (name: string): string => name.split(' ')[0] as string

test('every form has its line above, or only adds', () => {
  const known = Object.keys(edits).map(addressOf)
  const owed = Object.keys(forms).filter(name => !forms[name]?.adds)
  expect(owed.filter(name => !known.includes(addressOf(name)))).toEqual([])
})

const FAR = { longitude: '104.300000', latitude: '30.900000', address: '高速路口' }

/** The same record with `odd` values, wherever the client reads it, until it is stored. */
async function readOddly({ read, odd }: Edit): Promise<{ given: Values; stored: () => Promise<Values> }> {
  let address = ''
  let isOdd = true
  aroundRequests(send => async request => {
    const answer = await send(request)
    address ||= request.address
    if (isOdd && 'reply' in answer && request.address === address) Object.assign(recordIn(answer.reply), odd)
    return answer
  })
  const given = (await read()) as Values
  return {
    given,
    stored() {
      isOdd = false
      return read() as Promise<Values>
    },
  }
}

const recordIn = (reply: unknown): Values =>
  Array.isArray(reply) ? (reply[0] as Values) : (((reply as Values).result ?? reply) as Values)

/** Nothing and an empty text say the same. */
const saying = (record: unknown) => Object.fromEntries(Object.entries(linesOf(record)).filter(([, text]) => text))

const manners = {
  straight: async () => {},
  'after second thoughts': async () => {
    await lookAround()
    await waver()
  },
}

const cases = Object.entries(edits).flatMap(([name, edit]) =>
  edit.as.flatMap(who => Object.entries(manners).map(([manner, think]) => ({ name, edit, who, manner, think }))),
)

test.for(cases)('$name, by $who, $manner', async ({ name, edit, who, think }) => {
  const { extras, touched, again, anew, made } = edit
  const [label, field, text = '改过'] = touched
  const address = addressOf(name)
  await beginAs(who)
  const form = forms[address]
  if (made && form) await file({ ...form, open: await openerOf(address) })
  standAt(FAR)
  const { given, stored } = await readOddly(edit)
  const before = saying(given)
  const handed = typeof extras === 'function' ? extras(given as never) : extras
  const view = await answering(openView(address, { extras: handed }))
  await settled()
  await think()
  await fillForm({ [label]: text, ...again }, { only: true })
  const said = await sendForm()
  expect(view?.alive, said.join()).toBe(false)
  const changes = differences(before, saying(await stored())).filter(line => !anew?.test(line))
  expect(changes).toEqual([`${field}: ${before[field]} → ${text}`])
})

interface Mistaken {
  name: string
  /** What was chosen by mistake, as the record has it. */
  odd: Values
  /** The choices by their labels. */
  taken: string[]
  /** All that goes with them. */
  gone: string[]
}

const SHEET: Omit<Mistaken, 'name'> = {
  odd: { fzzw_sysno: 'CY-7', inspect_guid: 'sheet-7' },
  taken: ['采样单'],
  gone: ['fzzw_sysno', 'inspect_guid'],
}

test.for<Mistaken>([
  { name: 'pages/jy_shenbao_form', ...SHEET },
  { name: 'pages/jy_shenbao_form2', ...SHEET },
  {
    name: 'pages/cp_luru_form with every field open',
    odd: { ...FARM, enterprise: '2', enterprise_name: '安宁农牧集团' },
    taken: ['经营企业'],
    gone: ['enterprise', 'enterprise_name'],
  },
  {
    name: 'pages/qov/fzzw_glfy_form',
    odd: {
      quarantine_type: 'DA',
      anm_type_name: '生猪',
      yongtu: '屠宰',
      ddd_guid: 'filing-1',
      ddd_name: '青山猪场',
      daoda_cpguid: 'plant-01',
      daoda_cpname: '青河县定点屠宰场',
    },
    taken: ['运输备案', '到达屠宰场'],
    gone: ['daoda_cpguid', 'daoda_cpname', 'ddd_guid', 'ddd_name'],
  },
  { name: 'tzpages/jinchang_form', odd: {}, taken: ['临床情况'], gone: ['_clilic_condition'] },
])('$name, after $taken was chosen by mistake', async ({ name, odd, taken, gone }) => {
  const edit = { ...(edits[name] as Edit), odd }
  await beginAs(edit.as[0] as string)
  await setSwitches({ QOV_CONFIG_DDDBX: 1 })
  await app_qov.switches.read()
  const { given, stored } = await readOddly(edit)
  const before = saying(given)
  const view = await answering(openView(addressOf(name), { extras: edit.extras as Values }))
  await settled()
  for (const label of taken) onScreen(`[aria-label^=清空${label}]`)[0]?.click()
  await fillForm(edit.again, { only: true })
  const said = await sendForm()
  expect(view?.alive, said.join()).toBe(false)
  const after = saying(await stored())
  expect(gone.filter(field => !before[field] || after[field])).toEqual([])
})

const CHANGED = '记录已被他人修改，请核对后再提交'

/** The first edit of each form. */
const shared = Object.entries(edits).filter(([name]) => name === addressOf(name))

/** Somebody is about to change a stored record; what comes back opens its form again, as on another phone. */
async function begin(address: string, { as, read, extras, made }: Edit) {
  await beginAs(as[0] as string)
  const form = forms[address]
  if (made && form) await file({ ...form, open: await openerOf(address) })
  standAt(FAR)
  const given = await read()
  const handed = () => (typeof extras === 'function' ? extras(given as never) : extras)
  return { before: saying(given), open: () => answering(openView(address, { extras: handed() })).finally(settled) }
}

test.for(shared)('%s, on two phones at once', async ([address, edit]) => {
  const { read, touched, others = touched, again, anew } = edit
  const { before, open } = await begin(address, edit)
  const change = ([label, , text]: Touched, otherwise: string) =>
    fillForm({ ...again, [label]: text ?? otherwise }, { only: true })

  const view = await open()
  await change(touched, '改过')
  const other = await open()
  await change(others, '他人改过')
  const said = await sendForm()
  expect(other?.alive, said.join()).toBe(false)

  expect((await sendForm()).join()).toContain(CHANGED)
  expect(view?.alive).toBe(true)
  const saidLast = await sendForm()
  expect(view?.alive, saidLast.join()).toBe(false)
  const changes = differences(before, saying(await read())).filter(line => !anew?.test(line))
  expect(changes.map(line => line.split(':')[0])).toEqual(expect.arrayContaining([touched[1], others[1]]))
})

const resent = shared.flatMap(([address, edit]) =>
  Object.entries({ 'as it was': false, 'after another change': true }).map(([how, isOther]) => ({
    address,
    edit,
    how,
    isOther,
  })),
)

test.for(resent)('$address, of which only the answer was lost, sent again $how', async ({ address, edit, isOther }) => {
  const { read, touched, again } = edit
  const { open } = await begin(address, edit)
  const { to } = forms[address] as Form
  const [label, field, text = '改过'] = touched
  const view = await open()
  await fillForm({ ...again, [label]: text }, { only: true })
  const [add] = onScreen('.photo-add')
  if (add) await addPicture(add)
  await breakServer({ path: to, times: 1, cut: 'reply' })
  await sendForm()
  expect(view?.alive).toBe(true)
  const last = isOther ? `${text.slice(0, -1)}1` : text
  await fillForm({ [label]: last }, { only: true })
  const said = await sendForm()
  expect(said.join()).not.toContain(CHANGED)
  expect(view?.alive, said.join()).toBe(false)
  expect(saying(await read())[field]).toBe(last)
  const files = (await arrived(to)).slice(-2).map(arrival => arrival.files.length)
  expect(files).toEqual([files[0], 0])
  expect(!!files[0]).toBe(!!add)
})

const NEVER_COMES = 'the stored one never comes'

test.for(['somebody else has added one', NEVER_COMES])(
  'no picture is lost after a lost answer, where %s',
  async where => {
    const address = 'pages/caigou_form'
    const edit = edits[address] as Edit
    const { open } = await begin(address, edit)
    const { to } = forms[address] as Form
    const add = () => addPicture(onScreen('.photo-add')[0] as HTMLElement)
    const view = await open()
    await fillForm({ 经销商: '改过' }, { only: true })
    await add()
    await breakServer({ path: to, times: 1, cut: 'reply' })
    await sendForm()
    if (where === NEVER_COMES) await breakServer({ path: '/upload/1.jpg', status: 500 })
    else {
      await open()
      await fillForm({ 经销商: '他人' }, { only: true, of: 'first' })
      await add()
      await sendForm()
    }
    expect((await sendForm()).join()).toMatch(/采购照片“.张照片”改为“.张照片”（也可能是您上次提交的结果）/)
    const said = await sendForm()
    expect(view?.alive, said.join()).toBe(false)
    expect(await edit.read()).toHaveProperty('photo_list.length', 3)
  },
)

interface Met {
  edit: string
  /** What is stored. */
  odd: Values
  /** What the user enters, and what somebody else has made of the record meanwhile. */
  own: Record<string, string>
  others: Values
  /** All that he reads of it. */
  told: string
  /** What goes out in the end; without it the form still lacks something. */
  sent?: Values
}

const FARM_ROWS = { sanqu: '适养区', cp_scale: '1720', anm_type_id_p: '1,', anm_name_p: '猪,' }

test.for<Met>([
  {
    edit: 'pages/qov/fzzw_glfy_form',
    odd: { result_fangxing: 1, tongxing_qk: '放行', tuwang_num: 2, truck_no: '川A12345' },
    own: { 通行情况: '不放行' },
    others: { result_fangxing: 3, tongxing_qk: '扣留', truck_no: '青A12345' },
    told: '车牌号“川A12345”改为“青A12345”通行情况您填写“不放行”，他人改为“扣留”',
    sent: { result_fangxing: '2', tongxing_qk: '不放行' },
  },
  {
    edit: 'tzpages/jinchang_form',
    odd: { _quarantine_amount: 30, _amount: 30, _qualified_num: 30 },
    own: { 实际数量: '29', 合格数量: '29', 数量备注: '少一头' },
    others: { _amount: 28 },
    told: '实际数量您填写“29”，他人改为“28”',
    sent: { amount: '29', qualified_num: '29' },
  },
  {
    edit: 'pages/clba_form',
    odd: {},
    own: { 车辆品牌: '解放' },
    others: { truck_owner_name: '别人', owner_idcard: '510100198001011234', truck_no: '川A45678', truck_brand: '重汽' },
    // It was signed for the former carrier.
    told: '承运人姓名“车师傅”改为“别人”身份证号码“510100198001010011”改为“510100198001011234”车辆牌照号“青A45678”改为“川A45678”车辆品牌您填写“解放”，他人改为“重汽”',
  },
  {
    edit: 'pages/caigou_form',
    odd: { goods_unit: '袋', buy_num: 40, single_price: 18, total_price: 720 },
    own: { 数量: '41' },
    others: { goods_unit: '公斤', buy_num: 1000, single_price: 0.72 },
    told: '单价“18”改为“0.72”数量“41”改为“1000”单位“袋”改为“公斤”',
    sent: { goods_unit: '公斤', buy_num: '1000', single_price: '0.72', total_price: '720' },
  },
  {
    edit: 'pages/jy_shenbao_form',
    odd: { huozhu: '张三', hz_idcard: '510100198001010011' },
    own: { 货主身份证号: '510100198001011234' },
    others: { huozhu: '李四', hz_idcard: '510100198001014321' },
    told: '货主“张三”改为“李四”货主身份证号“510100198001011234”改为“510100198001014321”',
    sent: { huozhu: '李四', hz_idcard: '510100198001014321' },
  },
  {
    edit: 'pages/cp_luru_form with every field open',
    odd: { ...FARM, ...FARM_ROWS },
    own: { 监管对象类型: '规模养殖/种畜禽场' },
    others: {
      cp_type_p: '26,20',
      cp_type_name_p: '其它,无害化处理场',
      ...Object.fromEntries(Object.keys(FARM_ROWS).map(name => [name, ''])),
    },
    told: '监管对象规模“1720”改为“”监管对象类型您填写“种畜禽场”，他人改为“无害化处理场”三区划定“适养区”改为“”动物种类“猪”改为“”',
  },
])('$edit tells what two have answered differently', async ({ edit: name, odd, own, others, told, sent }) => {
  const edit = { ...(edits[name] as Edit), odd }
  const address = addressOf(name)
  await beginAs(edit.as[0] as string)
  standAt(FAR)
  const { given } = await readOddly(edit)
  const handed = typeof edit.extras === 'function' ? edit.extras(given as never) : edit.extras
  const view = await answering(openView(address, { extras: handed }))
  await settled()
  await fillForm({ ...edit.again, ...own }, { only: true })
  Object.assign(odd, others)
  expect(await sendForm()).toContain(CHANGED + told)
  await sendForm()
  expect(view?.alive).toBe(!sent)
  const { to } = forms[address] as Form
  if (sent) expect(await sentTo(to)).toMatchObject(sent)
  else expect(await arrived(to)).toEqual([])
})

/** How servers say that they have no such record. Null is also what strangers read. */
const nothings = shared.flatMap(([address, edit]) =>
  ['an empty reply', ...(address === 'pages/clba_form' ? ['null'] : [])].map(nothing => ({ address, edit, nothing })),
)

test.for(nothings)(
  '$address, for a record that is gone by now, told by $nothing',
  async ({ address, edit, nothing }) => {
    const { touched, again } = edit
    const [label, , text = '改过'] = touched
    const { open } = await begin(address, edit)
    const { to } = forms[address] as Form
    const view = await open()
    await fillForm({ ...again, [label]: text }, { only: true })
    const sent = await arrived(to)
    let asked = ''
    aroundRequests(send => async request => {
      const answer = await send(request)
      asked ||= request.address
      if (!('reply' in answer) || request.address !== asked) return answer
      return { ...answer, reply: nothing === 'null' ? null : Array.isArray(answer.reply) ? [] : {} }
    })
    expect((await sendForm()).join()).toContain('记录不存在或已删除')
    expect(await arrived(to)).toEqual(sent)
    expect(view?.alive).toBe(true)
  },
)

test.for([
  ['pages/cp_luru_form', '以哪个为准'],
  ['pages/clba_form', '完成备案审核'],
])('%s, corrected by somebody else while its user reads the last question', async ([address = '', question = '']) => {
  const edit = edits[address] as Edit
  const { touched, others = touched } = edit
  const { open } = await begin(address, edit)
  const view = await open()
  await fillForm({ [touched[0]]: '改过' }, { only: true })
  let isAsked = false
  const questions = new MutationObserver(() => {
    isAsked ||= !!document.querySelector('.dialog')?.textContent.includes(question)
  })
  questions.observe(document.body, { childList: true, subtree: true })
  aroundRequests(send => async request => {
    const answer = await send(request)
    const found: Values = isAsked && 'reply' in answer && answer.reply ? recordIn(answer.reply) : {}
    if (others[1] in found) found[others[1]] = '他人改过'
    return answer
  })
  expect((await sendForm()).join()).toContain(CHANGED)
  questions.disconnect()
  expect(view?.alive).toBe(true)
})

const CHECKS = ['pages/richang_form', 'pages/zhijian_yzc_form', 'pages/change_state_form1']

test.for(CHECKS)('%s, of which only the answer was lost, has arrived', async name => {
  const form = await readyFor(name)
  const view = await form.open()
  await complete(form)
  await breakServer({ path: form.to, times: 1, cut: 'reply' })
  await sendForm()
  expect(view?.alive).toBe(true)
  expect((await sendForm()).join()).toMatch(/该项检查已于20.+提交成功/)
  expect(view?.alive).toBe(false)
  expect(await arrived(form.to)).toHaveLength(1)
  expect(unsentRecords()).toEqual([])
})

test('a state check is sent where the server has something to say of it all the same', async () => {
  const form = await readyFor('pages/change_state_form1')
  const view = await form.open()
  await complete(form)
  await breakServer({
    path: '/api/FileUpload/GetChgStateTaskDetail',
    body: '{"note":null,"photos":null,"cp_name":"某场"}',
  })
  const said = await sendForm()
  expect(view?.alive, said.join()).toBe(false)
})

test.for(CHECKS)('%s takes the place of no check that a colleague has sent meanwhile', async name => {
  const form = await readyFor(name)
  const view = await form.open()
  await complete(form)
  const other = await form.open()
  await complete(form)
  const said = await sendForm()
  expect(other?.alive, said.join()).toBe(false)
  expect((await sendForm()).join()).toMatch(/该项检查已由.+于20.+提交，本次未提交！/)
  expect(view?.alive).toBe(true)
  expect(await arrived(form.to)).toHaveLength(1)
})

test('a record goes out as it stands where nobody says whether it was changed', async () => {
  const address = 'pages/caigou_form'
  const { open } = await begin(address, edits[address] as Edit)
  const view = await open()
  await fillForm({ 经销商: '改过' }, { only: true })
  await breakServer({ path: '/api/Kestrav/GetPurchaseDetail', status: 500 })
  const said = await sendForm()
  expect(view?.alive, said.join()).toBe(false)
})
