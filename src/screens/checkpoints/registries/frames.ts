import { hosting } from '#blocks/page'
import { link } from '#platform'

type Titled = { title?: string | null; data_title?: string }

const FILINGS = '点对点备案表'

export const filings = hosting<Titled>(({ title }) => ({ title: title || FILINGS, address: 'pages/qov/cp_ba_list' }))

export const filingPicker = hosting<Titled & { filter_type: string | number }>(({ title, filter_type }) => ({
  title: title || FILINGS,
  ...link('pages/qov/cp_ba_list', { extras: { data_title: 'cp_ba_list', filter_type } }),
}))
