import { isThere, type StoredRecord } from '#blocks/record'
import { alert, wait } from '#platform'
import { type Ask, app, type Envelope, fillIn, getState, lostByStatus, quietly } from '#requests'
import { isSame, merged, put } from './merging'
import { bringIntoView } from './sight'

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
  const own = copyOf(fields)
  const shown = fieldsOnScreen()
  let next: unknown
  let others: unknown
  await fillIn(() => {
    // The record stays as it is stored, whatever becomes of the fields.
    stored.take?.(copyOf(now))
    stored.record = now
    edited.before = JSON.stringify(fields)
    const taken = copyOf(fields)
    next = merged(JSON.parse(before), own, taken)
    others = copyOf(merged(JSON.parse(before), own, taken, 'now'))
    put(fields, copyOf(next))
  })
  if (isSame(own, others)) return true
  // Where nobody else has answered what the user has, all is on the screen.
  await tell(newsSince(shown, isSame(next, others) ? undefined : await shownWith(fields, others)))
  return false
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

/** Fields, the items of a check, the figures of a table, and blocks of pictures with their questions. */
const FIELDS = '.van-field, fieldset[aria-label], td > input, section[aria-label]:not(.record-part):has(.photo-strip)'
const ENTERED = 'input:not([type=radio]), textarea, [aria-checked=true], label:has(:checked)'

export type Fields = Map<string, { field: Element; text: string }>

/** What the form says to whoever reads it, by the names of its fields: one that was gone is another element when it is back. */
export function fieldsOnScreen(): Fields {
  const fields: Fields = new Map()
  for (const field of document.querySelectorAll(`.view:not([inert]) :is(${FIELDS})`)) {
    let name = nameOf(field)
    // Several may have the same one.
    while (fields.has(name)) name += ' '
    fields.set(name, { field, text: textIn(field) })
  }
  return fields
}

function textIn(field: Element): string {
  const entered = [field, ...field.querySelectorAll(ENTERED)].filter(
    one => one.matches(ENTERED) && one.closest(FIELDS) === field,
  )
  const texts = entered.map(wordsOf)
  if (field.querySelector('.photo-strip'))
    texts.push(`${field.querySelectorAll('.photo:not(.photo-add)').length}张照片`)
  // Of a plate only the rest is typed.
  const start = [...field.querySelectorAll('select, .plate-province')].map(wordsOf).join('')
  return start + texts.join()
}

const wordsOf = (one: Element): string => ('value' in one && String(one.value)) || one.textContent

const nameOf = (field: Element): string =>
  (field.ariaLabel ?? field.querySelector('.van-field__label')?.textContent ?? '').replace(/[*：:\s]+$/, '')

/** A line for each field that says something else than `before`, or than `others` have made of it. */
export function newsSince(before: Fields, others?: Fields): Map<string, Element> {
  const news = new Map<string, Element>()
  for (const [name, { field, text: now }] of fieldsOnScreen()) {
    const [former = now, theirs = now] = [before.get(name)?.text, others?.get(name)?.text]
    if (former === now && theirs === now) continue
    const change = former === now ? `您填写“${now}”，他人改为“${theirs}”` : `“${former}”改为“${now}”`
    news.set(`${name.trim()}：${change}`, field)
  }
  return news
}

export async function tell(news: Map<string, Element>): Promise<void> {
  void bringIntoView([...news.values()][0])
  await alert(['记录已被他人修改，请核对后再提交', ...news.keys()].join('\n'))
}
