import { Container } from '../../../blocks/Container'
import { defineScreen, type Extras } from '../../../platform'

/** Declarations under a title of their own: those of a farm, or for officials those of their area. */
export default defineScreen<{ title?: string } & Extras>(view => {
  const list = view.address === 'pages/jyshenbao_list_main2' ? 'jy_shenbao_list_sub2' : 'jy_shenbao_list_sub'
  const { title = '申报查询', ...more } = view.extras
  return () => <Container title={title} address={`pages/${list}`} extras={more} />
})
