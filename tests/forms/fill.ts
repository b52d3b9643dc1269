import { vi } from 'vitest'
import { onScreen, settled } from '../everyScreen/look'
import { textFor } from './texts'

// Fills any form by itself, as a user does who gives every field something that fits it. It taps within the page, where
// that takes no time, and waits for what the client itself waits for, never for a time.

/**
 * What a field gets in place of what the driver would give it, by its label without stars and colons: a text, or the
 * entries to tap, with slashes between the levels. An empty one leaves the field alone.
 */
export type Wishes = Record<string, string>

const FIELDS = [
  'input, textarea, [role=radiogroup], [role=group].choices, .signature-empty, .photo-strip, .folding-title',
  '.field-actions button, .van-field__button button, .site-button, .check-answer, .check-tool',
].join()
const TYPED =
  ':is(input:not([type=file], [type=search], [type=radio], [type=checkbox]), textarea):not([readonly], :disabled)'
const TAPPED = ':is(.tap-field, .van-cell--clickable) [readonly]:not(:disabled)'
/** Where a wish also changes what is filled. */
const CHANGED = `${TYPED}, ${TAPPED}, [role=radiogroup]:not(.van-radio-group--disabled)`
const LOCKED = '[inert], .van-search, .van-radio-group--disabled, .van-checkbox-group--disabled'

const visible = (selector: string, within: ParentNode = document): HTMLElement[] =>
  [...within.querySelectorAll<HTMLElement>(selector)].filter(found => found.checkVisibility())

const wordsOf = (element?: Element | null): string => element?.textContent.replace(/[*：:\s]+/g, '') ?? ''

/** A question or a message is open, or a choice of what to do next. */
const isAsking = (): boolean => visible('.dialog, .van-action-sheet').length > 0

const until = (condition: () => unknown, what: string): Promise<unknown> =>
  vi.waitUntil(condition, { timeout: 20_000, interval: 5 }).catch(() => {
    throw new Error(`${what}, but the screen says: ${wordsOf(document.body).slice(-300)}`)
  })

/** By what the user knows a field: its label, or else the hint in it, or the question above. */
function nameOf(field: HTMLElement): string {
  const label = wordsOf(field.closest('.van-field')?.querySelector('.van-field__label'))
  const around = field.parentElement?.closest('section[aria-label], fieldset[aria-label]')
  return label || field.ariaLabel || field.getAttribute('placeholder') || around?.ariaLabel || ''
}

const isEnabled = (entry: HTMLElement): boolean => !/--disabled/.test(entry.className) && !entry.matches(':disabled')

const isTicked = (entry: Element): boolean => entry.getAttribute('aria-checked') === 'true'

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
  return field.matches(`${TYPED}, ${TAPPED}`) && (!value || (value === '0' && /numeric|decimal/.test(inputMode)))
}

/** Fills what is empty, and what appears meanwhile, until nothing more can be filled. */
export async function fillForm(wishes: Wishes = {}): Promise<void> {
  const tried = new Map<string, number>()
  // What stays empty has nothing to choose from, or waits for a later field: it gets a second chance.
  for (const chances of [1, 2]) {
    for (;;) {
      await settled()
      if (isAsking()) await answer()
      else {
        const isDue = ([key, field]: [string, HTMLElement]): boolean => {
          const times = tried.get(key) ?? 0
          return times < chances && (isLeft(field) || (!times && !!wishFor(field, wishes) && field.matches(CHANGED)))
        }
        const [key, field] = fieldsOnTop().find(isDue) ?? []
        if (!key || !field) break
        tried.set(key, (tried.get(key) ?? 0) + 1)
        await fill(field, wishFor(field, wishes))
      }
    }
  }
}

/** Long questions are known by some of their words. */
function wishFor(field: HTMLElement, wishes: Wishes): string | undefined {
  const name = nameOf(field)
  return wishes[name] ?? Object.entries(wishes).find(([words]) => name.includes(words))?.[1]
}

/** Fields are drawn anew while others are filled, so they are known by name and place. */
function fieldsOnTop(): [key: string, field: HTMLElement][] {
  const names = new Map<string, number>()
  return onScreen(FIELDS).map(field => {
    const name = `${field.localName} ${nameOf(field)}`
    names.set(name, (names.get(name) ?? 0) + 1)
    return [`${name} ${names.get(name)}`, field]
  })
}

async function fill(field: HTMLElement, wish?: string): Promise<void> {
  if (wish === '') return
  if (field.matches('.check-tool')) return addPicture(field)
  if (field.matches('.check-answer')) return field.querySelector<HTMLElement>('[type=radio]')?.click()
  if (field.matches('.photo-strip')) return addPicture(field.querySelector('.photo-add') as HTMLElement)
  if (field.matches('.signature-empty')) return sign(field)
  if (field.matches('[role]')) return entryIn(visible('[role=radio], [role=checkbox]', field), wish)?.click()
  if (field.matches(TYPED))
    return type(field as HTMLInputElement, wish ?? textFor(nameOf(field), field as HTMLInputElement))
  field.click()
  await choose(wish?.split('/'))
}

/** The entry with these words, or else the first one. */
function entryIn(entries: HTMLElement[], wish?: string): HTMLElement | undefined {
  const enabled = entries.filter(isEnabled)
  return enabled.find(entry => wish && wordsOf(entry).includes(wish)) ?? enabled[0]
}

export function type(field: HTMLInputElement | HTMLTextAreaElement, text: string): void {
  field.focus()
  const { prototype } = field instanceof HTMLTextAreaElement ? HTMLTextAreaElement : HTMLInputElement
  Object.getOwnPropertyDescriptor(prototype, 'value')?.set?.call(field, text)
  field.dispatchEvent(new InputEvent('input', { bubbles: true }))
  field.dispatchEvent(new Event('change', { bubbles: true }))
  field.blur()
}

const topView = (): Element | undefined => [...document.querySelectorAll('.view')].at(-1)
const openSheet = (): HTMLElement | undefined => visible('.van-popup--bottom:not(.van-action-sheet)').at(-1)

/** Goes through the sheet or the screen that a tap has opened, until the form is back. */
async function choose(wishes: string[] = []): Promise<void> {
  const form = topView()
  const tapped = new Set<Element | undefined>()
  for (let level = 0; level < 12; level++) {
    await settled()
    const sheet = openSheet()
    const shown = sheet ?? topView()
    if (isAsking() || shown === form) return
    if (sheet) tapInSheet(sheet, wishes[level])
    else tapOnScreen(tapped.has(shown), wishes[level])
    tapped.add(shown)
  }
  throw new Error(`can't choose in: ${wordsOf(openSheet() ?? topView())}`)
}

function tapInSheet(sheet: HTMLElement, wish?: string): void {
  const ticks = visible('[role=checkbox]', sheet)
  const level = [...sheet.querySelectorAll('.van-cascader__options')].at(-1)
  const entries = ticks.length ? ticks : level ? visible('[role=menuitemradio]', level) : []
  const finish = sheet.querySelector<HTMLElement>('.van-picker__confirm, .page-footer .van-button--primary')
  const wanted = ticks.some(isTicked) ? undefined : entryIn(entries, wish)
  ;(wanted ?? finish ?? entryIn(visible('button', sheet), wish))?.click()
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
  ;(wanted ?? onScreen('.page-back')[0])?.click()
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
  for (const [kind, at] of Object.entries({ pointerdown: 40, pointermove: 140, pointerup: 140 })) {
    surface.dispatchEvent(
      new PointerEvent(kind, { pointerId: 1, clientX: left + at, clientY: top + at, bubbles: true }),
    )
  }
  await until(() => surface.querySelector('path'), 'the finger draws')
  onScreen('.page-footer button').at(-1)?.click()
  await until(() => !surface.isConnected, 'it is signed')
}

let picture: Promise<File> | undefined

/** Always the same one, so that its size tells nothing. */
async function paint(): Promise<File> {
  const canvas = new OffscreenCanvas(40, 30)
  canvas.getContext('2d')?.fillRect(0, 0, 40, 30)
  return new File([await canvas.convertToBlob({ type: 'image/jpeg' })], 'photo.jpg', { type: 'image/jpeg' })
}

export async function addPicture(button: HTMLElement): Promise<void> {
  const taken = (): number => onScreen('.photo-remove').length
  const camera = (): HTMLInputElement | null => document.querySelector('[data-testid=picture]')
  const before = taken()
  button.click()
  for (;;) {
    await until(() => camera() || isAsking() || openSheet(), 'a picture is to be taken')
    if (camera()) break
    const sheet = openSheet()
    if (sheet) tapInSheet(sheet)
    else await answer()
    await settled()
  }
  picture ??= paint()
  const chosen = new DataTransfer()
  chosen.items.add(await picture)
  const input = camera() as HTMLInputElement
  input.files = chosen.files
  input.dispatchEvent(new Event('change'))
  await until(() => taken() > before, 'the picture comes')
}

/** Reads what the client says or asks, and taps its last answer: yes, or that it has been read. */
async function answer(): Promise<string> {
  const [sheet] = visible('.van-action-sheet')
  const dialog = sheet ?? visible('.dialog').at(-1)
  if (!dialog) return ''
  const said = wordsOf(dialog.querySelector('.dialog-text'))
  for (const field of visible(TYPED, dialog) as HTMLInputElement[]) type(field, textFor(nameOf(field), field))
  await settled()
  if (sheet) entryIn(visible('.van-action-sheet__item', sheet), '拍照')?.click()
  else visible('.dialog-buttons button', dialog).at(-1)?.click()
  await until(
    () => !dialog.checkVisibility() || !dialog.contains(visible('.dialog, .van-action-sheet').at(-1) ?? null),
    said,
  )
  return said
}

/** Taps the button that sends the form, and says yes to its questions; answers all that the user reads meanwhile. */
export async function sendForm(name?: string): Promise<string[]> {
  const button = onScreen('.page-footer button').findLast(one => !name || wordsOf(one) === name) as HTMLButtonElement
  const said: string[] = []
  const note = (text: string): void => {
    if (text && said.at(-1) !== text) said.push(text)
  }
  const toasts = new MutationObserver(() => note(wordsOf(document.querySelector('.toast'))))
  toasts.observe(document.body, { childList: true, subtree: true, characterData: true })
  const isSending = (): boolean => button.isConnected && button.disabled
  button.click()
  for (;;) {
    await settled()
    if (isAsking()) note(await answer())
    else if (isSending()) await until(() => isAsking() || !isSending(), 'the form is to be sent')
    else break
  }
  toasts.disconnect()
  return said
}
