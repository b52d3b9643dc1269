import { hosting, pageAt } from '#blocks/page'
import { relay } from '#platform'

export const container = hosting<{ title: string; list_page: string; data_title?: string }>(
  ({ title, list_page, data_title }) => ({
    ...relay('missing', { id: list_page, extras: { data_title } }),
    title,
    address: pageAt(`pages/fw/${list_page}`),
  }),
)

export const awaitingEvidence = hosting(() => ({ title: '待取证', address: 'pages/fw/fwbs_dqz_list_sub' }))
