import type { MenuPage, MoreForList, Opener } from '#blocks/menu'
import * as opening from '#blocks/menu'
import { link, type PageName } from '#platform'
import { getState, isTraced } from '#requests'

// The screens behind these entries are also told the kind of record, and that a farm keeps it.
export const common_main = (list_page: PageName, data_title: string, more?: MoreForList): Opener =>
  opening.common_main(list_page, data_title, { data_cat: data_title, type: 'YZH', ...more })

export const self_all = (page: MenuPage, data_cat: string | null = null, title?: string): Opener =>
  opening.self_all(page, data_cat, { extras: { data_cat, state: '0' }, data_cat, ...(title && { title }) })

export const h5 =
  (list_page: MenuPage, data_title: string, title?: string): Opener =>
  ({ label, view }) => {
    const record = { title: title ?? label, list_page, data_title, data_id: null, data_cat: data_title, type: 'YZH' }
    return opening.h5(list_page, record)({ label, view })
  }

export const framework_window = (page: MenuPage, data_cat: string): Opener =>
  opening.screen(page, { menuCode: 'yyck_yzh', data_cat, data_title: 'C104', type: 'YZH' })

/** The use of vet drugs, in the system that the farm works with. */
const drugUse = (data_cat: string) => ({ data_id: null, data_cat, type: 'YZH', menuCode: 'sylr_yzh' })

export const sylr: Opener = ({ label, view }) => {
  const list_page = isTraced(getState()) ? 'sy/sylr_new_yzh' : 'sygl_form'
  const extras = { title: label, list_page, data_title: 'C107', ...drugUse('sy_add') }
  return opening.h5(list_page, extras)({ label, view })
}

export const sylr_list: Opener = tapped =>
  opening.common_main(
    isTraced(getState()) ? 'sy/xiaoshou_detail_yzh' : 'shouyao_tab_table',
    'C107',
    drugUse('sy_grid'),
  )(tapped)

export const purchases: Opener = ({ label }) =>
  link('sy/common-main', {
    extras: { title: label, list_page: 'ghqr_sllist_yzh', data_title: null, data_type: null, data_id: null },
  })
