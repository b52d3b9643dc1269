import { isThere, type LoadedRecord } from '#blocks/record'
import { alert, wait } from '#platform'
import { type Ask, app, type Envelope, fillIn, getState, lostByStatus, quietly } from '#requests'
import { type Clash, isSame, merged, put } from './merging'
import { bringIntoView } from './sight'

type Edited = NonNullable<LoadedRecord<unknown>['edited']>

/**
 * Asks once more for a stored record that is about to be sent, and answers whether it can go out: not when it is gone, and
 * not before the user has seen what others have corrected meanwhile. Without an answer it can.
 */
export async function mayBeSent(ask: Ask, stored: LoadedRecord<unknown>, edited: Edited): Promise<boolean> {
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
  const now = await edited.fetch(asking).catch(() => undefined)
  const isUnknown = refusal === null && !(await ask(app.GetUserInfo, [], quietly))
  stopWaiting()
  // A lost login has been told.
  if (!getState().token) return false
  if (isUnknown || (refusal === undefined && !now)) return true
  if (refusal === undefined && isThere(now)) return takeCorrections(stored, edited, now)
  await alert(refusal?.msg || '记录不存在或已删除')
  return false
}

/** What others have corrected comes into the fields that the user has left alone. Answers whether there was nothing. */
async function takeCorrections(stored: LoadedRecord<unknown>, edited: Edited, now: unknown): Promise<boolean> {
  const { fields, before } = edited
  const copyOf = <T>(value: T): T => JSON.parse(JSON.stringify(value))
  const own = copyOf(fields)
  let next: unknown
  const shown = fieldsOnScreen()
  const clashes: Clash[] = []
  await fillIn(() => {
    // The record stays as it is stored, whatever becomes of the fields.
    edited.take(copyOf(now))
    stored.record = now
    edited.before = JSON.stringify(fields)
    next = merged(JSON.parse(before), own, copyOf(fields), clashes, edited.choices)
    put(fields, next)
  })
  if (isSame(own, next) && !clashes.length) return true
  await tell(shown, clashes)
  return false
}

/** Fields, the items of a check, the figures of a table, and blocks of pictures with their questions. */
const FIELDS = ['.van-field', 'fieldset[aria-label]', 'td > input', 'section[aria-label]:has(.photo-strip)']
const ENTERED = 'input:not([type=radio]), textarea, [aria-checked=true], label:has(:checked)'

/** What the fields of the form say to whoever reads it. */
const fieldsOnScreen = (): Map<Element, string> =>
  new Map(
    [...document.querySelectorAll(`.view:not([inert]) :is(${FIELDS.join()})`)].map(field => [field, textIn(field)]),
  )

function textIn(field: Element): string {
  const entered = [field, ...field.querySelectorAll(ENTERED)].filter(one => one.matches(ENTERED))
  const texts = entered.map(one => ('value' in one ? String(one.value) : one.textContent))
  if (field.querySelector('.photo-strip'))
    texts.push(`${field.querySelectorAll('.photo:not(.photo-add)').length}张照片`)
  return texts.join()
}

const nameOf = (field: Element): string =>
  (field.ariaLabel ?? field.querySelector('.van-field__label')?.textContent ?? '').replace(/[*：:\s]+$/, '')

async function tell(before: Map<Element, string>, clashes: Clash[]): Promise<void> {
  const theirs = new Map(clashes.filter(([own]) => own))
  // An area is shown by its names with commas between them.
  const othersOf = (own: string): string =>
    theirs.get(own) ??
    own
      .split(',')
      .map(part => theirs.get(part) ?? part)
      .join()
  const lines: string[] = []
  let first: Element | undefined
  for (const [field, now] of fieldsOnScreen()) {
    const former = before.get(field) ?? now
    const others = othersOf(now)
    if (former === now && others === now) continue
    first ??= field
    lines.push(
      `${nameOf(field)}：${former === now ? `您填写“${now}”，他人改为“${others}”` : `“${former}”改为“${now}”`}`,
    )
  }
  void bringIntoView(first)
  await alert(['记录已被他人修改，请核对后再提交', ...lines].join('\n'))
}
