import { offerRemoval, type RecordForm } from '#blocks/form'
import { alert, type View, wait } from '#platform'
import { type Ask, type app, askedQuietly, getState, lostByStatus } from '#requests'
import { checkTimeOf } from '../daily/inspection'
import { pairOf } from './signers'
import { isOpen, type TaskTableInfo } from './workItem'

/**
 * Whether a check takes the place of none: if one has been sent for the same work item, the user reads whose it is. His own,
 * of which perhaps only the reply was lost, can go then.
 */
export async function isStillOpen(
  ask: Ask,
  view: View,
  work: TaskTableInfo,
  form: Pick<RecordForm<never>, 'draft' | 'after'>,
  find: (ask: Ask) => Promise<app.CheckHeader | undefined>,
): Promise<boolean> {
  // Where nobody has sent one, there may be no reply at all. A lost login shows when the check is sent.
  const asking: Ask = (operation, args, policy) => askedQuietly(ask)(operation, args, { ...policy, lost: lostByStatus })
  const done = isOpen(work) ? await find(asking).finally(wait('')) : undefined
  // Some servers answer for each, but only one that was sent has its day.
  if (!done?.check_date) return true
  // Of some checks only the day is known.
  const time = checkTimeOf(done).replace(' 00:00:00', '')
  const [inspector] = pairOf(done.check_usernames)
  if (inspector !== getState().username || !form.draft.waits()) {
    await alert(`该项检查已由${done.check_usernames || '他人'}于${time}提交，本次未提交！`)
    return false
  }
  await alert(`该项检查已于${time}提交成功，无需再次提交！`)
  await offerRemoval(view, form)
  return false
}
