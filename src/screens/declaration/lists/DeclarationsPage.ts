import { hosting } from '#blocks/page'
import { type PageName, relay } from '#platform'

const LISTS: Record<string, [title: string, list: PageName]> = {
  'pages/jyshenbao_list_main': ['申报查询', 'jy_shenbao_list_sub'],
  'pages/jyshenbao_list_main2': ['申报查询', 'jy_shenbao_list_sub2'],
  'pages/jy_chose_djy_main': ['待出证列表', 'jy_chose_djy_sub'],
}

/** A list of declarations under a title of its own: those of a farm, of an area, or those that await a certificate. */
export default hosting<{ title?: string; data_title?: string; data_id?: string | null }>((given, view) => {
  const [usual, list] = LISTS[view.address] as [string, PageName]
  const { title = usual, ...more } = given
  return { title, ...relay(`pages/${list}`, { extras: more }) }
})
