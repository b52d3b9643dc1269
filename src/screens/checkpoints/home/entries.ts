/*
 * Describes as plain data what the home offers: tiles, today's figures and groups of lists. An
 * entry ties an id and a label to an opener, which gives the page to go to, and to counts that
 * name the fields they show. The ids are more than labels: counters.ts matches privileges against
 * the same keys and stores the server's figures under them. A new counted entry therefore needs
 * its key there too, or no figure is fetched for it.
 */
import { awaiting, type Count, count, type Entry, entry, type Opener, self_all1, tile, total } from '#blocks/menu'
import { link, type PageIn, type PageName, relay } from '#platform'

/**
 * Gives back a function, so relay runs when the entry is opened and not while the tables are
 * built. The id is the page name without its prefix: qov/fzzw_list_main opens
 * pages/qov/fzzw_list_main.
 */
const opens =
  (page: PageName, extras: object): Opener =>
  () =>
    relay(`pages/${page}`, { id: page, extras })

/**
 * The empty title makes frames that use title || usual show their own heading.
 */
const untitled = (page: PageName, data_title: string): Opener =>
  opens(page, { title: '', data_title, cp_type_str: '5' })

/** A screen behind a counted cell is headed by its label; the others have a heading of their own. */
const cell = (id: string, label: string, icon: string, page: PageName, unit?: string, counted = count): Entry =>
  unit ? tile(id, label, icon, self_all1(page, id), counted(id, unit)) : tile(id, label, icon, untitled(page, id))

/**
 * These entries share the id today_data, so it is the field, such as today_cdjy_cnt, that tells
 * their numbers apart.
 */
const today = (title: string, page: PageName, data_title: string, field: string): Entry =>
  entry('today_data', title, opens(page, { title, data_title }), count(field, '条', '今日数据'))

/**
 * The id is sent along as data_title, which the fever frames take as menu id. So cdjy_dycj_record
 * opens with one tab for itself and one for cdjy_dycj_tofinish.
 */
const records = (id: string, title: string, page: PageName, ...counts: Count[]): Entry =>
  entry(id, title, opens(page, { title, data_title: id }), ...counts)

/**
 * undefined holds the place of the unit, so that 检测中 lands in the place of the third argument. The
 * form is named without pages/qov/, which is added here.
 */
const inTest = (field: string, form: PageIn<'pages/qov/'>): Count =>
  awaiting(`pages/qov/${form}`, count(field, undefined, '检测中'))

/** What is entered at a slaughterhouse, which is chosen first. */
const atPlant =
  (data_title: string, form: PageIn<'pages/qov/'>): Opener =>
  () => ({ ...link('pages/qov/choose_cp_tuzai', { extras: { data_title } }), hosts: `pages/qov/${form}` })

/**
 * The heading is the label of the entry that was opened, so changing the label in the table
 * changes both.
 */
const dayByDay: Opener = ({ label }) => ({
  ...link('pages/qov/fzzw_everyday_main', { extras: { title: label, data_title: 'everyday_data' } }),
  hosts: 'pages/qov/fzzw_everyday',
})

// biome-ignore format: a table
export const tiles = [
  tile('cp_tuzai_qov', '屠宰场', 'shop-o', self_all1('../tzpages/cp_tuzai_list_main', 'cp_tuzai_qov'), total('cp_tuzai_qov', '家')),
  cell('cp_yangzhi', '养殖场', 'wap-home-o', 'qov/cp_yzc_list_main', '家', total),
  cell('gljcz', '公路检查站点', 'location-o', 'qov/cp_gljc_list_main', '家', total),
  tile('ddd_list', '点对点备案', 'exchange', untitled('qov/cp_ba_list_main', 'ddd_list'), total('ddd_list', '家')),
  cell('cdjy_zzj', '产地症状检查', 'eye-o', 'qov/fzzw_cdjy_zzj_form'),
  cell('cdjy_dycj', '仔猪种猪调运', 'logistics', 'qov/fzzw_cdjy_dycj_form'),
  tile('fzzw_zzj', '屠宰症状检查', 'eye-o', atPlant('fzzw_zzj', 'fzzw_zzj_form')),
  tile('fzzw_choujian', '屠宰批次抽检', 'filter-o', atPlant('fzzw_choujian', 'fzzw_cj_form'), count('fzzw_choujian', '批次', '余')),
  cell('jccj', '监测排查追溯', 'search', 'qov/fzzw_jccj_form'),
  cell('glfy_dai', '公路检疫待检', 'clock-o', 'qov/chose_glfy_dai_main', '批次'),
  cell('glfy', '公路检疫检查', 'guide-o', 'qov/chose_gl_main'),
  cell('glfz_huancun', '公路检疫缓存', 'pending-payment', 'qov/chose_glfy_cache_main', '单'),
  cell('whh', '无害化处理', 'delete-o', 'qov/fzzw_whh_form'),
  tile('fzzw_choujian_tofinish', '检测中', 'underway-o', self_all1('qov/fzzw_list_main', 'fzzw_choujian_tofinish'), awaiting('pages/qov/fzzw_cj_form', count('fzzw_choujian_tofinish', '批次'))),
  cell('fzzw_choujian_tomonth', '本月完成', 'completed-o', 'qov/fzzw_list_main', '批次', total),
  tile('task_new_qov_hidden', '随时检', 'passed', self_all1('cp_list_main', 'task_new_qov_hidden')),
  cell('glfy_rizhi', '工作日志', 'edit', 'qov/chose_gl_main'),
]

/**
 * The road entry passes param_oneday itself, because roadChecks only hands on what it gets. The
 * fever frames behind the other three set it to today on their own. Its two counts come from the
 * same reply as the others' numbers.
 */
export const figures = [
  today('产地检', 'qov/fzzw_list_cdj_main', 'SC', 'today_cdjy_cnt'),
  today('屠宰检', 'qov/fzzw_list_tzj_main', 'ZL', 'today_tuzai_cnt'),
  today('其他检', 'qov/fzzw_list_qtj_main', 'SC', 'today_other_cnt'),
  entry(
    'glfy_today_data',
    '今日数据',
    opens('qov/fzzw_list_glfy_main', { title: '今日公路防疫记录', data_title: 'glfy_record', param_oneday: 'today' }),
    count('today_gljcz_cnt', '个站点', '今日'),
    count('today_glfy_cnt', '批次', '共检查'),
  ),
]

/**
 * The inner arrays are the groups. The fields given to inTest are the keys of IN_TEST in
 * counters.ts, which are asked for whatever the user's privileges are.
 */
export const lists = [
  [
    entry('everyday_data', '历史数据', dayByDay),
    records('jyzhzs', '检疫证号追溯', 'jy_hegezheng_detail'),
    records('glfy_everyday_data', '公路检疫历史记录', 'qov/fzzw_list_glfy_history_main'),
  ],
  [
    records('cdjy_zzj_record', '产地检疫症状检查记录', 'qov/fzzw_list_cdjy_zzj_main'),
    records(
      'cdjy_dycj_record',
      '仔猪种猪调运检测记录',
      'qov/fzzw_list_main',
      inTest('cdjy_dycj_tofinish', 'fzzw_cdjy_dycj_form'),
    ),
    records('fzzw_zzj_record', '屠宰检疫症状检查记录', 'qov/fzzw_list_record_main'),
    records(
      'fzzw_choujian_record',
      '屠宰监督批次抽检记录',
      'qov/fzzw_list_main',
      inTest('fzzw_choujian_tofinish', 'fzzw_cj_form'),
    ),
    records('jccj_record', '监测排查流调追溯记录', 'qov/fzzw_list_main', inTest('jccj_tofinish', 'fzzw_jccj_form')),
    records('glfy_record', '公路检疫监督检查记录', 'qov/fzzw_list_glfy_main'),
    records('whh_record', '猪及产品无害处理记录', 'qov/fzzw_list_whh_main'),
    records('glfy_rizhi_record', '工作日志记录', 'qov/rizhi_list_main'),
  ],
  [
    records('qov_charts', '统计图表', 'qov/fzzw_tongjitubiao_list'),
    records('gljy_charts', '公路检疫统计报表', 'qov/glfy_tongjibaobiao_list'),
    records('gljy_charts2', '公路检疫统计报表', 'qov/gljytjt_list'),
  ],
]
