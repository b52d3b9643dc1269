import { hosting } from '#blocks/page'
import { link, type PageIn } from '#platform'
import type { OfFarm } from '../frame'

export const purchases = hosting<OfFarm>(({ data_id }) => ({
  title: '采购记录',
  ...link('pages/caigou_tab_table', { extras: { data_id } }),
}))

interface TradeList extends Partial<Record<'data_title' | 'data_type' | 'data_id', string | null>> {
  title: string
  list_page: PageIn<'sy/'>
}

/** The title bar over a list of the feed trade. */
export const feedTrade = hosting<TradeList>(({ title, list_page }) => ({ title, address: `sy/${list_page}` }))
