import { isThere, type LoadedRecord } from '#blocks/record'
import { alert, wait } from '#platform'
import { type Ask, type Envelope, fillIn, getState, quietly } from '#requests'
import { type Clash, isSame, merged, put } from './merging'
import { bringIntoView } from './sight'

type Edited = NonNullable<LoadedRecord<unknown>['edited']>

/**
 * Asks once more for a stored record that is about to be sent, and answers whether it can go out: not when it is gone, and
 * not before the user has seen what others have corrected meanwhile. Without an answer it can.
 */
export async function mayBeSent(ask: Ask, stored: LoadedRecord<unknown>, edited: Edited): Promise<boolean> {
  let refusal: Partial<Envelope> | undefined
  const refused = (reply: unknown): unknown => (refusal = reply as Envelope)
  const now = await edited
    .fetch((operation, args, policy) => ask(operation, args, { ...policy, ...quietly, wait: undefined, refused }))
    .catch(() => undefined)
    .finally(wait(''))
  // A lost login has been told.
  if (!getState().token) return false
  if (!refusal && !now) return true
  if (!refusal && isThere(now)) return takeCorrections(stored, edited, now)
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
    next = merged(JSON.parse(before), own, copyOf(fields), clashes)
    put(fields, next)
  })
  if (isSame(own, next) && !clashes.length) return true
  await tell(shown, clashes)
  return false
}

/** What the fields of the form say to whoever reads it. */
const fieldsOnScreen = (): Map<Element, string> =>
  new Map(
    [...document.querySelectorAll('.view:not([inert]) .van-field')].map(field => [
      field,
      [...field.querySelectorAll('input, textarea, [aria-checked=true]')]
        .map(one => ('value' in one ? one.value : one.textContent))
        .join(),
    ]),
  )

async function tell(before: Map<Element, string>, clashes: Clash[]): Promise<void> {
  const lines: string[] = []
  let first: Element | undefined
  for (const [field, now] of fieldsOnScreen()) {
    const former = before.get(field) ?? now
    const [, others] = clashes.find(([own]) => own && own === now) ?? []
    if (former === now && others === undefined) continue
    first ??= field
    const label = field.querySelector('.van-field__label')?.textContent.replace(/[*：:\s]+$/, '')
    lines.push(`${label}：${former === now ? `您填写“${now}”，他人改为“${others}”` : `“${former}”改为“${now}”`}`)
  }
  void bringIntoView(first)
  await alert(['记录已被他人修改，请核对后再提交', ...lines].join('\n'))
}
