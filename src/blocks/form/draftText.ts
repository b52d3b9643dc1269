import type { Place } from '#blocks/phone'
import { photoListsIn } from '#blocks/photos'
import { files } from '#platform'
import { readJson } from '#requests'

/** What becomes of a record when it is sent. It is kept with the record. */
export interface Fate {
  /** Where the user was when he sent it first. */
  sentFrom?: Place
  /** No answer came. */
  mayBeStored?: boolean
}

/** The record, and what became of it. */
export const readDraft = (text?: string | null): Fate => ({ ...readJson<object>(text) })

export const isBegun = (text: string): boolean => Object.keys(readDraft(text)).length > 0

/** Lists and records within the record stay the same ones: the form may hold them. */
export function putBack(record: object, kept: object): void {
  const now = record as Record<string, unknown>
  for (const [name, value] of Object.entries(kept)) {
    const held = now[name]
    if (!isObject(held) || !isObject(value) || Array.isArray(held) !== Array.isArray(value)) now[name] = value
    else if (Array.isArray(held)) held.splice(0, held.length, ...(value as unknown[]))
    else {
      for (const former of Object.keys(held)) if (!(former in value)) delete (held as Record<string, unknown>)[former]
      putBack(held, value)
    }
  }
}

const isObject = (value: unknown): value is object => typeof value === 'object' && value !== null

/** A picture whose file is gone can't be sent, so it isn't put back. */
export async function withoutLostFiles(draft: object): Promise<void> {
  for (const photos of photoListsIn(draft)) {
    const there = await Promise.all(photos.map(({ path }) => files.exists(path)))
    photos.splice(0, photos.length, ...photos.filter((_, place) => there[place]))
  }
}
