import { Icon } from 'vant'
import { hosting } from '#blocks/page'
import { link, type PageIn } from '#platform'
import { getState } from '#requests'
import type { OfFarm } from './frame'

/** The immunisations under their title; a farmer can begin a new one from here. */
export const immunisations = hosting<OfFarm>(({ data_id }, view) => {
  const add = (): void => void view.open('pages/mianyi_form_detail', { extras: { data_id: '' }, reuse: true })
  return {
    title: '免疫记录',
    ...link('pages/mianyi_tab_table', { extras: { data_id } }),
    buttons: () =>
      getState().userType === 'MET' && (
        <button type="button" aria-label="新增免疫" onClick={add}>
          <Icon name="plus" size={22} />
        </button>
      ),
  }
})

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
