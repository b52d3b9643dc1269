import { awaiting, count, type Entry, entry, type Opener, tile, total } from '#blocks/menu'
import { link, type PageIn } from '#platform'
import { getState } from '#requests'
import { countsStock, samplesLeft, shipped, toCollect, toDeclare } from './figures'
import { contained, direct, framed } from './openers'
import { reports } from './reports'

const sheets = (field: string) => count(field, '单')
const batches = (field: string) => count(field, '批次')

/** A plant inspects its own meat; others read what it has found. */
const inspectMeat: Opener = tapped =>
  getState().cp_guid
    ? link('tzpages/rppzjc_form', { reuse: true })
    : direct('tzpages/rppzjc_list_main', 'roupin_list')(tapped)

// biome-ignore format: a table, an entry on each line
export const tiles: Entry[] = [
  tile('cp_tuzai', '屠宰场', 'shop-o', direct('tzpages/cp_tuzai_list_main', 'cp_tuzai', '屠宰场清单'), total('cp_tuzai_cnt', '家')),
  tile('jinchang_dai', '待进厂', 'logistics', direct('tzpages/daijinchang_list_main', 'jinchang_dai'), batches('jinchang_dai')),
  tile('fzzw_zijian', '非瘟自检', 'filter-o', direct('pages/qov/fzzw_form', 'fzzw_zijian')),
  tile('fzzw_zijian_toaudit', '自检待审', 'todo-list-o', direct('pages/qov/fzzw_list_zj_main', 'fzzw_zijian_toaudit'), batches('fzzw_zijian_toaudit')),
  tile('tz_fzzw_choujian', '非瘟抽检', 'aim', direct('pages/qov/fzzw_cj_form', 'fzzw_choujian'), samplesLeft),
  tile('jinchang_do', '进厂登记', 'edit', direct('tzpages/jinchang_form', 'jinchang_dj', '生猪进厂登记')),
  tile('jinchang_confirm', '进厂待审', 'todo-list-o', contained('jingchang_list_sub', 'jingchang_qr', '生猪进厂待审'), sheets('jinchang_confirm')),
  tile('jinchang_tuihui', '进厂退回', 'revoke', contained('jingchang_list_sub', 'jinchang_tuihui', '生猪进厂退回'), sheets('jinchang_tuihui')),
  tile('weijingwu_do', '瘦肉精检测', 'search', contained('jingchang_list_sub', 'dai_souroujing', '待瘦肉精检测'), awaiting('tzpages/srjzj_form', sheets('weijingwu_do'))),
  tile('jizai_apply', '急宰申请', 'warning-o', direct('tzpages/jzsq_list_main', 'jizai_apply'), sheets('jizai_do')),
  tile('jizai_daishen', '急宰待审', 'todo-list-o', contained('jzsq_list_sub', 'jizai_daishen'), sheets('jizai_daishen')),
  tile('zaiqian_apply', '检疫申报', 'shield-o', direct('tzpages/zqsq_form', 'zaiqian_apply'), toDeclare),
  tile('zaiqian_daijian', '申报受理', 'sign', contained('zqjc_list_sub', 'zaiqian_daijian'), sheets('zaiqian_daijian')),
  tile('tbjy_do', '同步检疫', 'eye-o', contained('tbjy_dailist_sub', 'tbjy_do', '待同步检疫'), sheets('tbjy_do')),
  tile('roupin_do', '肉品检验', 'passed', inspectMeat, sheets('roupin_do')),
  tile('chuchang_do', '出厂登记', 'send-gift-o', contained('rppzjc_list_sub', 'chuchang_do', '待出厂登记'), awaiting('tzpages/cpccdj_form', sheets('chuchang_do'))),
  tile('chuchang_quality_do', '肉品票登记', 'coupon-o', contained('cpccdj_list_sub', 'chuchang_quality_do'), sheets('chuchang_quality_do_cnt')),
  tile('stock_chuchang', '冷冻肉出厂', 'bag-o', direct('tzpages/cpccdj_form', 'stock_chuchang', '冷冻肉出厂登记'), count('stock_chuchang', '公斤')),
  tile('disposal_do', '无害化申请', 'delete-o', direct('tzpages/whhcl_list_main', 'disposal_do'), sheets('disposal_do')),
  tile('disposal_daishen', '无害化待审', 'todo-list-o', contained('whhcl_list_sub', 'disposal_daishen'), sheets('disposal_daishen')),
  tile('disposal_selfdo', '无害化收集', 'cart-o', direct('tzpages/whhcl_selfdo_form', 'disposal_selfdo'), toCollect),
  tile('tz_xiaodu', '消毒', 'brush-o', direct('tzpages/xiaodu_form', 'xiaodu')),
  tile('tz_xiaodu_toaudit', '消毒待审', 'todo-list-o', direct('tzpages/xiaodu_list_main', 'xiaodu_toaudit'), awaiting('missing', sheets('xiaodu_toaudit'))),
  tile('xunlan', '巡栏', 'guide-o', direct('tzpages/xunlan_plan', 'xunlan'), count('xunlan_plan', '次')),
  tile('ddd_sq', '备案申请', 'add-o', direct('tzpages/form_dddba', 'ddd_sq')),
  tile('ddd_sqdcs', '备案待初审', 'records-o', direct('tzpages/cp_basq_list_main1', 'ddd_sqdcs'), sheets('ddd_sqdcs')),
  tile('ddd_sqdzs', '备案待终审', 'completed-o', direct('tzpages/cp_basq_list_main1', 'ddd_sqdzs'), sheets('ddd_sqdzs')),
]

const stock = entry(
  'tz_today_data2',
  '今日数据',
  direct('tzpages/realcunlan_form', 'today_jzc', '今日进厂、屠宰，当前存栏'),
  count('today_jzc_num1', '头', '进厂'),
  count('today_jzc_num2', '头', '屠宰'),
  count('today_jzc_num3', '头', '存栏'),
)

// biome-ignore format: a table, an entry on each line
export const figures: Entry[] = [
  entry('tz_today_data', '今日进厂', contained('jingchang_list_sub', 'today'), sheets('today_jinchang_cnt'), count('today_jinchang', '头')),
  entry('tz_today_data', '今日出厂', contained('cpccdj_list_sub', 'today'), sheets('today_chuchang_cnt'), shipped),
  { ...stock, icon: 'edit', shown: countsStock },
  { ...stock, opens: undefined, shown: session => !countsStock(session) },
]

const testing = (field: string, form: PageIn<'pages/qov/'>) => awaiting(`pages/qov/${form}`, count(field, '', '检测中'))

// biome-ignore format: a table, an entry on each line
export const lists: Entry[][] = [
  [
    entry('fzzw_zijian_record', '非洲猪瘟自检记录', direct('pages/qov/fzzw_list_main', 'fzzw_zijian_record'), testing('fzzw_zijian_tofinish', 'fzzw_form'), count('fzzw_zijian_toaudit', '', '待审核')),
    entry('tz_fzzw_choujian_record', '非洲猪瘟抽检记录', direct('pages/qov/fzzw_list_main', 'fzzw_choujian_record'), testing('fzzw_choujian_tofinish', 'fzzw_cj_form')),
    entry('jinchang_list', '进厂登记记录', direct('tzpages/jingchang_list_main', 'jinchang_list')),
    entry('weijingwu_list', '瘦肉精检测记录', direct('tzpages/srjzj_list_main', 'weijingwu_list')),
    entry('jizai_list', '急宰申请列表', direct('tzpages/jzsq_list_main', 'jizai_list')),
    entry('zaiqian_list', '检疫申报记录', direct('tzpages/zqjc_list_main', 'zaiqian_list')),
    entry('tbjy_list', '同步检疫记录', direct('tzpages/tbjy_list_main', 'tbjy_list')),
    entry('roupin_list', '屠宰肉品检验记录', direct('tzpages/rppzjc_list_main', 'roupin_list')),
    entry('chuchang_list', '出厂登记记录', direct('tzpages/cpccdjgroup_list_main', 'chuchang_list')),
    entry('chuchang_quality_list', '出厂肉品票记录', contained('cpccrppdj_list_sub', 'chuchang_quality_list')),
    entry('disposal_list', '无害化处理记录', direct('tzpages/whhcl_list_main', 'disposal_list')),
    entry('disposal_selfdo_list', '无害化收集记录', contained('whhcl_selfdo_list_sub', 'disposal_selfdo_list')),
    entry('tz_xiaodu_list', '消毒记录', direct('tzpages/xiaodu_list_main', 'xiaodu_list')),
    entry('xunlan_list', '巡栏记录', direct('tzpages/xunlan_list_main', 'xunlan_list')),
    entry('ddd_sqlist', '点对点备案管理', direct('tzpages/cp_basq_list_main', 'ddd_list')),
    entry('ddd_bb', '点对点备案报表', direct('tzpages/cp_babb_list_main', 'ddd_list')),
  ],
  [
    entry('tz_everyday_total', '历史统计', framed('tzpages/history_list_main', 'tzpages/history_list_sub', 'everyday_total')),
    entry('tz_everyday_total2', '存栏记录', direct('tzpages/realcunlan_vistel', 'everyday_total')),
    entry('tz_charts', '统计报表', framed('tzpages/table_vistel', reports, 'charts')),
  ],
]
