import { expect, test, vi } from 'vitest'
import { page } from 'vitest/browser'
import { http, openView } from '#platform'
import { arrived, breakServer, logIn, startClient } from '#tests/client'
import { field } from '#tests/steps/farmForm'
import { button, listed, sign } from '#tests/user'
import { onScreen } from './everyScreen/look'

type Values = Record<string, unknown>

/** A form that changes a stored record. */
interface Edit {
  as: string
  open: () => Promise<unknown>
  /** Where the record comes from; a record without such a path is handed to the form. */
  from?: string
  /** What its fields would not take if somebody typed it, but the record says. */
  odd: Values
  /** The only field that is typed into, and its name in the record. */
  touched: [label: string, name: string]
  /** A day that every change has to say anew. */
  day?: string
  to: string
  /** What is stored under one name and sent under another. */
  sentAs?: Record<string, string>
  /** Names under which something else is sent than was stored. */
  other?: string[]
}

const OFFER = { trade_type: '合作', title: '玉米', main_content: ' 60 吨\r\n面议 ', telno: '028-1234567转8' }
const OFFERED = { id: 'trade-2', photo_list: [], username: '', create_time: '', reply_cnt: 0, is_own: 1 }
const PEN = { colony_guid: 'farm-01-pen-1', colony_name: '007', colony_area: '旧分区', chuzhong: '猪' }
const ITEM = { task_guid: 'task-2', task_work_guid: 'task-2-1', check_table_id: 'table-short', work_type: 2 }
const SAMPLE = { cp_guid: 'farm-01', sample_name: '猪尿', sample_cnt: '3-5', cp_scale: '1.5万' }
const LONG = '很长的名称'.repeat(12)

const EDITS: Record<string, Edit> = {
  'a counterpart, whose figures are folded away': {
    as: 'mnt',
    open: () => openView('pages/cp_luru_form', { extras: { data_id: 'farm-01' } }),
    from: 'Counterpart/GetCpinfoforForm',
    odd: {
      ...{ cp_scale: '2000-5000', sanqu: '缓冲区', shedarea: '20-30', cp_area: '约3亩', poo_daily: '1.5万' },
      ...{ pee_daily: '007', poo_temp_stock: '0.00125', cp_full_name: LONG, telno: '028-1234567转8' },
    },
    touched: ['联系人', 'contactor'],
    to: '/api/Counterpart/PostAddCounterpart',
    sentAs: { shedarea: 'shed_area' },
    other: ['monitor1', 'monitor2'],
  },
  'a counterpart of the vet-drug edition': {
    as: 'mnt',
    open: () => openView('pages/cp_luru_form_sy', { extras: { data_id: 'farm-01' } }),
    from: 'Counterpart/GetCpinfoforForm',
    odd: { cp_scale: '2000-5000', shedin: '1.5万', nengfan: '20-30' },
    touched: ['联系人', 'contactor'],
    to: '/api/Counterpart/PostAddCounterpart',
    other: ['monitor1', 'monitor2'],
  },
  'a declaration': {
    as: 'met',
    open: () => openView('pages/jy_shenbao_form', { extras: { shenbao_id: 'shenbao-1' } }),
    from: 'Kestrav/GetShenbaoInfoDetail',
    odd: {
      shenqing_cnt: '30-40',
      anm_from: '旧来源',
      daoda: '青林省,安宁市,青河县 东街  1号',
      hz_telno: '028-1234567',
    },
    touched: ['货主', 'huozhu'],
    day: '启运时间',
    to: '/api/Kestrav/PostAddShenbaoInfo_v173',
    sentAs: { shenqing_cnt: 'num' },
  },
  'a declaration for a farm': {
    as: 'mnt',
    open: () => openView('pages/jy_shenbao_form2', { extras: { shenbao_guid: 'shenbao-1' } }),
    from: 'Shenbao/GetShenbaoInfoDetail',
    odd: { shenqing_cnt: '030', anm_from: '旧来源' },
    touched: ['货主', 'huozhu'],
    day: '启运时间',
    to: '/api/Shenbao/PostAddShenbaoInfo_v173',
    sentAs: { shenqing_cnt: 'num' },
  },
  'a purchase': {
    as: 'met',
    open: () => openView('pages/caigou_form', { extras: { data_id: 'farm-01-buy-4' } }),
    from: 'Kestrav/GetPurchaseDetail',
    odd: {
      ...{ single_price: 0.00125, buy_num: '1280000.00', total_price: 1600, goods_unit: '旧袋', occur_date: '' },
      ...{ OutDid: 'YM-4-1', ck_guid: 'delivery-2' },
    },
    touched: ['经销商', 'agency'],
    to: '/api/Kestrav/PostAddPurchase',
  },
  'a pen': {
    as: 'met',
    open: () => openView('pages/lanshe_edit_form', { extras: { title: 'edit', res: JSON.stringify(PEN) } }),
    odd: PEN,
    touched: ['圈舍编号', 'colony_name'],
    to: '/api/Kestrav/PostAddColony',
  },
  'a loss report': {
    as: 'met',
    open: () => openView('pages/yzda_bxba_form', { extras: { report_guid: 'report-1' } }),
    from: 'Baoxian/GetModelBXReport',
    odd: { report_num: '20-30', farm_code: '007' },
    touched: ['报案人', 'username'],
    to: '/api/Baoxian/PostSaveReport',
  },
  'an offer': {
    as: 'met',
    open: () => openView('pages/yzzx_gqxx_form', { extras: { post: { ...OFFERED, ...OFFER } } }),
    odd: OFFER,
    touched: ['标题', 'title'],
    to: '/api/Bulletin/PostAddTradeInfo',
  },
  'a vehicle': {
    as: 'mnt',
    open: async () => {
      await openView('pages/clba_list_sub')
      await listed.getByText('青A45678').click()
      await button('修改').click()
    },
    from: 'Truck/GetTruckDetail',
    odd: { truck_no: '青AD45678', truck_load: '9.50', tno_type: '3', truck_num: '0007' },
    touched: ['车辆品牌', 'truck_brand'],
    to: '/api/Truck/PostAddTruck',
    other: ['incounty', 'userid'],
  },
  "an organisation's vehicle, changed by its driver": {
    as: 'truck',
    async open() {
      await openView('pages/clba_list_sub')
      await listed.getByText('青A45678').click()
      await button('修改').click()
    },
    from: 'Truck/GetTruckDetail',
    odd: {
      ...{ card_type: '单位', truck_owner_name: '青河牧运有限公司', owner_idcard: '91510100MA62K0001X' },
      ...{ owner_telno: '028-1234567', owner_telno1: '13900000062' },
    },
    touched: ['车辆品牌', 'truck_brand'],
    to: '/api/Truck/PostAddTruck',
    other: ['incounty', 'userid'],
  },
  'a road check': {
    as: 'qov',
    open: () => openView('pages/qov/fzzw_glfy_form', { extras: { fzzw_guid: 'road-check-2' } }),
    from: 'QOV/GetModelFZZWGLFY',
    odd: {
      ...{ diaoyun_num: '1.5万', chufa_money: '2000-5000', chuli_money: '500元', tuwang_num: '20-30' },
      ...{ truck_no: '川A12345/川A1234挂', quarantine_type: 'DC' },
    },
    touched: ['症状描述', 'remark'],
    to: '/api/QOV/PostSaveFZZWGLFY',
  },
  'a road check of a vehicle without a province': {
    as: 'qov',
    open: () => openView('pages/qov/fzzw_glfy_form', { extras: { fzzw_guid: 'road-check-2' } }),
    from: 'QOV/GetModelFZZWGLFY',
    odd: { truck_no: 'WJ-12345' },
    touched: ['症状描述', 'remark'],
    to: '/api/QOV/PostSaveFZZWGLFY',
  },
  'a work log': {
    as: 'qov',
    open: () => openView('pages/qov/form_rizhi', { extras: { worldiary_guid: 'work-log-1' } }),
    from: 'QOV/getModelJCZDGZRZ',
    odd: { zhixingjilu: ' 夜班\r\n无异常 ' },
    touched: ['天气', 'tianqi'],
    to: '/api/QOV/PostSaveJCZDGZRZ',
  },
  'an entry into a slaughterhouse': {
    as: 'tz',
    open: () => openView('tzpages/jinchang_form', { extras: { instore_id: 'entry-02' } }),
    from: 'TZJinchang/GetModel',
    odd: {
      _quarantine_amount: '0030',
      _amount: 30,
      _qualified_num: 30,
      _instore_price: '8.50',
      _clilic_condition: '旧',
      ...{ _farm_name_fit: 1, _arrive_time_fit: 0, _anm_fit: 1, _is_arrive: 1 },
    },
    touched: ['货主姓名', '_owner'],
    to: '/api/TZJinchang/PostJinchang115',
    sentAs: {
      ...{ _quarantine_amount: 'quarantine_amount', _amount: 'amount', _qualified_num: 'qualified_num' },
      ...{ _instore_price: 'instore_price', _clilic_condition: 'clilic_condition', _owner: 'owner' },
      ...{ _farm_name_fit: 'farm_name_fit', _arrive_time_fit: 'arrive_time_fit' },
      ...{ _anm_fit: 'anm_fit', _is_arrive: 'is_arrive' },
    },
  },
  'a quality check': {
    as: 'mnt',
    async open() {
      await breakServer({
        path: '/api/Task/GetQcheckDetail',
        body: JSON.stringify([{ ...SAMPLE, check_usernames: '刘官医,苏监督' }]),
      })
      await openView('pages/zhijian_yzc_form', { extras: { task_table_info: { ...ITEM, check_state: 1, is_last: 0 } } })
    },
    odd: SAMPLE,
    touched: ['备注', 'remark'],
    to: '/api/Work/PostAddQcheck',
  },
  'an application of a slaughterhouse': {
    as: 'tz',
    open: () => openView('tzpages/form_dddba', { extras: { ddd_guid: 'application-3' } }),
    from: 'QOV/GetModelDDDSQ',
    odd: { ddd_niannum: '1.5万' },
    touched: ['联系人', 'ddd_contact'],
    to: '/api/QOV/PostSaveDDDSQ',
  },
  'a collection of manure': {
    as: 'fwsj',
    open: () => openView('pages/fw/fwbs_dqz_form', { extras: { action: 'change', shouji_id: 4 } }),
    from: 'fecesshouji/GetFecesShouji',
    odd: { shouji_amount: '20-30', poo_type: '混合粪' },
    touched: ['备注', 'remark'],
    to: '//api/fecesshouji/PostEditShouji',
  },
  'manure in store': {
    as: 'fw',
    open: () => openView('pages/fw/fwbs_rk_form', { extras: { data_title: 'change', ruku_id: 1 } }),
    from: 'fecesruku/getfecesruku',
    odd: { from_amount: '20.00001', ruku_amount: '20.00001' },
    touched: ['入库备注', 'remark'],
    to: '//api/fecesruku/posteditruku',
    sentAs: { from_amount: 'ruku_amount' },
  },
}

const recordIn = (reply: unknown): Values => ((reply as Values).result ?? reply) as Values

/** What is empty may go as a zero. */
const asSent = (value: unknown): string => String(value || '0')

/** Answers what the form was given. */
function giveOdd({ from, odd }: Edit): Values {
  const given = { ...odd }
  const { send } = http
  vi.spyOn(http, 'send').mockImplementation(async request => {
    const answer = await send(request)
    if ('reply' in answer && from && request.address.endsWith(from)) {
      Object.assign(given, Object.assign(recordIn(answer.reply), odd))
    }
    return answer
  })
  return given
}

async function submit(path: string): Promise<Values> {
  while (page.getByText('点击签名').elements().length) await sign()
  onScreen('.page-footer button').at(-1)?.click()
  const [sent] = await vi.waitFor(async () => {
    if (button('是').query()) await button('是').click()
    const all = await arrived(path)
    if (!all.length)
      throw new Error(document.querySelector('.dialog, .toast')?.textContent ?? `Nothing came to ${path}`)
    return all
  })
  return Object.fromEntries(sent?.values ?? [])
}

test.for(Object.entries(EDITS))('%s goes back as it was stored, but for what was typed', async ([, edit]) => {
  const { as, open, odd, touched, day, to, sentAs = {}, other = [] } = edit
  await startClient()
  await logIn(as)
  const given = giveOdd(edit)
  await open()
  await field(touched[0]).fill('改过')
  if (day) {
    await field(day).click()
    await button('确认').click()
  }
  const before = { [touched[1]]: '', ...given }
  const sent = await submit(to)
  const changed = Object.entries(before).filter(([stored, value]) => {
    const name = sentAs[stored] ?? stored
    const isSent = name in sent && typeof value !== 'object' && !other.includes(name)
    return (isSent || stored in odd) && asSent(value) !== asSent(sent[name])
  })
  expect(changed.map(([name]) => [name, sent[sentAs[name] ?? name]])).toEqual([[touched[1], '改过']])
})
