import { hosting } from '#blocks/page'
import { link } from '#platform'
import type { RecordsShown } from '../recordList'

type Titled = { title?: string | null; data_title?: string }

const FILINGS = '点对点备案表'

export const filings = hosting<Titled>(({ title }) => ({ title: title || FILINGS, address: 'pages/qov/cp_ba_list' }))

export const filingPicker = hosting<Titled & { filter_type: string | number }>(({ title, filter_type }) => ({
  title: title || FILINGS,
  ...link('pages/qov/cp_ba_list', { extras: { data_title: 'cp_ba_list', filter_type } }),
}))

export const checkpoints = hosting<Titled>(({ title, data_title }) => ({
  title: title || '公路检查站点',
  ...link('pages/qov/cp_gljc_list', { extras: { data_title } }),
}))

export const roadChecks = hosting<RecordsShown>(extras => ({
  title: extras.title ?? '',
  ...link('pages/qov/fzzw_list_glfy', { extras }),
}))

export const workLogs = hosting<Titled>(({ title }) => ({
  title: title || '工作日志记录',
  address: 'pages/qov/rizhi_list',
}))
