import { Container } from '../../../blocks/Container'
import { defineScreen } from '../../../platform'

/** What users of the area offer and look for, and the way to say so oneself. */
export default defineScreen(view => {
  const write = () => (
    <button type="button" onClick={() => view.open('pages/yzzx_gqxx_form')}>
      发布
    </button>
  )
  return () => <Container title="供求信息" address="pages/yzzx_gqxx_list_sub" v-slots={{ right: write }} />
})
