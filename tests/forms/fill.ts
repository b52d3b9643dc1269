import { vi } from 'vitest'
import { back } from '#platform'
import { onScreen, settled } from '../everyScreen/look'
import { PATIENCE } from '../patience'
import { textFor } from './texts'

// Fills any form by itself, as a user does who gives every field something that fits it. It taps within the page, where
// that takes no time, and waits for what the client itself waits for, never for a time.

/**
 * What a field gets in place of what the driver would give it, by its label without stars and colons: a text, or the
 * entries to tap, with slashes between the levels. An empty one leaves the field alone, and null empties it.
 */
export type Wishes = Record<string, string | null>

export interface Manner {
  /** Also taps where something says that it didn't come. */
  retries?: boolean
  /** A stored record is to stay as it is: only fields with exactly the names of the wishes are filled, and signatures. */
  only?: boolean
  /**
   * The record is filled for the first of two things, so that all of it can be told from what is entered otherwise; or it
   * was, and now comes the next one.
   */
  of?: 'first' | 'next'
  /** Takes nothing that is suggested: the last entry in place of the first one, and one less of what the form has counted. */
  contrary?: true
}

let manner: Manner = {}

const FIELDS = [
  'input, textarea, [role=radiogroup], [role=group].choices, .signature-empty, .photo-strip, .folding-title',
  '.field-actions button, .van-field__button button, .site-button, .check-answer, .check-tool',
].join()
export const TYPED =
  ':is(input:not([type=file], [type=search], [type=radio], [type=checkbox]), textarea):not([readonly], :disabled)'
export const TAPPED = ':is(.tap-field, .van-cell--clickable) [readonly]:not(:disabled)'
/** Where a wish also changes what is filled. */
const CHANGED = `${TYPED}, ${TAPPED}, [role=radiogroup]:not(.van-radio-group--disabled)`
const LOCKED = '[inert], .van-search, .van-radio-group--disabled, .van-checkbox-group--disabled'

/** What slides away is gone for whoever taps. */
const visible = (selector: string, within: ParentNode = document): HTMLElement[] =>
  [...within.querySelectorAll<HTMLElement>(selector)].filter(
    found => found.checkVisibility() && !/-leave-/.test(found.className),
  )

export const wordsOf = (element?: Element | null): string => element?.textContent.replace(/[*：:\s]+/g, '') ?? ''

/** A question or a message is open, or a choice of what to do next. */
export const isAsking = (): boolean => visible('.dialog, .van-action-sheet').length > 0

const until = (condition: () => unknown, what: string): Promise<unknown> =>
  vi.waitUntil(condition, { timeout: PATIENCE, interval: 5 }).catch(() => {
    const shown = [topView(), ...visible('.van-popup')].map(wordsOf)
    throw new Error(`${what}, but the screen says: ${shown.join(' / ').slice(-500)}`)
  })

/** By what the user knows a field: its label, or else the hint in it, or the question above. */
export function nameOf(field: HTMLElement): string {
  const label = wordsOf(field.closest('.van-field')?.querySelector('.van-field__label'))
  const around = field.parentElement?.closest('section[aria-label], fieldset[aria-label]')
  return label || field.ariaLabel || field.getAttribute('placeholder') || around?.ariaLabel || ''
}

export const isEnabled = (entry: HTMLElement): boolean =>
  !/--disabled/.test(entry.className) && !entry.matches(':disabled')

/** What the form has filled in by itself, or by an earlier choice, and can be otherwise. */
function isSuggested(field: HTMLElement): boolean {
  if (field.closest(LOCKED)) return false
  if (field.matches('[role=radiogroup]')) return [...field.querySelectorAll('[aria-checked]')].some(isTicked)
  const { value = '', inputMode } = field as HTMLInputElement
  return field.matches(TAPPED)
    ? !!value
    : field.matches(TYPED) && /numeric|decimal/.test(inputMode) && Number(value) > 1
}

export const isTicked = (entry: Element): boolean => entry.getAttribute('aria-checked') === 'true'

function isLeft(field: HTMLElement): boolean {
  if (field.closest(LOCKED)) return false
  if (field.matches('.signature-empty')) return true
  if (field.matches('.folding-title')) return field.ariaExpanded === 'false'
  if (field.matches('.check-answer')) return !!field.querySelector('[type=radio]') && !field.querySelector(':checked')
  if (field.matches('.check-tool'))
    return wordsOf(field) === '拍照' && !field.closest('fieldset')?.querySelector('.photo')
  // What fills a field that can't be typed into, or makes what the record holds out of the fields above.
  if (field.matches('button')) {
    const filled = field.closest('.van-field')?.querySelector<HTMLInputElement>('[readonly]')
    return filled ? !filled.value : /^(添加|生成耳标)$/.test(wordsOf(field))
  }
  if (field.matches('.photo-strip')) return !!field.querySelector('.photo-add') && !field.querySelector('.photo-remove')
  if (field.matches('[role]')) return ![...field.querySelectorAll('[aria-checked]')].some(isTicked)
  const { value, inputMode } = field as HTMLInputElement
  const isNone = value === '0' && /numeric|decimal/.test(inputMode) && !isListed(field)
  return field.matches(`${TYPED}, ${TAPPED}`) && (!value || isNone)
}

/** The amount has gone into the list below, which can be emptied since then. */
const isListed = (field: HTMLElement): boolean =>
  wordsOf(field.closest('.van-cell-group')?.querySelector('.field-actions')).startsWith('清空')

/**
 * Fills what is empty, and what appears meanwhile, until nothing more can be filled, or the form has closed. Answers what
 * the user read on the way.
 */
export async function fillForm(wishes: Wishes = {}, how: Manner = {}): Promise<string[]> {
  manner = how
  const form = topView()
  const tried = new Map<string, number>()
  const said: string[] = []
  const note = (text: string): unknown => text && said.push(text)
  const wishOf = (field: HTMLElement) => (manner.only ? wishes[nameOf(field)] : wishFor(field, wishes))
  if (manner.retries) for (const one of missing()) one.click()
  // What stays empty has nothing to choose from, or waits for a later field: it gets a second chance.
  for (const chances of [1, 2]) {
    for (let step = 0; ; step++) {
      await settled()
      if (!form?.isConnected) return said
      if (step > 500) throw new Error(`can't be filled: ${said.slice(-5).join()} ${wordsOf(topView())}`)
      if (isAsking()) note(await answer())
      // A choice that was given up.
      else if (topView() !== form) back()
      else {
        const isNext = ([key, field]: [string, HTMLElement]): boolean => {
          const times = tried.get(key) ?? 0
          const wish = wishOf(field)
          const isWished = !times && (wish || wish === null) && field.matches(CHANGED)
          const isDue = isLeft(field) && (!manner.only || !!wish || field.matches('.signature-empty'))
          const isOpposed = !times && manner.contrary && isSuggested(field)
          return times < chances && (isDue || !!isWished || !!isOpposed)
        }
        const [key, field] = fieldsOnTop().find(isNext) ?? []
        if (!key || !field) break
        tried.set(key, (tried.get(key) ?? 0) + 1)
        await fill(field, wishOf(field))
      }
    }
  }
  return said
}

/** Long questions are known by some of their words. */
function wishFor(field: HTMLElement, wishes: Wishes): string | null | undefined {
  const name = nameOf(field)
  if (name in wishes) return wishes[name]
  return Object.entries(wishes).find(([words]) => name.includes(words))?.[1]
}

/** All that stands in the form on top, in the order of the page. */
export const entriesOf = (): string[] =>
  onScreen('input, textarea, [aria-checked=true], :checked, .photo-remove, .signature-image').map(
    field => `${nameOf(field)} ${'value' in field ? field.value : wordsOf(field)}`,
  )

/** Fields are drawn anew while others are filled, so they are known by name and place. */
export function fieldsOnTop(): [key: string, field: HTMLElement][] {
  const names = new Map<string, number>()
  return onScreen(FIELDS).map(field => {
    const name = `${field.localName} ${nameOf(field)}`
    names.set(name, (names.get(name) ?? 0) + 1)
    return [`${name} ${names.get(name)}`, field]
  })
}

async function fill(field: HTMLElement, wish?: string | null): Promise<void> {
  if (wish === '') return
  if (wish === null) return type(field as HTMLInputElement, '')
  if (field.matches('.check-tool')) return addPicture(field)
  if (field.matches('.check-answer')) return field.querySelector<HTMLElement>('[type=radio]')?.click()
  if (field.matches('.photo-strip')) return addPicture(field.querySelector('.photo-add') as HTMLElement)
  if (field.matches('.signature-empty')) return sign(field)
  if (field.matches('[role]')) return entryIn(visible('[role=radio], [role=checkbox]', field), wish)?.click()
  if (field.matches(TYPED)) {
    const { value } = field as HTMLInputElement
    const less = manner.contrary && isSuggested(field) ? String(Number(value) - 1) : undefined
    return type(field as HTMLInputElement, wish ?? less ?? textFor(nameOf(field), field as HTMLInputElement, manner.of))
  }
  field.click()
  await choose(wish?.split('/'))
}

/** The one with these words, or else the first one. */
function buttonIn(buttons: HTMLElement[], wish?: string): HTMLElement | undefined {
  const enabled = buttons.filter(isEnabled)
  return enabled.find(button => wish && (button.ariaLabel ?? wordsOf(button)).includes(wish)) ?? enabled[0]
}

/** The same for what can be chosen, where some take the last one. */
const entryIn = (entries: HTMLElement[], wish?: string): HTMLElement | undefined =>
  buttonIn(manner.contrary ? [...entries].reverse() : entries, wish)

export function type(field: HTMLInputElement | HTMLTextAreaElement, text: string): void {
  field.focus()
  const { prototype } = field instanceof HTMLTextAreaElement ? HTMLTextAreaElement : HTMLInputElement
  Object.getOwnPropertyDescriptor(prototype, 'value')?.set?.call(field, text)
  field.dispatchEvent(new InputEvent('input', { bubbles: true }))
  field.dispatchEvent(new Event('change', { bubbles: true }))
  field.blur()
}

export const missing = (): HTMLElement[] =>
  onScreen('button, .van-list__error-text').filter(one => /重新(加载|获取)/.test(wordsOf(one)))

export const topView = (): Element | undefined => [...document.querySelectorAll('.view')].at(-1)
export const openSheet = (): HTMLElement | undefined => visible('.van-popup--bottom:not(.van-action-sheet)').at(-1)

/** Goes through the sheet or the screen that a tap has opened, until the form is back. */
export async function choose(wishes: string[] = []): Promise<void> {
  const form = topView()
  const tapped = new Set<Element | undefined>()
  for (let tap = 0; tap < 12; tap++) {
    await settled()
    const sheet = openSheet()
    const shown = topView()
    if (isAsking() || (!sheet && shown === form)) return
    const [again] = missing()
    if (sheet) await tapInSheet(sheet, wishes)
    else if (again) again.click()
    else {
      tapOnScreen(tapped.has(shown), wishes[0])
      tapped.add(shown)
    }
  }
  throw new Error(`can't choose in: ${wordsOf(openSheet() ?? topView())}`)
}

const isOpen = (sheet: HTMLElement): boolean => visible('.van-popup--bottom').includes(sheet)

async function tapInSheet(sheet: HTMLElement, wishes: string[] = []): Promise<void> {
  await until(() => sheet.querySelector('button, [role=checkbox], [role=menuitemradio]'), 'something can be chosen')
  const levels = (): NodeListOf<Element> => sheet.querySelectorAll('.van-cascader__options')
  if (!levels().length) {
    const ticks = visible('[role=checkbox]', sheet)
    const buttons = visible('.van-picker__confirm, .van-button', sheet)
    return (ticks.length && !ticks.some(isTicked) ? entryIn(ticks, wishes[0]) : buttonIn(buttons, wishes[0]))?.click()
  }
  // A level that was chosen before has the next one open behind it.
  for (let level = 0; isOpen(sheet); level++) {
    const entries = [...(levels()[level]?.querySelectorAll<HTMLElement>('[role=menuitemradio]') ?? [])]
    const entry = entryIn(entries, wishes[level])
    if (!entry || (isTicked(entry) && levels().length > level + 1)) continue
    entry.click()
    await settled()
    await until(() => !isOpen(sheet) || levels().length > level + 1, `${wordsOf(entry)} is chosen`)
  }
}

/** Some screens answer a tap at once, others have a button for it; in a few something is typed. */
function tapOnScreen(isTapped: boolean, wish?: string): void {
  const typed = (onScreen(TYPED) as HTMLInputElement[]).filter(field => !field.value && !field.closest(LOCKED))
  for (const field of typed) type(field, wish ?? textFor(nameOf(field), field))
  const entries = [typed.length ? 'form button, main .van-button--primary' : '[role=radio], [role=checkbox]', ...ROWS]
    .map(selector => onScreen(selector))
    .find(found => found.length)
  const finish = onScreen('.page-footer .van-button--primary, .page-bar-right button').at(-1)
  const wanted = isTapped ? finish : entryIn(entries ?? [], wish)
  if (wanted) wanted.click()
  else back()
}

const ROWS = ['.row, .table tbody tr, .van-cell--clickable', 'main button']

async function sign(field: HTMLElement): Promise<void> {
  const pad = (): HTMLElement | undefined => onScreen('[aria-label=签名区]')[0]
  field.click()
  await until(pad, 'somebody is to sign')
  await settled()
  const surface = pad() as HTMLElement
  const { left, top } = surface.getBoundingClientRect()
  // A finger that isn't there can't be held.
  surface.setPointerCapture = () => {}
  const far = manner.of === 'first' ? 180 : 140
  for (const [kind, at] of Object.entries({ pointerdown: 40, pointermove: far, pointerup: far })) {
    surface.dispatchEvent(
      new PointerEvent(kind, { pointerId: 1, clientX: left + at, clientY: top + at, bubbles: true }),
    )
  }
  await until(() => surface.querySelector('path'), 'the finger draws')
  onScreen('.page-footer button').at(-1)?.click()
  await until(() => !surface.isConnected, 'it is signed')
}

const pictures = new Map<number, Promise<File>>()

/** Always the same one of this width, so that its size tells nothing else. */
async function paint(width: number): Promise<File> {
  const canvas = new OffscreenCanvas(width, 30)
  canvas.getContext('2d')?.fillRect(0, 0, width, 30)
  return new File([await canvas.convertToBlob({ type: 'image/jpeg' })], 'photo.jpg', { type: 'image/jpeg' })
}

export async function addPicture(button: HTMLElement): Promise<void> {
  const taken = (): number => onScreen('.photo-remove').length
  const camera = (): HTMLInputElement | null => document.querySelector('[data-testid=picture]')
  const before = taken()
  button.click()
  for (;;) {
    await settled()
    const sheet = openSheet()
    if (camera()) break
    else if (sheet) await tapInSheet(sheet)
    else if (isAsking()) await answer()
    else return
  }
  const width = manner.of === 'first' ? 400 : 40
  const picture = pictures.get(width) ?? paint(width)
  pictures.set(width, picture)
  const chosen = new DataTransfer()
  chosen.items.add(await picture)
  const input = camera() as HTMLInputElement
  input.files = chosen.files
  input.dispatchEvent(new Event('change'))
  await until(() => taken() > before, 'the picture comes')
}

/** Waits for something that may ask the user a question, before it comes or as soon as it is there, or tell him something. */
export async function answering<Result>(result: Promise<Result>, said: string[] = []): Promise<Result> {
  let isThere = false
  void result.finally(() => {
    isThere = true
  })
  do {
    await until(() => isThere || isAsking(), 'something comes')
    if (isAsking()) said.push(await answer())
    await settled()
  } while (!isThere || isAsking())
  return result
}

/** What isn't always the last button: who turns back wants to leave, and who sent the first record in vain begins the next. */
const answersMeant = (): string[] => ['离开', ...(manner.of === 'next' ? ['另建一单'] : [])]

/** Taps the last answer to what the client says or asks: yes, or that it has been read. Answers what it said. */
async function answer(): Promise<string> {
  const [sheet] = visible('.van-action-sheet')
  const dialog = sheet ?? visible('.dialog').at(-1)
  if (!dialog) return ''
  const text = wordsOf(dialog.querySelector('.dialog-text'))
  const offered = visible('.dialog-buttons button', dialog).map(wordsOf)
  // That a record waits is said together with what can be done next.
  const said = offered.length === 1 || offered.includes('继续本单') ? text : ''
  for (const field of visible(TYPED, dialog) as HTMLInputElement[]) type(field, textFor(nameOf(field), field))
  await settled()
  if (sheet) buttonIn(visible('.van-action-sheet__item', sheet), '拍照')?.click()
  else {
    const buttons = visible('.dialog-buttons button', dialog)
    const meant = buttons.find(button => answersMeant().includes(wordsOf(button)))
    ;(meant ?? buttons.at(-1))?.click()
  }
  await until(() => !visible('.dialog, .van-action-sheet').includes(dialog), `an answer to ${text}`)
  return said
}

/** Turns back until the form is on top; answers whether something else was. */
export async function backTo(form?: Element): Promise<boolean> {
  const isAway = topView() !== form
  while (isAsking() || topView() !== form) {
    if (isAsking()) await answer()
    else back()
    await settled()
  }
  return isAway
}

/** Opens what a form wants to have been looked at, and comes back. */
export async function lookAt(...links: string[]): Promise<void> {
  const form = topView()
  for (const link of links) {
    onScreen('.van-cell--clickable, button, a')
      .find(one => wordsOf(one) === link)
      ?.click()
    await settled()
    await backTo(form)
  }
}

/**
 * Taps the button that sends the form, and says yes to its questions; answers all that the user is told meanwhile. A record
 * `of` the first of two things makes room for the next one where the form offers that.
 */
export async function sendForm(name?: string, of = manner.of): Promise<string[]> {
  manner = { ...manner, of }
  const button = name
    ? visible('button').findLast(one => wordsOf(one) === name)
    : onScreen('.page-footer button').at(-1)
  // What the form is about hasn't come.
  if (!button) return []
  const said: string[] = []
  const stop = hearNotices(said)
  const form = topView()
  // Some forms stay, locked, beneath what follows from them.
  const isSending = (): boolean => topView() === form && button.isConnected && button.matches(':disabled')
  button.click()
  for (;;) {
    await settled()
    if (isAsking()) note(said, await answer())
    else if (isSending()) await until(() => isAsking() || !isSending(), 'the form is to be sent')
    else break
  }
  stop()
  return said
}

const note = (said: string[], text: string): unknown => text && said.at(-1) !== text && said.push(text)

/** Puts the notices that come up from now on into the list, until what comes back is called. */
export function hearNotices(said: string[]): () => void {
  const notices = new MutationObserver(() => note(said, wordsOf(document.querySelector('.toast'))))
  notices.observe(document.body, { childList: true, subtree: true, characterData: true })
  return () => notices.disconnect()
}
