import { Container } from '#blocks/page'
import { defineScreen, type Extras } from '#platform'

const LISTS: Record<string, [title: string, list: string]> = {
  'pages/jyshenbao_list_main': ['申报查询', 'jy_shenbao_list_sub'],
  'pages/jyshenbao_list_main2': ['申报查询', 'jy_shenbao_list_sub2'],
  'pages/jy_chose_djy_main': ['待出证列表', 'jy_chose_djy_sub'],
}

/** A list of declarations under a title of its own: those of a farm, of an area, or those that await a certificate. */
export default defineScreen<{ title?: string } & Extras>(view => {
  const [usual, list] = LISTS[view.address] as [string, string]
  const { title = usual, ...more } = view.extras
  return () => <Container title={title} address={`pages/${list}`} extras={more} />
})
