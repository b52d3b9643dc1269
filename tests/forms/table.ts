import { app, app_fyym, ask } from '#requests'
import { handOver } from '../../src/screens/counterparts/licences/licence'
import { truckChoice } from '../../src/screens/manure/truck'
import { builtInGrid, keptGrid } from '../../src/screens/vaccination/immunisation/grid'
import type { Wishes } from './fill'

type Given = Record<string, unknown>
type Extras = Given | (() => Given | Promise<Given>)

/** How one form is opened and filled, and where its record goes. */
export interface Form {
  /** Who fills it in. */
  as: string
  /**
   * It can't be opened for a stored record, or adds something to one and changes nothing that it says. Any other has its
   * line in `untouched.test.ts`.
   */
  adds?: true
  /** What its opener hands over; whatever else the opener does first can be done here too. */
  extras?: Extras
  /** The same for another thing, where the form has left a draft about the first one. */
  next?: Extras
  /** What a user taps on the way to it, from the home on. All these screens lie beneath it. */
  way?: string
  /** Where the last one of them is found when the record has arrived, if that takes it elsewhere. */
  later?: string
  /** The path at which its record arrives. */
  to: string
  /** For a form that keeps a draft: who else may use the phone, and where else the record may be about. */
  draft?: { other: string; elsewhere?: string }
  /** For a record about a farm, a lorry, a batch or a certificate: the fields that name it, each with two of them. */
  about?: Record<string, [first: string, next: string]>
  /** What the driver wouldn't hit by itself. */
  wishes?: Wishes
  /** Links that it wants to have been followed. */
  links?: string[]
  /** Its button only keeps the record on the phone, in a list from which it goes up. */
  queued?: true
}

export const work = (task: number, work_type: number, check_state = 0) => {
  const keys = { task_guid: `task-${task}`, task_work_guid: `task-${task}-1`, check_table_id: 'table-short' }
  return { task_table_info: { ...keys, work_type, check_state, is_last: 0 } }
}
/** The declaration at this place of those that wait for their certificate. */
const toCertify = (place: number) => async () => ({
  data: (await ask(app.GetShenbaoInfoList2, ['1']))?.list.slice(place, place + 1),
})
/** The vaccinator chooses a farm in his table, which brings the grid. */
const immunised = (farm: object) => () => {
  keptGrid.set(builtInGrid())
  return { type: 'add', data_id: JSON.stringify(farm) }
}
const processing = (shenbao_guid: string, data_title: string) => ({ shenbao_guid, data_title })
const audit = (truck_guid: string) => ({ truck_guid, imei: 'null', truck_black: '' })

const PEN = { colony_guid: 'farm-01-pen-1', colony_name: '1号舍', colony_area: '生产区', chuzhong: '猪' }
export const SMALL_FARM = { cp_guid: 'farm-05', cp_name: '石桥羊场' }

const CHECKPOINT = { gljcz_guid: 'checkpoint-01', gljcz_name: '青河东检查站' }
/** Who came along signs too. */
const COMPANION = { 同行人员: '苏监督' }

const KINDS: [string, string] = ['动物/牛/黄牛', '动物/猪/猪']
const FARMS: [string, string] = ['白水种猪场', '王家湾生猪养殖场']

const AT_FARM = { other: 'metsy', elsewhere: 'farm-04' }
const AT_PLANT = { other: 'multi2', elsewhere: 'plant-02' }

/** A county whose towns the server knows. */
const TOWNS = '青林/安宁/青河'

const table = {
  'pages/jy_shenbao_form': {
    as: 'met',
    way: '动物检疫/申报查询',
    draft: AT_FARM,
    about: { 动物种类: KINDS },
    to: '/api/Kestrav/PostAddShenbaoInfo_v173',
  },
  'pages/feedback_form': {
    adds: true,
    as: 'met',
    way: '设置/用户反馈/历史反馈',
    draft: AT_FARM,
    to: '/api/UserFeedback/PostAddUserFeedback',
  },
  'pages/feedback_detail': {
    adds: true,
    as: 'met',
    way: '设置/用户反馈/历史反馈',
    draft: { other: 'metsy' },
    extras: { feedback_id: 'feedback-1' },
    to: '/api/UserFeedback/PostAddUserFeedbackReply',
  },
  'pages/yzzx_gqxx_form': {
    as: 'met',
    way: '供求信息',
    draft: { other: 'metsy' },
    to: '/api/Bulletin/PostAddTradeInfo',
  },
  'pages/yzzx_gqxx_reply': {
    adds: true,
    as: 'met',
    way: '供求信息/出售断奶仔猪',
    draft: { other: 'metsy' },
    extras: { data_id: 'trade-1' },
    to: '/api/Bulletin/PostAddTradeInfoReply',
  },
  'pages/yzda_bxba_form': {
    as: 'met',
    way: '养殖档案/保险报案列表',
    draft: AT_FARM,
    to: '/api/Baoxian/PostSaveReport',
  },
  'pages/user-Editpwd': {
    adds: true,
    as: 'met',
    way: '设置',
    to: '/api/Users/GetEditPwd',
    wishes: { 原密码: '123456' },
  },
  'pages/user-Edittel': {
    adds: true,
    as: 'met',
    way: '设置',
    to: '/api/Users/GetEditTel',
    wishes: { 登录密码: '123456' },
  },
  // The first step of a sign-up only proves the phone.
  'pages/user-Register': { adds: true, as: 'met', to: '/api/Base/GetValidateCheckCode' },
  'pages/lanshe_add_form': { adds: true, as: 'met', way: '养殖档案/圈舍列表', to: '/api/Kestrav/PostAddColony' },
  'pages/lanshe_edit_form': {
    as: 'met',
    extras: { title: 'edit', res: JSON.stringify(PEN) },
    to: '/api/Kestrav/PostAddColony',
  },
  'pages/lanshe_change_form': {
    adds: true,
    as: 'met',
    way: '养殖档案/基础信息/圈舍管理/转舍记录',
    to: '/api/Kestrav/PostAddZhuanshe',
  },
  'pages/mianyi_form_detail': { adds: true, as: 'met', way: '养殖档案/免疫记录', to: '/api/Kestrav/PostAddImmune' },
  'pages/whh_form': {
    adds: true,
    as: 'met',
    way: '养殖档案/生产死亡记录',
    draft: AT_FARM,
    to: '/api/Kestrav/PostAddWhh',
  },
  'pages/xdlr_form': { adds: true, as: 'met', way: '养殖档案/消毒记录', to: '/api/Kestrav/PostAddXiaodu' },
  'pages/zllr_form': { adds: true, as: 'met', way: '养殖档案/诊疗记录', to: '/api/Kestrav/PostAddZhenliao_0110' },
  'pages/scjllr_form': {
    adds: true,
    as: 'met',
    way: '养殖档案/生产记录',
    // Nothing leaves an empty pen.
    wishes: { 圈舍号: '2号舍', 猪只类别: '育肥猪' },
    to: '/api/Kestrav/PostAddProduct',
  },
  'pages/slTjjgl_form': {
    adds: true,
    as: 'met',
    way: '养殖档案/饲料、饲料添加剂记录',
    to: '/api/Kestrav/PostAddFoodfeed',
  },
  'pages/sygl_form': { adds: true, as: 'met', way: '养殖档案/兽药使用', to: '/api/Kestrav/PostAddDrugfeed_v134' },
  'pages/caigou_form': { as: 'met', way: '采购管理/采购记录', to: '/api/Kestrav/PostAddPurchase' },
  'pages/caiyinzhong_form': { adds: true, as: 'met', way: '采购管理/采购记录', to: '/api/Kestrav/PostAddPurchase' },
  'pages/caigou_form_fyym': {
    adds: true,
    as: 'met',
    way: '采购管理/疫苗接收',
    extras: async () => ({
      res: JSON.stringify((await ask(app_fyym.GetWaitConfirmPurchaseList, [1, 1]))?.result?.data[0]),
    }),
    to: '/api/Kestrav/PostAddPurchase',
  },
  'pages/erbiao_luru_form': {
    adds: true,
    as: 'met',
    way: '养殖档案/基础信息/耳标管理/耳标管理',
    wishes: { 耳标: '1510123', 起始编号: '00009001' },
    to: '/api/Kestrav/PostAddEartag',
  },
  'pages/erbiao_luru_form_fyym': {
    adds: true,
    as: 'met',
    way: '养殖档案/基础信息/耳标管理/耳标接收',
    extras: async () => ({ delivery: (await ask(app_fyym.GetWaitConfirmErnoList, [1, 1]))?.result?.data[0] }),
    to: '/api/Kestrav/PostAddEartag',
  },

  'pages/jy_shenbao_form2': {
    as: 'mnt',
    way: '动物检疫/申报查询',
    draft: { other: 'xzzr' },
    about: { 养殖户: FARMS, 动物种类: KINDS },
    to: '/api/Shenbao/PostAddShenbaoInfo_v173',
  },
  'pages/jy_shenbao_form_fzzw': {
    adds: true,
    as: 'mnt',
    way: '动物检疫/非洲猪瘟检测记录',
    about: { 养殖户: FARMS, 动物种类: KINDS },
    to: '/api/Shenbao/PostAddFzzwSample',
  },
  'pages/jy_shenbao_form_detail accepts': {
    adds: true,
    as: 'mnt',
    way: '动物检疫/待受理',
    extras: processing('shenbao-1', 'to_shouli'),
    to: '/api/Shenbao/PostShouliShenbaoInfo',
  },
  'pages/jy_shenbao_form_detail inspects': {
    adds: true,
    as: 'mnt',
    way: '动物检疫/待检疫',
    draft: { other: 'xzzr' },
    extras: processing('shenbao-25', 'to_jianyi'),
    next: processing('shenbao-26', 'to_jianyi'),
    links: ['点击查看养殖档案', '点击查看防疫记录'],
    to: '/api/Shenbao/PostInspectShenbaoInfo',
  },
  'pages/jy_shenbao_form_detail audits': {
    adds: true,
    as: 'mnt',
    way: '动物检疫/A证审核',
    extras: processing('shenbao-44', 'a_audit'),
    to: '/api/Shenbao/PostAuditShenbaoInfo',
  },
  'pages/jy_chuzheng_form': {
    adds: true,
    as: 'mnt',
    way: '动物检疫/待出证',
    draft: { other: 'xzzr' },
    extras: toCertify(0),
    next: toCertify(1),
    to: '/api/Shenbao/PostAddChuzheng_v169',
  },
  'pages/jy_luodi_detail_form': {
    adds: true,
    as: 'mnt',
    way: '动物检疫/落地监管',
    extras: { data_id: '5101001235' },
    to: '/api/Shenbao/PostConfirmArrive',
  },
  'pages/cp_luru_form': {
    as: 'mnt',
    way: '监督检查/监管对象查询',
    draft: { other: 'xzzr' },
    to: '/api/Counterpart/PostAddCounterpart',
  },
  'pages/cp_luru_form_sy': {
    as: 'mnt',
    way: '监督检查/监管对象查询',
    draft: { other: 'xzzr' },
    wishes: { 所在省: TOWNS },
    to: '/api/Counterpart/PostAddCounterpart',
  },
  'pages/cp_luru_form_syh': { adds: true, as: 'mnt', way: '防疫疫苗/免疫登记', to: '/api/Counterpart/PostAddCpinfo' },
  'pages/cp_luru_form_jjr': {
    as: 'mnt',
    way: '运输监管/经纪人管理',
    draft: { other: 'xzzr' },
    to: '/api/Counterpart/PostAddCounterpart',
  },
  'pages/cp_luru_form_jjr(new)': {
    as: 'mnt',
    way: '运输监管/经纪人管理',
    draft: { other: 'xzzr' },
    to: '/api/Counterpart/PostAddCounterpart',
  },
  'pages/cp_luru_form_jjr_register': {
    adds: true,
    as: 'mnt',
    way: '运输监管/经纪人管理',
    extras: { telno: '13811112222' },
    to: '/api/Counterpart/PostAddCounterpart_self',
  },
  'pages/cp_luru_form_chezhu_register': {
    adds: true,
    as: 'mnt',
    extras: { telno: '13811112222' },
    to: '/api/Truck/PostAddUser_self',
  },
  'pages/cp_license_form': {
    as: 'mnt',
    way: '监督检查/监管对象查询/王家湾生猪养殖场',
    extras() {
      handOver({ license_id: 'farm-01-2', license_name: '动物防疫条件合格证' })
      return { data_id: 'farm-01' }
    },
    to: '/api/fileupload/PostAddLicenseInfo',
  },
  'pages/clba_form': {
    as: 'mnt',
    way: '运输监管/备案审核',
    draft: { other: 'truck' },
    about: { 车辆牌照号: ['77002', '77001'] },
    wishes: { 车辆牌照号: '77001', 车厢: '是', 配备粪便: '是' },
    to: '/api/Truck/PostAddTruck',
  },
  'pages/clba_detail_audit first': {
    adds: true,
    as: 'mnt',
    way: '运输监管/备案审核',
    extras: audit('truck-05'),
    to: '/api/Truck/PostAuditTruck',
  },
  'pages/clba_detail_audit final': {
    adds: true,
    as: 'mnt',
    way: '运输监管/备案审核/待终审',
    extras: audit('truck-09'),
    to: '/api/Truck/PostFinalAuditTruckInfo',
  },
  'pages/richang_form': {
    as: 'mnt',
    way: '监督检查/未执行/城关镇/青河县定点屠宰场',
    later: '监督检查/执行中/城关镇/青河县定点屠宰场',
    draft: { other: 'xzzr' },
    wishes: COMPANION,
    extras: work(4, 1),
    to: '/api/FileUpload/PostSubmitUcheck',
  },
  'pages/richang_form_detail_dchc': {
    adds: true,
    as: 'gly',
    way: '监督检查/督查核查/白水种猪场',
    extras: work(5, 1, 1),
    to: '/api/Task/PostAddRecordInspect',
  },
  'pages/zhijian_yzc_form': {
    as: 'mnt',
    way: '监督检查/未执行/青山乡/青山牛场',
    later: '监督检查/执行中/青山乡/青山牛场',
    draft: { other: 'xzzr' },
    wishes: COMPANION,
    extras: work(2, 2),
    to: '/api/Work/PostAddQcheck',
  },
  'pages/change_state_form1': {
    adds: true,
    as: 'mnt',
    way: '监督检查/未执行/城关镇/青河县定点屠宰场',
    later: '监督检查/执行中/城关镇/青河县定点屠宰场',
    wishes: COMPANION,
    extras: work(4, 5),
    to: '/api/FileUpload/PostChgState',
  },
  'pages/change_state_form': {
    adds: true,
    as: 'mnt',
    way: '监督检查/未执行/青山乡/王家湾生猪养殖场',
    extras: { cpguid: 'farm-01', cpstate: 1 },
    to: '/api/FileUpload/PostChgState',
  },

  'pages/clba_ksxc': {
    adds: true,
    as: 'truck',
    way: '备案车辆/青A12345',
    draft: { other: 'mnt' },
    about: { 当前驾驶车辆: ['青A45678', '青A12345'], 检疫证编号: ['5101001234', '5101001235'] },
    wishes: { 检疫地区: TOWNS },
    to: '/api/Truck/PostAddShenbaoInfo_easy',
  },
  'pages/qov/fzzw_glfy_form': {
    as: 'qov',
    way: '公路检疫监督检查记录',
    draft: { other: 'mnt' },
    extras: CHECKPOINT,
    about: { 检疫证号: ['5101001235', '6201004711'] },
    to: '/api/QOV/PostSaveFZZWGLFY',
  },
  'pages/qov/cp_gljc_detail': {
    adds: true,
    as: 'qov',
    way: '公路检查站点',
    extras: CHECKPOINT,
    to: '/api/QOV/PostGLJCZPhoto',
  },
  'pages/qov/fzzw_detail': {
    adds: true,
    as: 'tz',
    way: '非洲猪瘟自检记录',
    extras: { param_fzzw_guid: 'self-test-5101002052' },
    to: '/api/QOV/PostAuditFZZWZJ',
  },
  'pages/qov/form_rizhi': { as: 'qov', way: '工作日志记录', extras: CHECKPOINT, to: '/api/QOV/PostSaveJCZDGZRZ' },

  'tzpages/jinchang_form': {
    as: 'tz',
    way: '待进厂',
    draft: AT_PLANT,
    about: { 检疫证号: ['5101002050', '5101002052'] },
    wishes: { 检疫证号: '5101002052' },
    to: '/api/TZJinchang/PostJinchang115',
  },
  'tzpages/rppzjc_form': {
    adds: true,
    as: 'tz',
    way: '屠宰肉品检验记录',
    about: { 货主姓名: ['赵立新', '张大山'] },
    to: '/api/TZRoupin/PostRoupin',
  },
  'tzpages/xiaodu_form': { adds: true, as: 'tz', way: '消毒记录', draft: AT_PLANT, to: '/api/TZZaiqian/PostAddXiaodu' },
  'tzpages/realcunlan_form': { adds: true, as: 'tz', to: '/api/TZChart/PostRealCunlan' },
  'tzpages/form_dddba': {
    as: 'tz',
    way: '点对点备案管理',
    about: { 养殖场名称: ['白水种猪场', '青山猪场'] },
    to: '/api/QOV/PostSaveDDDSQ',
  },

  'pages/mianyi_form_detail(fyy)': {
    as: 'ym',
    way: '免疫登记/石桥羊场',
    draft: { other: 'mnt' },
    extras: immunised(SMALL_FARM),
    next: immunised({ cp_guid: 'farm-02', cp_name: '青山牛场' }),
    to: '/api/AppYm/SaveMY',
  },
  'pages/mianyi_form_detail(fyy)_offline': {
    adds: true,
    as: 'ym',
    way: '历史免疫记录',
    draft: { other: 'mnt' },
    // Without the list of villages they are typed.
    wishes: { 所属乡镇: '城关镇', 所属村组: '东街村' },
    about: { 养殖户姓名: ['某户', '某养殖户'] },
    queued: true,
    to: '/api/AppYm/SaveMY',
  },
  'pages/fw/fwck_form_zj': {
    adds: true,
    as: 'fwsj',
    way: '收集记录',
    extras() {
      truckChoice.set({ name: '川A6F102', truck_id: 2 })
      return {}
    },
    about: { 养殖场: ['青山牛场', '王家湾生猪养殖场'] },
    // A driver who changes his truck has it in the next record, too.
    wishes: { 收集车: '' },
    to: '//api/Inout/PostAddFarmOutstock',
  },
  'pages/fw/fwbs_rk_form': {
    as: 'fw',
    way: '入库单记录',
    extras: { data_title: 'add' },
    to: '//api/fecesruku/posteditruku',
  },
  'pages/fw/fwbs_dqz_form': {
    as: 'fwsj',
    way: '待取证/王家湾生猪养殖场',
    extras() {
      truckChoice.set({ name: '川A6F102', truck_id: 2 })
      return { action: 'add', shouji_id: 1, cp_guid: 'farm-01', cp_name: '王家湾生猪养殖场' }
    },
    to: '//api/fecesshouji/PostEditShouji',
  },
  'pages/fw/fwht': {
    adds: true,
    as: 'fwyz',
    way: '自建处理出库记录',
    about: { 种植户选择: ['白水蔬菜合作社', '青山柑橘园'] },
    to: '//api/Inout/PostAddPlanterInstock',
  },
} satisfies Record<string, Form>

/** Every form by its address; behind a blank stands what else tells it from others there. */
export const forms: Record<string, Form> = table

/** Forms of which there is only one at their address. */
export type FormAddress = keyof typeof table

/** What the opener of a form hands over. */
export const extrasOf = async (form?: Pick<Form, 'extras'>): Promise<Given | undefined> =>
  typeof form?.extras === 'function' ? form.extras() : form?.extras
