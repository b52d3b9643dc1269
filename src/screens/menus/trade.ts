import { newestFor, type OpenMenu } from '#blocks/menu'
import { app, aside, asText, never } from '#requests'

/** Without a login this answers nothing, which shows nothing; whatever needs the login will say so. */
export async function countTrade(menu: OpenMenu): Promise<void> {
  const wanted = newestFor(menu, 'unread_trade')
  const unread = await menu.ask(app.GetTradeUnreadNum, [], { ...aside, wanted, lost: never })
  if (unread !== undefined) menu.counts.unread_trade = asText(unread)
}
