import { alert } from '../platform'
import { GetUserTipsList } from '../requests/app'
import { type Ask, alertFailed, alertOffline, never } from '../requests/ask'

/** Shows what the server wants the user to know, one text after the other. */
export async function showTips(ask: Ask): Promise<void> {
  const tips = await ask(GetUserTipsList, [], { offline: alertOffline, failed: alertFailed, lost: never })
  for (const { tip_content } of tips ?? []) await alert(tip_content, { title: '' })
}
