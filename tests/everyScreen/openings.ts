import { type Address, call, type ExtrasOf, type Subjects, storage } from '#platform'
import { builtInGrid } from '../../src/screens/vaccination/immunisation/grid'
import { type FormAddress, SMALL_FARM, work } from '../forms/table'
import type { Account } from './parties'

// A screen that needs no extras is opened without a line here, and a form as the table of forms says. Any other that needs
// some doesn't compile until it stands in one of the two tables.

/** A row or a button hands these their extras; the test fails when the walk no longer gets there. */
export const walkedTo = [
  'pages/JC_active',
  'pages/JC_begin',
  'pages/caigou_detail',
  'pages/chose_tb_sub',
  'pages/clba_detail_audit',
  'pages/clba_detail_info',
  'pages/clba_detail_main',
  'pages/common-main',
  'pages/common-main(filter)',
  'pages/cp_Info_list_main',
  'pages/cp_detail_info_jjr',
  'pages/feedback_detail',
  'pages/fw/common-main',
  'pages/fw/fwbs_detail',
  'pages/fw/fwbs_dqz_detail',
  'pages/fw/fwbs_dqz_form',
  'pages/fw/fwbs_rk_detail',
  'pages/fw/fwbs_rk_detail_main',
  'pages/fw/fwbs_rk_form',
  'pages/fw/fwbs_rk_sjd_list_sub',
  'pages/fw/history_echart',
  'pages/fyym/ck_damaged_detail',
  'pages/fyym/ck_detail',
  'pages/fyym/eb_store_detail',
  'pages/fyym/ebck_damaged_detail',
  'pages/fyym/ebck_detail',
  'pages/fyym/ebrk_detail',
  'pages/fyym/rk_detail',
  'pages/glryxx_list_sub',
  'pages/jy_chuzheng_detail',
  'pages/jy_luodi_detail_form',
  'pages/jy_shenbao_form_detail',
  'pages/jy_shenbao_form_detail2',
  'pages/push_detail_news',
  'pages/qov/fzzw_detail',
  'pages/qov/fzzw_detail_cdjy_dycj',
  'pages/qov/fzzw_detail_cdjy_zzj',
  'pages/qov/fzzw_detail_jccj',
  'pages/qov/fzzw_detail_record',
  'pages/qov/fzzw_detail_whh',
  'pages/renwu_list',
  'pages/richang_form_detail2',
  'pages/sy/common-main',
  'pages/sy/common_main(ptdd)',
  'pages/xinyong_history_listsub',
  'pages/yzda_bxba_detail',
  'pages/yzzixun_detail_news',
  'pages/yzzx_gqxx_detail',
  'pages/yzzx_gqxx_reply',
  'sy/common-main',
  'sy/xsck_jydetail_yzh',
  'tzpages/common-main',
  'tzpages/daijinchang_detail',
  'tzpages/jingchang_form_detail',
  'tzpages/rppzjc_form_detail',
  'tzpages/xiaodu_detail',
] as const satisfies NeedsExtras[]

const FARM_ROW = JSON.stringify(SMALL_FARM)
const IMMUNISATION = JSON.stringify({ ym_sid: 1, anm_type: builtInGrid() })
const HELP = `${location.origin}/stand-in/everyScreen/help/to_shouli`

const table: Openings = {
  'pages/common-main(syh)': { extras: { data_id: FARM_ROW } },
  'pages/history_listsub_sh': { extras: { yzhname: '', town: '' } },
  'pages/mianyi_form_detail(fyy)': { extras: { type: 'edit', data_id: IMMUNISATION, tableData: IMMUNISATION } },
  'pages/mianyi_form_detail(fyy)_info': { extras: { data_id: { ym_sid: 402 } } },
  'pages/mianyi_form_detail(fyy)_jysb': { extras: { data_id: { ym_sid: 402 } } },
  'pages/history_listsub': { extras: { data_id: FARM_ROW } },
  'pages/fw/fwbs_drk_choose': { as: 'fw', extras: { handler_id: 1, ruku_id: 0 } },
  'pages/fw/rksb_list_main': { as: 'fw', extras: { poo_type: '' } },
  'pages/fw/cp_list_main': { as: 'fw' },
  'pages/erbiao_luru_form_fyym': { as: 'met' },
  'pages/fyym_yzh/ck_list': { as: 'met' },
  'pages/fyym_yzh/ymdjs_list': { as: 'met' },
  'pages/fyym_yzh/ebck_list': { as: 'met' },
  'pages/sy/common_main(screen)': { as: 'slsy', extras: { title: '平台订单', list_page: 'ptdd_list' } },
  'pages/sy/history_main': { as: 'slsy', extras: { title: '历史记录', data_id: '2024-05-01' } },
  'pages/sy/video': { as: 'slsy', extras: { title: '操作视频' } },
  'pages/qov/cp_ba_list_main1': { extras: { filter_type: 1 } },
  'tzpages/choose-fzzwzj-main': { extras: { instore_guid: '', choosed_fzzwguid: '' } },
  'tzpages/choose-instore-main': { extras: { choosed_ids: '' } },
  'pages/clba_xingcheng_detail': { extras: { stz_guid: 'trip-04' } },
  'pages/clba_xingcheng_audit': { extras: { stz_guid: 'trip-03' } },
  'pages/chose_gljcz_main': { extras: { tjdList: '' } },
  'pages/chose_zdtd_main': { extras: { zdtdList: '' } },
  'pages/chose_jdy_main': { extras: { type: 'monitor1', roleFlag: '', town: '' } },
  'pages/common-main-info': { extras: { title: '操作说明', list_page: HELP } },
  'pages/help_page_main': { extras: { title: '操作说明', list_page: HELP } },
  'pages/sy/agreement_title': { extras: { title: '用户协议' } },
  'pages/choose-farmer': { as: 'met' },
  'pages/townGroup': { as: 'mnt', before: () => storage.set('$renwu_title', '未执行任务') },
  'pages/cp_license_detai': { extras: { data_id: 'farm-01' } },
  'pages/xinyong': { extras: { title: '信用评价', data_id: 'farm-01' } },
  'pages/xinyong_history_main': { extras: { title: '历史记录', cp_guid: 'farm-01' } },
  'pages/sy/common-main(list)': {
    extras: { title: '入库记录', list_page: 'scqy_rk_list', enterId: 'drug-03', type: 1 },
  },
  'pages/yzda_tj_town': { extras: { town: '青河镇', start: '2024-01-01', end: '2099-01-01' } },
  'pages/chose_tb_main': { after: () => call('chose_tb_main', 'updateHeader', { cp_info: { cp_guid: 'farm-01' } }) },
  'pages/chose_tb_preview': { extras: { check_table_id: 'table-long' } },
  'pages/richang_form_detail_dchc': { as: 'gly' },
  'pages/zhijian_form_preview': { extras: work(2, 2) },
  'pages/zhijian_form_detail2': { extras: work(2, 2) },
  'pages/change_state_detail': { extras: work(4, 5) },
}

export const openingOf = (address: string) => (table[address as Own] ?? {}) as Opening<Record<string, unknown>>

interface Opening<Extras> {
  extras?: Extras
  /** Where the first account of the party isn't the one who sees this screen. */
  as?: Account
  /** What the opener leaves in the storage, and what it tells the screen once that stands. */
  before?(): unknown
  after?(): unknown
}

type Own = Exclude<Address, keyof Subjects['plain'] | keyof Subjects['madeUp']>
type NeedsExtras = { [A in Own]: Record<never, never> extends ExtrasOf<A> ? never : A }[Own]
type Owed = Exclude<NeedsExtras, (typeof walkedTo)[number] | FormAddress>
type Openings = { [A in Own]?: Opening<ExtrasOf<A>> } & Record<Owed, { extras: unknown }>
