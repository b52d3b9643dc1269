import { Overlay } from 'vant'
import { callIn, defineScreen } from '#platform'

/** The mask for an example that a form lays over itself. Only that form takes it away. */
export default defineScreen(view => () => (
  <Overlay show role="button" aria-label="关闭示例" onClick={() => callIn(view.opener, 'hideQuery')} />
))
