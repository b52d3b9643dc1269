import { expect, test, vi } from 'vitest'
import { page } from 'vitest/browser'
import { addRoutes, defineScreen, type Extras } from '#platform'
import { logIn, startClient } from '#tests/client'
import { findView, openView } from '#tests/unchecked'

interface Opened {
  address: string
  id: string
  extras?: Extras
  /** What the screen is told once it stands. */
  header?: Extras
}

const heard = vi.fn()
const listener = defineScreen(view => {
  view.functions({ updateHeader: heard })
  return () => null
})

const farm = { data_id: 'farm-01', start: 'click', source: 'index-list-home', cp_type_id: '', czid: '' }
const list = (title: string, list_page: string, data_title: unknown, data_id: unknown = null): Opened => ({
  address: 'pages/common-main',
  id: 'common-main',
  extras: { title, list_page, data_title, data_id },
})

const entries: [account: string, menu: string, label: string, opened: Opened][] = [
  ['mnt', 'index-list-home', '动物检疫', list('动物检疫', 'index-menu-jygl', null)],
  [
    'met',
    'index-list-home',
    '采购管理',
    { address: 'pages/caigou_navs', id: 'caigou_navs', extras: { data_title: 'purchase_mng' } },
  ],
  [
    'met',
    'index-list-home',
    '我的养殖场',
    {
      address: 'pages/cp_detail_info',
      id: 'cp_detail_info',
      extras: { title: '我的养殖场', ...farm },
      header: { title: '我的养殖场', data_title: null, data_risk: null, data_cat: null },
    },
  ],
  [
    'mnt',
    'index-menu-contact',
    '管理人员信息',
    {
      address: 'pages/common-main(filter)',
      id: 'common-main(filter)',
      extras: {
        title: '管理人员信息',
        list_page: 'glryxx_list_main',
        data_title: null,
        filter: 'list_filter(glryxx)1',
        data_town: '',
      },
    },
  ],
  ['mnt', 'index-menu-info', '检疫不通过查询', list('检疫不通过查询', 'jy_shenbao_list_sub2', 'tuihui', '')],
  [
    'mnt',
    'index-menu-info',
    '消息公告',
    {
      address: 'pages/push_list_main',
      id: 'push_list_main',
      header: { title: null, data_title: null, data_risk: null },
    },
  ],
  [
    'mnt',
    'index-menu-info',
    '兽药库存查询',
    {
      address: 'pages/sy/common_main(screen)',
      id: 'common_main(screen)',
      extras: {
        title: '兽药库存查询',
        list_page: 'jgdx_list',
        data_title: 'DX',
        liId: 'kccx_Q',
        data_type: null,
        type: 'DX',
      },
    },
  ],
  ['mnt', 'index-menu-jygl', '待受理', list('待受理列表', 'jy_shenbao_list_sub2', 'to_shouli', '3')],
  [
    'mnt',
    'index-menu-jygl',
    '待出证',
    {
      address: 'pages/jy_chose_djy_main',
      id: 'jy_chose_djy_main',
      header: { title: '待出证列表', data_title: 'to_chuzheng', data_risk: null },
    },
  ],
  [
    'mnt',
    'index-menu-jygl',
    '今日检疫',
    {
      address: 'pages/jy_today_main',
      id: 'jy_today_main',
      extras: { title: '今日检疫', data_title: 'today', cp_type_str: '5' },
    },
  ],
  [
    'met',
    'index-menu-jygl',
    '申报查询',
    {
      address: 'pages/jyshenbao_list_main',
      id: 'jyshenbao_list_main',
      extras: { data_title: 'met_shenbao_list', data_id: 'farm-01' },
    },
  ],
  ['mnt', 'index-menu-jdjc', '乡镇任务执行情况', list('青河县乡镇任务执行情况', 'renwu_report_town_table', 'schedule')],
  ['mnt', 'index-menu-tongji', '乡镇任务执行情况', list('乡镇任务执行情况', 'renwu_report_town_table', 'schedule')],
  [
    'mnt',
    'index-menu-tongji',
    '屠宰管理历史统计',
    {
      address: 'tzpages/history_list_main',
      id: 'history_list_main',
      header: { title: '历史统计', data_title: 'everyday_total', data_risk: null },
    },
  ],
  [
    'mnt',
    'index-menu-tongji',
    '兽药统计图表',
    { address: 'pages/sy/plotra', id: 'plotra', extras: { data_title: null } },
  ],
  [
    'met',
    'index-menu-yzda',
    '生产录入',
    {
      address: 'pages/scjllr_form',
      id: 'scjllr_form',
      extras: {
        title: '生产录入',
        list_page: 'scjllr_form',
        data_title: 'met_product',
        data_id: null,
        data_cat: 'met_product',
        type: 'YZH',
      },
    },
  ],
  [
    'met',
    'index-menu-yzda',
    '消毒录入',
    {
      address: 'pages/xdlr_form',
      id: 'xdlr_form',
      extras: { menuCode: 'yyck_yzh', data_cat: 'xiaodu_form', data_title: 'C104', type: 'YZH' },
    },
  ],
  [
    'met',
    'index-menu-yzda',
    '保险报案列表',
    {
      ...list('保险报案列表', 'yzda_bxba_list_sub', ''),
      extras: {
        title: '保险报案列表',
        list_page: 'yzda_bxba_list_sub',
        data_title: '',
        data_id: null,
        data_cat: '',
        type: 'YZH',
      },
    },
  ],
]

async function tapEntry(menu: string, label: string, { address, id }: Pick<Opened, 'address' | 'id'>) {
  heard.mockClear()
  addRoutes({ [address]: async () => ({ default: listener }) })
  await startClient()
  await openView(`pages/${menu}`)
  await page.getByRole('button', { name: label }).click()
  return vi.waitUntil(() => findView(id))
}

test.for(entries)('%s in %s: %s', async ([account, menu, label, { header, ...opened }]) => {
  await logIn(account)
  const view = await tapEntry(menu, label, opened)
  expect(view).toMatchObject({ ...opened, extras: opened.extras ?? {} })
  if (header) await vi.waitFor(() => expect(heard).toHaveBeenCalledExactlyOnceWith(header))
  else expect(heard).not.toHaveBeenCalled()
})
