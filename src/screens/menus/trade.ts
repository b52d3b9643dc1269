import { newestFor } from '../../blocks/menu/counters'
import type { OpenMenu } from '../../blocks/menu/menu'
import { GetTradeUnreadNum } from '../../requests/app'
import { never, toastFailed } from '../../requests/ask'
import { asText } from '../../requests/session'

/** Without a login this answers nothing, which shows nothing; whatever needs the login will say so. */
export async function countTrade(menu: OpenMenu): Promise<void> {
  const wanted = newestFor(menu, 'unread_trade')
  const unread = await menu.ask(GetTradeUnreadNum, [], { wanted, lost: never, failed: toastFailed })
  if (unread !== undefined) menu.counts.unread_trade = asText(unread)
}
