import { isThere } from '#blocks/record'
import { alert, wait } from '#platform'
import { type Ask, type app, askedQuietly, lostByStatus } from '#requests'
import { checkTimeOf } from '../daily/inspection'
import { isOpen, type TaskTableInfo } from './workItem'

/** Whether a check takes the place of none: if a colleague has sent one for the same work item, the user reads whose it is. */
export async function isStillOpen(
  ask: Ask,
  work: TaskTableInfo,
  find: (ask: Ask) => Promise<app.CheckHeader | undefined>,
): Promise<boolean> {
  // Where nobody has sent one, there may be no reply at all. A lost login shows when the check is sent.
  const asking: Ask = (operation, args, policy) => askedQuietly(ask)(operation, args, { ...policy, lost: lostByStatus })
  const done = isOpen(work) ? await find(asking).finally(wait('')) : undefined
  if (!isThere(done)) return true
  // Of some checks only the day is known.
  const time = checkTimeOf(done).replace(' 00:00:00', '')
  await alert(`该项检查已由${done.check_usernames || '他人'}于${time}提交，本次未提交！`)
  return false
}
