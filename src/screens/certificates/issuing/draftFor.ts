import { storage } from '#platform'
import { type OwnText, ownText, readJson } from '#requests'
import type { Issuing, Rows } from './issuing'

const KEY = '$czht_form'

/**
 * Where the unsent certificate for these declarations is kept, or that for some of them. One for others stays whole where it
 * is, and waits for them.
 */
export function draftFor(rows: Rows): OwnText {
  // Behind an @ stand the owners.
  const keys = new Set([KEY, ...storage.keys(KEY).flatMap(key => key.split('@')[0] ?? [])])
  const drafts = [...keys].map(key => ({ key, text: ownText(key).get() }))
  const place = drafts.find(({ text }) => isFor(rows, readJson(text) ?? {})) ?? drafts.find(({ text }) => !text)
  return { ...ownText(place?.key ?? `${KEY}/${Date.now()}`), name: KEY }
}

const isFor = (rows: Rows, { read = [] }: Partial<Issuing>): boolean =>
  rows.some(row => read.some(({ shenbao_guid }) => shenbao_guid === row.shenbao_guid))
