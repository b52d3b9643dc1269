import { Icon } from 'vant'
import { hosting } from '#blocks/page'
import { link } from '#platform'
import { getState } from '#requests'
import type { OfFarm } from '../frame'

/** The immunisations under their title; a farmer can begin a new one from here. */
export default hosting<OfFarm>(({ data_id }, view) => {
  const add = (): void => void view.open('pages/mianyi_form_detail', { extras: { data_id: '' } })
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
