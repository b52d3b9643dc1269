import { hosting, TextButton } from '#blocks/page'
import { link, type PageIn, relay, storage } from '#platform'
import { getState } from '#requests'

// Title bars over the lists of vet-drug businesses.

type Given<Name extends string> = Partial<Record<Name, string | null>>

interface ForList extends Given<'data_title' | 'data_type' | 'liId' | 'type'> {
  title: string
  list_page: PageIn<'pages/sy/'>
}

export const anyList = hosting<ForList>(({ title, list_page, ...extras }) => ({
  title,
  ...relay(`pages/sy/${list_page}`, { extras }),
}))

export const history = hosting<{ title: string; data_id: string }>(({ title, data_id }) => ({
  title,
  ...link('pages/sy/history_list', { extras: { day: data_id } }),
}))

export const immunisations = hosting<Given<'data_id'>>(({ data_id }) => ({
  title: '免疫记录',
  ...link('pages/sy/mianyi_tab_table', { extras: { data_id, cp_guid: getState().cp_guid } }),
}))

export const pets = hosting((_, view) => ({
  title: '宠物免疫',
  address: 'pages/sy/pet_tab_table',
  buttons: () => (
    <TextButton onClick={() => void view.open('pages/sy/pet_form_detail', { extras: { data_cat: null } })}>
      添加
    </TextButton>
  ),
}))

export const customers = hosting<Given<'menuCode' | 'data_title'>>(({ menuCode, data_title }) => {
  storage.set('$gys_indexPage', '1')
  return { title: '客户', ...link('pages/sy/sycg_kehu_list', { extras: { menuCode, bType: data_title ?? '' } }) }
})
