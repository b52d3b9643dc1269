import { expect, test } from 'vitest'
import { app, app_bx, app_fw, app_qov, app_truck, ask, tzapp } from '#requests'
import { handOver } from '../src/screens/counterparts/licences/licence'
import { truckChoice } from '../src/screens/manure/truck'
import { setSwitches, standAt } from './client'
import { aroundRequests, onScreen, settled } from './everyScreen/look'
import { beginAs, file, openerOf } from './forms/driver'
import { answering, fillForm, sendForm } from './forms/fill'
import { lookAround, waver } from './forms/secondThoughts'
import { differences, linesOf } from './forms/sent'
import { forms, work } from './forms/table'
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
  /** What every change has to say anew. */
  again?: Record<string, string>
  /** What the server writes anew with every change, such as its signature. */
  anew?: RegExp
  /** No record of this kind is there yet: it is made with the same form first. */
  made?: true
}

const filing = (cp_guid: string) => () => ask(app.GetCpinfoforForm, [cp_guid])
const CONTACT: Pick<Edit, 'touched'> = { touched: ['联系人', 'contactor'] }
/** A counterpart that was filed without a place is where its record is changed. */
const PLACED = /^(longitude|latitude):/
/** A changed vehicle is signed and audited again. */
const AUDITED = /^(audit|final_|valid_|sigature|deliversign|oper_record|show_in|incounty:|recorder)/
/** A type and a kind that can be chosen again. */
const FARM = { cp_type_p: '1,41', cp_type_name_p: '规模养殖,养殖场', anm_type_id_p: '1,15', anm_name_p: '猪,猪' }
const LONG = '很长的名称'.repeat(12)
/** A declaration says anew when the animals leave. */
const DECLARED: Pick<Edit, 'touched' | 'again' | 'anew'> = {
  touched: ['货主', 'huozhu'],
  again: { 启运时间: '今天' },
  anew: /^qiyun_date:/,
}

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
    anew: PLACED,
  },
  'pages/cp_luru_form_sy': {
    as: ['mnt', 'city'],
    read: filing('drug-01'),
    extras: { data_id: 'drug-01' },
    ...CONTACT,
    anew: PLACED,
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
    anew: PLACED,
  },
  'pages/cp_luru_form_jjr(new)': {
    as: ['mnt', 'city'],
    read: filing('broker-01'),
    extras: { data_id: 'broker-01' },
    odd: { contactor: '别人', responsor: null },
    touched: ['身份证号', 'idno', '510100198001011234'],
    again: { 附件信息: '身份证' },
    anew: /^(photo_list|longitude:|latitude:)/,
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
    odd: {
      yongtu: '饲养',
      anm_from: null,
      // From the farm's store, as the record and whoever inspects the animals have them.
      ernos: '151012300001001,151012300001007',
      ernos_handled: '151012300001001,151012300001007',
    },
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
  },
  'pages/caigou_form without a unit': {
    as: ['met'],
    read: () => ask(app.GetPurchaseDetail, ['farm-01-buy-4']),
    extras: { data_id: 'farm-01-buy-4' },
    odd: { goods_unit: null },
    touched: ['经销商', 'agency'],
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
    anew: /^report_username/,
  },
  'pages/yzzx_gqxx_form': {
    as: ['met'],
    read: () => ask(app.GetTradeInfoDetail, ['trade-2']),
    extras: (post: app.TradePost) => ({ post }),
    odd: { trade_type: '合作', main_content: ' 60 吨\r\n面议 ', telno: '028-1234567转8' },
    touched: ['标题', 'title'],
  },
  'pages/clba_form': {
    as: ['mnt', 'city'],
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
      card_type: null,
      owner_telno: '028-1234567',
      owner_idcard: '旧证123',
    },
    touched: ['车辆品牌', 'truck_brand'],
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
      bufangxing_reason: '证物不符',
    },
    touched: ['症状描述', 'remark'],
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
    anew: /^photo_list.1/,
  },
  'pages/qov/form_rizhi': {
    as: ['qov'],
    read: () => ask(app_qov.getModelJCZDGZRZ, ['work-log-1']),
    extras: { worldiary_guid: 'work-log-1' },
    odd: { zhixingjilu: ' 夜班\r\n无异常 ' },
    touched: ['天气', 'tianqi'],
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
    anew: /^(_photo_list.6|_isfzzw)/,
  },
  'pages/zhijian_yzc_form': {
    as: ['mnt'],
    read: async () => (await ask(app.GetQcheckDetail, ['task-2-1']))?.[0],
    extras: work(2, 2, 1),
    made: true,
    odd: { sample_name: '猪尿', sample_cnt: '3-5', cp_scale: '1.5万' },
    touched: ['备注', 'remark'],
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

/** A choice in these also fills or empties other fields. */
const fillsMore = /jy_shenbao|caigou|clba|cp_luru_form( with| of|_sy)/

const manners = {
  straight: async () => {},
  async 'after second thoughts'(name: string) {
    await lookAround()
    if (!fillsMore.test(name)) await waver()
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
  await think(name)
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
