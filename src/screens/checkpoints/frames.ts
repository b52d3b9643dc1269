/*
 * Puts title bars over list pages: each export is a hosting screen that turns its extras into a
 * title and the page to show below it.
 */
import { hosting } from '#blocks/page'
import { type Address, link } from '#platform'
import type { RecordsShown } from './recordList'

// Title bars over the lists of the checkpoints.

type Titled = { title?: string | null; data_title?: string }

/**
 * Because of ||, an empty title falls back to the usual one too, which matters as the home opens
 * many pages with title ''.
 */
const frame = (address: Address, usual: string) => hosting<Titled>(({ title }) => ({ title: title || usual, address }))

const FILINGS = '点对点备案表'

export const filings = frame('pages/qov/cp_ba_list', FILINGS)
export const workLogs = frame('pages/qov/rizhi_list', '工作日志记录')
export const checksPutAside = frame('pages/qov/chose_glfy_cache_sub', '公路检疫缓存')
export const waitingTransports = frame('pages/qov/chose_glfy_dai_sub', '公路检疫待检')
export const slaughterhouses = frame('pages/qov/cp_tuzai_list', '选择屠宰场')

/**
 * data_title is fixed here whatever the caller sends, while filter_type is the caller's to give.
 */
export const filingPicker = hosting<Titled & { filter_type: string | number }>(({ title, filter_type }) => ({
  title: title || FILINGS,
  ...link('pages/qov/cp_ba_list', { extras: { data_title: 'cp_ba_list', filter_type } }),
}))

export const checkpoints = hosting<Titled>(({ title, data_title }) => ({
  title: title || '公路检查站点',
  ...link('pages/qov/cp_gljc_list', { extras: { data_title } }),
}))

/**
 * Hands all extras on to the list, so a param_oneday from the home gets there too.
 */
export const roadChecks = hosting<RecordsShown>(extras => ({
  title: extras.title ?? '',
  ...link('pages/qov/fzzw_list_glfy', { extras }),
}))
