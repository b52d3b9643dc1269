import type { VNodeChild } from 'vue'
import type { OwnCheck } from '#blocks/form'
import type { Source } from '#blocks/photos'
import type { Ask, app } from '#requests'
import type { FilingDraft } from './drafts'
import type { cp_form, Text } from './record'
import type { Filing } from './useFiling'

/** A line of the form, or a card of them. */
export type Part = (filing: Filing) => VNodeChild

export interface PhotoRules {
  /** The numbers of the categories that are offered. */
  categories: number[]
  /** Asks for camera or gallery, where a category allows both. */
  source: () => Promise<Source | undefined>
}

/** What sets one filing form apart from the others. */
export interface Variant {
  title: string
  /** From top to bottom. */
  parts: Part[]
  /** What the form begins with, and has again after it was emptied. */
  preset?: Partial<cp_form>
  /** Where the kinds of animal come from, and whether the field names the breed. */
  kinds?: { from: typeof app.GetAnmtypeList; withBreed?: boolean }
  /** Whether the towns of the user's area are offered. Then every type is filed with one. */
  towns?: boolean
  /** Where the draft is kept. */
  draft?: string | FilingDraft
  /** Offers the button that empties the form. */
  clearable?: boolean
  /** What counts as nothing in a required field, if not blanks and zeros alone. */
  isEmpty?: (value: unknown) => boolean
  /** What follows the required fields. */
  checks?: ((record: cp_form, stored: Filing['stored']) => OwnCheck)[]
  button?: string
  confirm?: string
  /** What stands in a new filing for rows that this form hasn't: the draft of another one may hold them. */
  lacks?: Partial<Record<Text, string>>
  /** Sends the record; an edit is also told what was stored. */
  send: (ask: Ask, filing: app.SentFiling, stored?: app.CounterpartFiling) => Promise<unknown>
  /** What the user reads after a success; "" where `after` says it. */
  done?: string
  after?: (record: cp_form) => void
}
