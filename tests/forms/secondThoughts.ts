import { back } from '#platform'
import { onScreen, settled } from '../everyScreen/look'
import { choose, fieldsOnTop, isAsking, isEnabled, isTicked, openSheet, TAPPED, topView, wordsOf } from './fill'

// What people do in a form without meaning anything by it.

const PICKERS = `${TAPPED}, .text-button, .field-actions button, .van-field__button button`
const RADIOS = '[role=radiogroup]:not(.van-radio-group--disabled)'

/** Fields that something else has drawn anew are found again. */
const fieldAt = (key: string): HTMLElement | undefined => fieldsOnTop().find(([name]) => name === key)?.[1]

const isPicker = (field: HTMLElement): boolean =>
  field.matches(PICKERS) && (!field.matches('button') || /选择|编辑器/.test(wordsOf(field)))

async function turnBack(form?: Element): Promise<void> {
  while (isAsking() || openSheet() || topView() !== form) {
    back()
    await settled()
  }
}

async function open(key: string): Promise<void> {
  fieldAt(key)?.click()
  await settled()
}

/** What is chosen in the open sheet, level by level, and another way to go. */
function waysIn(sheet: HTMLElement): { chosen: string[]; other?: string[] } {
  const levels = [...sheet.querySelectorAll('.van-cascader__options')].map(level => [
    ...level.querySelectorAll<HTMLElement>('[role=menuitemradio]'),
  ])
  const chosen = levels.flatMap(entries => entries.filter(isTicked).map(wordsOf))
  // What isn't offered any more, or only as a part of the way, can't be chosen again.
  if (chosen.length < levels.length) return { chosen }
  const level = levels.findIndex(entries => entries.filter(isEnabled).length > 1)
  const other = levels[level]?.find(entry => isEnabled(entry) && !isTicked(entry))
  return { chosen, other: other && [...chosen.slice(0, level), wordsOf(other)] }
}

/** The same in a list of its own, by what the field says. */
function rowsFor(value: string): { chosen: string[]; other?: string[] } {
  const rows = onScreen('.row').map(wordsOf)
  const chosen = rows.find(row => value && row.includes(value))
  const other = chosen && rows.find(row => row !== chosen)
  return { chosen: [value], other: other ? [other] : undefined }
}

/** Looks into everything that the form offers, and chooses nothing. */
export async function lookAround(): Promise<void> {
  const form = topView()
  for (const fold of onScreen('[aria-expanded=false]')) fold.click()
  await settled()
  for (const [key, field] of fieldsOnTop()) {
    if (!isPicker(field)) continue
    await open(key)
    await turnBack(form)
  }
}

/** Chooses something else in every field, and then again what was chosen before. */
export async function waver(): Promise<void> {
  const form = topView()
  for (const [key, field] of fieldsOnTop()) {
    if (field.matches(RADIOS)) await waverBetween(key, form)
    else if (field.matches(TAPPED)) await waverIn(key, form)
  }
}

async function waverBetween(key: string, form?: Element): Promise<void> {
  const radios = (): HTMLElement[] => [...(fieldAt(key)?.querySelectorAll<HTMLElement>('[role=radio]') ?? [])]
  const before = radios().findIndex(isTicked)
  const other = radios().find(radio => isEnabled(radio) && !isTicked(radio))
  if (before < 0 || !other) return
  other.click()
  await settled()
  await turnBack(form)
  radios()[before]?.click()
  await settled()
}

async function waverIn(key: string, form?: Element): Promise<void> {
  const value = (fieldAt(key) as HTMLInputElement | undefined)?.value ?? ''
  await open(key)
  const sheet = openSheet()
  const { chosen, other } = sheet ? waysIn(sheet) : rowsFor(value)
  await turnBack(form)
  if (!other) return
  for (const way of [other, chosen]) {
    fieldAt(key)?.click()
    await choose(way)
    await settled()
    await turnBack(form)
  }
}
