import { hosting, TextButton } from '#blocks/page'
import { link, type PageIn, type PageName, relay } from '#platform'
import type { Code } from '#requests'

// Title bars over the lists of the registry.

/** Inspections, violations or stock of one counterpart. */
export const records = hosting<{ title: string; target: PageName; data_id: string }>(({ title, target, data_id }) => ({
  title,
  ...relay(`pages/${target}`, { id: target, extras: { data_id } }),
}))

interface Stock {
  title: string
  list_page: PageIn<'pages/sy/'>
  enterId: string
  type: Code
}

/** What a vet-drug business has taken in or given out. */
export const stock = hosting<Stock>(({ title, list_page, enterId, type }) => ({
  title,
  ...relay(`pages/sy/${list_page}`, { extras: { enterId, type } }),
}))

export const ratings = hosting<{ title: string; cp_guid: string }>(({ title, cp_guid }) => ({
  title,
  ...link('pages/xinyong_history_listsub', { extras: { cp_guid } }),
}))

export const brokers = hosting((_, view) => ({
  title: '经纪人管理',
  address: 'pages/clba_jjr_list_sub',
  buttons: () => (
    <TextButton onClick={() => void view.open('pages/cp_luru_form_jjr', { reuse: true })}>新增</TextButton>
  ),
}))
