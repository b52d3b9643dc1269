/*
 * Puts title bars over the pages of the checkpoints. Most exports are hosting screens that turn
 * their extras into a title and the page to show below it, with a usual title where none is given.
 * The checkpoint screen draws its own bar instead, over two hosted tabs that share one gljcz_guid.
 */
import { HostedTabs, hosting, PageBar } from '#blocks/page'
import { type Address, defineScreen, link } from '#platform'
import { appConfig } from '#requests'
import type { RecordsShown } from './recordList'

// Title bars over what checkpoints have.

const HOME = 'pages/index-list-qov'

/** The checkpoints' home for officials, who have it over their own. */
export const home = hosting<{ title?: string | null }>(({ title }) => ({
  title: title || appConfig().appName,
  ...link(HOME, { id: HOME }),
}))

/**
 * A null, absent or empty title leads to the usual heading.
 */
type Titled = { title?: string | null; data_title?: string }

const frame = (address: Address, usual: string) => hosting<Titled>(({ title }) => ({ title: title || usual, address }))

const FILINGS = '点对点备案表'

export const filings = frame('pages/qov/cp_ba_list', FILINGS)
export const workLogs = frame('pages/qov/rizhi_list', '工作日志记录')
export const checksPutAside = frame('pages/qov/chose_glfy_cache_sub', '公路检疫缓存')
export const waitingTransports = frame('pages/qov/chose_glfy_dai_sub', '公路检疫待检')
export const slaughterhouses = frame('pages/qov/cp_tuzai_list', '选择屠宰场')

/**
 * The list gets cp_ba_list as its data_title even if the caller sent another.
 */
export const filingPicker = hosting<Titled & { filter_type: string | number }>(({ title, filter_type }) => ({
  title: title || FILINGS,
  ...link('pages/qov/cp_ba_list', { extras: { data_title: 'cp_ba_list', filter_type } }),
}))

/**
 * Puts data_title alone into the link; a further extra that the list should get has to be named
 * here.
 */
export const checkpoints = hosting<Titled>(({ title, data_title }) => ({
  title: title || '公路检查站点',
  ...link('pages/qov/cp_gljc_list', { extras: { data_title } }),
}))

/** A checkpoint, and beside it the checks that were made there. */
export const checkpoint = defineScreen<{ data_title?: string; gljcz_guid?: string }>(view => {
  const { data_title, gljcz_guid } = view.extras
  // Built once during setup, so each render hands HostedTabs the same tabs. Both pages get the
  // guid, the list of checks data_title as well.
  const tabs = [
    { title: '站点信息', ...link('pages/qov/cp_gljc_detail', { extras: { gljcz_guid } }) },
    { title: '检查记录', ...link('pages/qov/fzzw_list_glfy', { extras: { data_title, gljcz_guid } }) },
  ]
  return () => [<PageBar title="公路检查站点" />, <HostedTabs tabs={tabs} />]
})

/**
 * Unlike the fallbacks above, ?? keeps an empty title empty, so this page has no usual heading.
 */
export const roadChecks = hosting<RecordsShown>(extras => ({
  title: extras.title ?? '',
  ...link('pages/qov/fzzw_list_glfy', { extras }),
}))
