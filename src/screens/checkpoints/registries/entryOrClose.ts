import { alert, type View } from '#platform'
import { LOGGED_OUT_SHORT, loadOrClose, type Policy } from '#requests'

/** How a page asks for the one filing, checkpoint or work log that it is about. */
export const entryOrClose = (view: Pick<View, 'close'>): Policy =>
  loadOrClose(view, { offline: () => alert('网络无连接'), relogin: LOGGED_OUT_SHORT })
