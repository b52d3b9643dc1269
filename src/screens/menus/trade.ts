import type { OpenMenu } from '../../blocks/menu/menu'
import { GetTradeUnreadNum } from '../../requests/app'
import { never, toastFailed } from '../../requests/ask'
import { asText } from '../../requests/session'

/** Without a login this answers nothing, which shows nothing; whatever needs the login will say so. */
export async function countTrade({ ask, counts }: OpenMenu): Promise<void> {
  const unread = await ask(GetTradeUnreadNum, [], { lost: never, failed: toastFailed })
  if (unread !== undefined) counts.unread_trade = asText(unread)
}
