import { isThere, type StoredRecord } from '#blocks/record'
import { alert, wait } from '#platform'
import { type Ask, app, type Envelope, fillIn, getState, lostByStatus, quietly, unanswered } from '#requests'
import { findArrived, settle } from './arrived'
import { isSame, merged, put } from './merging'
import { type Fields, fieldsOnScreen, newsSince, tell } from './onScreen'

type Stored = StoredRecord<unknown>

/**
 * Asks once more for a stored record before something is sent that rests on it, and answers whether that can go out: not when
 * the record is gone, and not before the user has seen what others have corrected meanwhile, which `take` shows him. Without
 * an answer it can.
 */
export async function mayBeSent(
  ask: Ask,
  stored: Stored,
  take: (stored: Stored, now: unknown) => Promise<boolean>,
): Promise<boolean> {
  let refusal: Partial<Envelope> | null | undefined
  const refused = (reply: unknown): unknown => (refusal = reply as Envelope)
  const asking: Ask = (operation, args, policy) => {
    const { lost = lostByStatus } = policy ?? {}
    // The server answers null for a record that is gone, and for a lost login: the user's own record tells which.
    const isLost: typeof lost = reply => {
      if (reply === null) refusal = null
      return reply !== null && lost(reply)
    }
    return ask(operation, args, { ...policy, ...quietly, wait: undefined, refused, lost: isLost })
  }
  const stopWaiting = wait('')
  const now = await stored.fetch(asking).catch(() => undefined)
  const isUnknown = refusal === null && !(await ask(app.GetUserInfo, [], quietly))
  stopWaiting()
  // A lost login has been told.
  if (!getState().token) return false
  if (isUnknown || (refusal === undefined && !now)) return true
  if (refusal === undefined && isThere(now)) return take(stored, now)
  await alert(refusal?.msg || '记录不存在或已删除')
  return false
}

/** What others have corrected comes into the fields that the user has left alone. Answers whether there was nothing. */
export async function takeCorrections(stored: Stored, now: unknown): Promise<boolean> {
  const { edited } = stored
  if (!edited) return true
  const { fields, before } = edited
  const [own, sent] = [copyOf(fields), JSON.parse(edited.sent ?? before)]
  let taken: unknown
  await fillIn(() => {
    // The record stays as it is stored, whatever becomes of the fields.
    stored.take?.(copyOf(now))
    stored.record = now
    edited.before = JSON.stringify(fields)
    taken = copyOf(fields)
    put(fields, copyOf(own))
  })
  if (edited.sent) {
    const arrived = await findArrived(own, taken).finally(wait(''))
    for (const record of [own, sent]) settle(record, arrived)
    await fillIn(() => put(fields, copyOf(own)))
  }
  const shown = fieldsOnScreen()
  const [next, others] = (['own', 'now'] as const).map(wins =>
    merged(sent, own, merged(JSON.parse(before), sent, taken, wins), wins),
  )
  await fillIn(() => put(fields, copyOf(next)))
  if (isSame(own, others)) return true
  // Where nobody else has answered what the user has, all is on the screen.
  const theirs = isSame(next, others) ? undefined : await shownWith(fields, others)
  const news = newsSince(shown, fieldsOnScreen(), theirs)
  if (news.size) await tell(news, edited.sent && unanswered.value)
  return !news.size
}

const copyOf = <T>(value: T): T => JSON.parse(JSON.stringify(value))

/** What the form would say with other values. Only its fields know the words for them, so they hold them for a moment. */
async function shownWith(fields: object, values: unknown): Promise<Fields> {
  const held = copyOf(fields)
  await fillIn(() => put(fields, values))
  const shown = fieldsOnScreen()
  await fillIn(() => put(fields, held))
  return shown
}
