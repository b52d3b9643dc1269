import { expect, test, vi } from 'vitest'
import { network } from '#platform'
import { app, app_fw, app_qov, ask, tzapp } from '#requests'
import { handedBatch } from '../src/screens/slaughter/entry/record'
import { arrived } from './client'
import { aroundRequests, onScreen, settled } from './everyScreen/look'
import { beginAs, complete, openerOf } from './forms/driver'
import { answering, isAsking, sendForm, wordsOf } from './forms/fill'
import { type Form, forms } from './forms/table'

// Whoever decides on a record decides on what is stored now. If somebody has corrected it since it was read, he reads what,
// and nothing has gone out.

type Values = Record<string, unknown>

interface Decision {
  /** What somebody else makes of the record meanwhile, as replies have it. */
  others: Values
  /** What the user reads of it. */
  told: string
  /** The button that decides, if nothing is filled in for it. */
  tap?: string
  /** What is tapped to come to it. */
  row?: string
  /** Where no form is opened, or only for another step. */
  as?: string
  extras?: Form['extras']
  to?: string
}

const declaration = (data_title: string, shenbao_guid: string, to: string, tap: string) => ({
  as: 'xzzr',
  extras: { shenbao_guid, data_title },
  to: `/api/Shenbao/${to}`,
  tap,
  others: { huozhu: '别人' },
  told: '改为“别人”',
})
const vehicle = (truck_guid: string) => ({
  as: 'mnt',
  extras: { truck_guid, imei: 'null' },
  to: '/api/Truck/GetFAuditTruck',
  tap: '反审核',
  ...BRAND,
})
/** One that can be deleted behind its row. */
const listed = (as: string, to: string, others: Values) => ({
  as,
  to,
  tap: '删除',
  others,
  told: '改为“改过',
})
const BRAND = { others: { truck_brand: '重汽' }, told: '改为“重汽”' }

const decisions: Record<string, Decision> = {
  'pages/jy_shenbao_form_detail accepts': { others: { shenqing_cnt: 999 }, told: '改为“999”' },
  'pages/jy_shenbao_form_detail refuses': declaration('to_shouli', 'shenbao-1', 'PostShouliShenbaoInfo', '受理不通过'),
  'pages/jy_shenbao_form_detail inspects': { others: { shenqing_cnt: 999 }, told: '改为“999”协检员签字请重新签字' },
  'pages/jy_shenbao_form_detail invalidates': declaration(
    'to_jianyi',
    'shenbao-25',
    'PostInvalidateShenbaoInfo',
    '无效',
  ),
  'pages/jy_shenbao_form_detail audits': { others: { huozhu: '别人' }, told: '改为“别人”' },
  'pages/jy_shenbao_form_detail withdraws': declaration('to_chuzheng', 'shenbao-34', 'GetWithdrawJy', '撤回'),
  'pages/jy_shenbao_form_detail deletes': declaration('met_shenbaoEdit', 'shenbao-1', 'GetDelShenbaoInfo', '删除'),
  'pages/jy_shenbao_form_detail2': {
    as: 'met',
    extras: { data_id: 'shenbao-1', data_title: 'met_shenbaoEdit' },
    to: '/api/Shenbao/GetDelShenbaoInfo',
    row: '操作',
    tap: '删除',
    others: { huozhu: '别人' },
    told: '改为“别人”',
  },
  'pages/jy_chuzheng_form': { others: { cz_left: 1 }, told: '改为“1' },
  'pages/jy_luodi_detail_form': { others: { sl: 99 }, told: '改为“99' },
  'pages/clba_detail_audit first': BRAND,
  'pages/clba_detail_audit final': BRAND,
  'pages/clba_detail_audit takes the first back': vehicle('truck-09'),
  'pages/clba_detail_audit takes both back': vehicle('truck-02'),
  'pages/qov/fzzw_glfy_form of a transport': {
    as: 'qov',
    extras: underWay,
    to: '/api/QOV/PostSaveFZZWGLFY',
    others: { diaoyun_num: 99 },
    told: '改为“99”',
  },
  'pages/richang_form_detail_dchc': { others: { remark: '改过' }, told: '改为“改过”' },
  'pages/qov/fzzw_detail': { others: { jiance_num: 99 }, told: '改为“99' },
  'pages/fw/fwbs_rk_detail': {
    as: 'fw',
    extras: { ruku_id: 1 },
    to: '//api/FecesRuku/PostAudit',
    tap: '审核通过',
    others: { ruku_amount: 5.5 },
    told: '“6吨”改为“5.5吨”',
  },
  'pages/fw/fwbs_dqz_detail': {
    as: 'fwsj',
    extras: reported,
    to: '/api/fecesshouji/PostCancelOrder',
    tap: '取消接单',
    others: { cp_responsor: '别人' },
    told: '改为“别人”',
  },
  'pages/fw/fwbs_rk_form': { others: { shouji_amount: 3.9 }, told: '改为“3.9”' },
  'tzpages/rppzjc_form': { others: { _qualified_num: 3 }, told: '改为“3”' },
  'tzpages/cp_basq_detail': {
    as: 'mnt',
    extras: { ddd_guid: 'application-1' },
    to: '/api/QOV/PostAuditDDDSQ',
    others: { ddd_contact: '别人' },
    told: '改为“别人”',
  },
  'tzpages/daijinchang_detail': {
    as: 'tz',
    extras: { from_id: '5101002052' },
    to: '/api/TZJinchang/PostDaoda',
    tap: '确认到达',
    others: { diaoyun_num: 3 },
    told: '改为“3头”',
  },
  'tzpages/jinchang_form of a batch': {
    as: 'tz',
    extras: waiting,
    to: '/api/TZJinchang/PostJinchang115',
    others: { diaoyun_num: 99 },
    told: '改为“99”',
  },
  'tzpages/jingchang_form_detail': {
    as: 'multi2',
    extras: { instore_id: 'entry-03' },
    to: '/api/TZJinchang/PostUnConfirm',
    tap: '撤销审核',
    others: { _amount: 3 },
    told: '改为“3头”',
  },
  'pages/fyym/rk_detail': {
    as: 'ym',
    extras: { id: 'YM-7' },
    to: '/api/AppYm/XmjInSendToAudit',
    tap: '提交',
    others: { InQty: 7 },
    told: '改为“7',
  },
  'pages/fyym_yzh/ebck_list': {
    as: 'met',
    to: '/api/Kestrav/GetRejectErno',
    row: '待接收',
    tap: '拒绝接收',
    others: { OutNo: 'EB7' },
    told: '改为“EB7”',
  },
  'pages/fyym_yzh/ymdjs_list': {
    as: 'metsy',
    to: '/api/AppYm/AccpetYzh',
    row: '口蹄疫',
    tap: '同意接收',
    others: { OutQty: 7 },
    told: '12瓶”改为“口蹄疫灭活疫苗7瓶”',
  },
  'sy/xsck_jydetail_yzh': {
    as: 'met',
    extras: fodder,
    to: '/api/SLProc/GetCheckReceive_farm',
    tap: '拒收',
    others: { amount: 7 },
    told: '改为“7袋”',
  },
  'pages/caigou_form of a delivery': {
    as: 'met',
    extras: fodder,
    to: '/api/Kestrav/PostAddPurchase',
    others: { amount: 7 },
    told: '改为“7”',
  },
  'pages/caigou_form_fyym': { others: { OutQty: 7 }, told: '改为“7”' },
  'pages/erbiao_luru_form_fyym': {
    others: { BeginCode: '00000001', EndCode: '00000007' },
    told: '数量“12”改为“7”',
  },
  'pages/yzzx_gqxx_detail': {
    as: 'met',
    extras: { data_id: 'trade-2' },
    to: '/api/Bulletin/GetDelTradeInfo',
    tap: '删除',
    others: { main_content: '改过' },
    told: '改为“改过”',
  },
  'pages/lanshe_list_sub': listed('met', '/api/Kestrav/PostDeleteColony', { colony_name: '改过' }),
  'pages/qov/fzzw_list_glfy': listed('qov', '/api/QOV/PostDelFZZWGLFY', { truck_no: '改过' }),
  'pages/mianyi_form_detail': { others: { total_cunlan_num: 77 }, told: '改为“77”' },
  'pages/mianyi_form_detail(fyy)_info': {
    as: 'ym',
    extras: { data_id: { ym_sid: 101 } },
    to: '/api/AppYm/Delete',
    row: '操作',
    tap: '删除',
    others: { cp_name: '别人' },
    told: '改为“别人”',
  },
  'tzpages/realcunlan_form': { others: { cunlan_num: 77 }, told: '改为“77头”' },
}

/** What a dealer has sent to the farm. */
async function fodder() {
  const [content] = (await ask(app.GetJyXsckList, [20, 1, '', 'farm-01']))?.list ?? []
  return { content }
}

async function underWay() {
  const [from_detail] = (await ask(app_qov.getgldaiList, ['glfy_dai', '', 1, '', '', '', ''])) ?? []
  return { gljcz_guid: 'checkpoint-01', gljcz_name: '青河东检查站', from_detail }
}

async function waiting() {
  const batch = await ask(tzapp.GetModelDai, ['5101002052'])
  return { ...(batch && handedBatch(batch)) }
}

async function reported() {
  const [row] = (await ask(app_fw.GetForensicsList, [1, '', {}]))?.list ?? []
  return { ...row }
}

const CHANGED = '记录已被他人修改，请核对后再提交'

async function decide({ row, tap }: Decision): Promise<string> {
  if (row)
    onScreen('button')
      .find(one => wordsOf(one).includes(row))
      ?.click()
  await settled()
  return (await sendForm(tap)).join()
}

/** From now on every reply has these values, wherever it has others. */
const correct = (values: Values): void => changeReplies((name, value) => (name in values ? values[name] : value))

function changeReplies(now: (name: string, value: unknown) => unknown): void {
  aroundRequests(send => async request => {
    const answer = await send(request)
    return 'reply' in answer ? { ...answer, reply: JSON.parse(JSON.stringify(answer.reply ?? null), now) } : answer
  })
}

async function begin(name: string, { as = '', to = '', ...own }: Decision) {
  const form: Form = { ...(forms[name] ?? { as, to }), ...own }
  await beginAs(form.as)
  const view = await (await openerOf(name, form.extras))()
  await settled()
  if (!own.tap) await complete(form)
  return { form, view }
}

test.for(Object.entries(decisions))('%s, on a record that was corrected meanwhile', async ([name, decision]) => {
  const { form, view } = await begin(name, decision)
  correct(decision.others)
  const said = await decide(decision)
  expect(said).toContain(CHANGED)
  expect(said).toContain(decision.told)
  expect(await arrived(form.to)).toEqual([])
  expect(view?.alive).toBe(true)

  // He has read it.
  if (!decision.tap) await complete(form)
  const saidLast = await decide(decision)
  expect(saidLast).not.toContain(CHANGED)
  expect(await arrived(form.to), saidLast).toHaveLength(1)
})

test.for(Object.entries(decisions))('%s, on a record that says what it has said', async ([name, decision]) => {
  const { form } = await begin(name, decision)
  correct({ is_collection: 1, update_time: '2024-05-01' })
  const said = await decide(decision)
  expect(said).not.toContain(CHANGED)
  expect(await arrived(form.to), said).toHaveLength(1)
})

test.for(['pages/fyym_yzh/ebck_list', 'pages/fyym_yzh/ymdjs_list'])(
  '%s, while another one comes into its list',
  async name => {
    const decision = decisions[name] as Decision
    const { form } = await begin(name, decision)
    const another = { OutDid: 'another', OutNo: 'EB9' }
    const withAnother = (rows: Values[]) => [{ ...rows[0], ...another }, ...rows.map(row => ({ ...row, seen: 1 }))]
    changeReplies((name, value) => (name === 'data' && Array.isArray(value) ? withAnother(value) : value))
    const said = await decide(decision)
    expect(said).not.toContain(CHANGED)
    expect(await arrived(form.to), said).toHaveLength(1)
  },
)

/** Those that are kept while they are filled, or when they were sent in vain. */
test.for(['pages/jy_shenbao_form_detail inspects', 'pages/jy_chuzheng_form', 'pages/jy_luodi_detail_form'])(
  '%s, taken up again after the record was corrected',
  async name => {
    const { others, told } = decisions[name] as Decision
    const { form, view } = await begin(name, decisions[name] as Decision)
    network.change(false)
    await sendForm()
    view?.close()
    network.change(true)
    correct(others)
    const said: string[] = []
    const open = await openerOf(name, form.extras)
    const again = await open(said)
    // Its draft comes from the phone, which nothing waits for.
    await vi.waitUntil(() => isAsking() || said.join().includes(CHANGED))
    await answering(Promise.resolve(), said)
    expect(said.join()).toContain(CHANGED)
    expect(said.join()).toContain(told)
    await complete(form)
    const saidLast = (await sendForm()).join()
    expect(saidLast).not.toContain(CHANGED)
    expect(again?.alive, saidLast).toBe(false)
  },
)
