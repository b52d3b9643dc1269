import { onMounted, watch } from 'vue'
import { bringBack, forgetUnsent, keptIn, putAside, takeOpened } from '#blocks/page'
import type { Place } from '#blocks/phone'
import { dropUnused, forget, photoListsIn, withBlocksOf } from '#blocks/photos'
import { alert, CHECK_FIRST, files, toast, underWay, useView, wait, yesOrNo } from '#platform'
import { type OwnPlace, ownText, readJson, unanswered } from '#requests'
import { type Unsent, useChanges, useLeavingQuestion } from './changes'
import { usePresetDays } from './presetDays'
import { isSending, keptBy, sentFrom, takeUp } from './submission'
import { useSaving } from './useSaving'

/** Where a form keeps its draft, which is the record as JSON. */
export interface DraftStore {
  get(): string | null | undefined | Promise<string | null | undefined>
  set(draft: string): unknown
  clear(): unknown
  /** Sets it and answers whether it would outlast the end of the browser. */
  keep?(draft: string): Promise<boolean>
  /** Makes room where the user doesn't go on with the draft, if that isn't cleared; a false says that it has to stay. */
  refuse?(): Promise<boolean>
  /** For a text of its own, which can be given up without the form. */
  place?: OwnPlace
}

export interface DraftOptions<Kept> {
  /** The farm or plant that the record is about: the user finds it only there. */
  at?: string
  /** Puts an unsent record back without asking. A function may leave that to the user, or say that it isn't wanted. */
  silently?: boolean | ((draft: Partial<Kept>) => boolean | undefined)
  /** What the question says of the unsent record, where it may be about something else than the form was opened for. */
  telling?: (draft: Partial<Kept>) => string
  /** A no leaves the draft where it is, until the first change takes its place: it may be that of another form. */
  sparing?: boolean
  /** What is never written to the phone: a secret, or what has to be done anew. Whoever comes back finds all else. */
  without?: (keyof Kept)[]
  /** Days that nobody has chosen, and that can't have passed when the record is sent. */
  ahead?: (keyof Kept)[]
  /** What else belongs to putting the record back; saving starts only after it. */
  restored?: () => unknown
  /** What a form does that begins anew. */
  fresh?: () => unknown
  /** Nothing is written before this holds. */
  since?: () => boolean
}

interface Draft extends Unsent {
  /** The store has turned to another record, which comes into the form. */
  turn(): Promise<void>
  /** The record as it is kept. */
  text(): string
}

/** Writes a record to its store with every change, and what became of it when it was sent. */
function useWriting<Kept extends object>(
  store: DraftStore,
  record: Kept,
  { without = [], ahead, since = () => true }: DraftOptions<Kept>,
) {
  const view = useView()
  const saving = useSaving(() => store.set(changes.read()))
  const changes = useChanges(asDraft, () => since() && saving.soon())
  const withoutPresetDays = usePresetDays(record, ahead)
  keptBy(view, async () => store.keep?.(changes.read()))
  keptIn(view, store)
  watch(since, isDue => isDue && saving.soon(), { flush: 'sync' })
  watch(
    unanswered,
    () => {
      if (!isSending(view)) return
      writing.mayBeStored = true
      saving.soon()
    },
    { flush: 'sync' },
  )

  function asDraft(): string {
    const kept: Partial<Kept> = withoutPresetDays({ ...record })
    for (const name of without) delete kept[name]
    // The client may end before an answer comes.
    const isUnsure = writing.mayBeStored || (underWay.isRunning && isSending(view))
    return JSON.stringify({ ...kept, mayBeStored: isUnsure || undefined, sentFrom: sentFrom(view) })
  }

  const writing = {
    /** It was sent, and no answer came. The draft says so too: it may be found long after the user was told. */
    mayBeStored: false,
    text: changes.read,
    fromNextTouch: changes.fromNextTouch,
    /** Writes nothing more before the user does something again. */
    rest(): void {
      saving.cancel()
      changes.fromNextTouch()
    },
  }
  return writing
}

/**
 * Keeps an unsent record on the phone, under a key or in a store of the form's own, and offers it to the same user when the
 * form is opened again. It begins with the first thing that the user does: what a form fills in by itself is no draft.
 * A form that edits a stored record names no place: it leaves the draft of a new one alone, and asks before it is left.
 */
export function useDraft<Kept extends object>(
  place: string | DraftStore | undefined,
  record: Kept,
  options: DraftOptions<Kept> = {},
): Draft {
  if (!place) return { ...useLeavingQuestion(record), async turn() {}, text: () => '' }
  const { at, silently, telling, sparing, restored, fresh } = options
  const view = useView()
  const store: DraftStore = typeof place === 'string' ? ownText(place, at) : place
  const writing = useWriting(store, record, options)

  /** Whether the user has opened this record in the list of those that wait. What else stands here then gives way to it. */
  async function isOpened(): Promise<boolean> {
    const opened = takeOpened(view)
    if (!opened?.text) return !!opened
    const standing = (await store.get()) ?? ''
    if (isBegun(readDraft(standing)) && !(await putAside(view, standing))) return false
    await store.set(opened.text)
    await bringBack(opened, store.place)
    return true
  }

  async function resume(isTurned = false): Promise<void> {
    const isKnown = (await isOpened()) || isTurned
    const text = (await store.get()) ?? ''
    const { mayBeStored: isUnsure, sentFrom: spot, ...draft } = readDraft(text)
    writing.mayBeStored = false
    if (isBegun(draft) && (isKnown || (await isWanted(draft)) || !(await refuse(draft, spot && text)))) {
      // What was entered meanwhile would be overwritten.
      await withoutLostFiles(draft).finally(wait())
      writing.mayBeStored = !!isUnsure
      if (spot || isTurned) takeUp(view, spot)
      putBack(record, withBlocksOf(record, draft))
      if (isUnsure) void alert(`上次提交后没有收到服务器答复，记录可能已经保存。${CHECK_FIRST}`)
      await restored?.()
    } else {
      await fresh?.()
    }
  }

  /** Only a clear no gives it up; the back key doesn't. */
  async function isWanted(draft: Partial<Kept>): Promise<boolean> {
    // Whoever has taken everything back has begun nothing.
    if (JSON.stringify({ ...record, ...withBlocksOf(record, draft) }) === JSON.stringify(record)) return true
    const known = typeof silently === 'function' ? silently(draft) : silently || undefined
    return (
      known ?? (await yesOrNo(`${telling?.(draft) ?? ''}是否继续编辑？`, { title: '存在本地未上传表单' })) !== false
    )
  }

  /** Answers whether another record can take the place of this one. What was sent in vain waits in the list of all such. */
  async function refuse(draft: object, unsent?: string): Promise<boolean> {
    if (sparing && !unsent) return true
    if (store.refuse) {
      if (!(await store.refuse())) return false
    } else {
      if (unsent && !(await putAside(view, unsent))) return false
      await store.clear()
      if (unsent) toast('原记录未删除，可在首页底部的“未提交”中找到。')
    }
    const taken = photoListsIn(draft).flat()
    void dropUnused(taken.map(({ path }) => path))
    return true
  }

  onMounted(() => resume().then(writing.fromNextTouch))

  return {
    clear(taken = []) {
      writing.rest()
      writing.mayBeStored = false
      takeUp(view)
      forgetUnsent(view)
      store.clear()
      void forget(taken)
    },
    turn() {
      writing.rest()
      return resume(true)
    },
    text: writing.text,
  }
}

const isBegun = (draft: object): boolean => Object.keys(draft).length > 0

/** The record, and what became of it. */
const readDraft = (text?: string | null): { mayBeStored?: boolean; sentFrom?: Place } => ({ ...readJson<object>(text) })

/** Lists and records within the record stay the same ones: the form may hold them. */
function putBack(record: object, kept: object): void {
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
async function withoutLostFiles(draft: object): Promise<void> {
  for (const photos of photoListsIn(draft)) {
    const there = await Promise.all(photos.map(({ path }) => files.exists(path)))
    photos.splice(0, photos.length, ...photos.filter((_, place) => there[place]))
  }
}
