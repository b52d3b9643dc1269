import { alert } from '#platform'
import { type Ask, alertFailed, alertOffline, app, never } from '#requests'

/** Shows what the server wants the user to know, one text after the other. */
export async function showTips(ask: Ask): Promise<void> {
  const tips = await ask(app.GetUserTipsList, [], { offline: alertOffline, failed: alertFailed, lost: never })
  for (const { tip_content } of tips ?? []) await alert(tip_content, { title: '' })
}
