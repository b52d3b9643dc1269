import { onMounted } from 'vue'
import { isOpenedFor, keepUnsent } from '#blocks/page'
import { dropUnused, photoListsIn, withBlocksOf } from '#blocks/photos'
import { alert, CHECK_FIRST, toast, useView, wait, yesOrNo } from '#platform'
import { ownText } from '#requests'
import { type Keeper, useLeavingQuestion } from './changes'
import { isBegun, putBack, readDraft, withoutLostFiles } from './draftText'
import { type DraftStore, useWriting, type Waiting, type WritingOptions } from './useWriting'

export interface DraftOptions<Kept> extends WritingOptions<Kept> {
  /** Puts a draft back without asking. A function may leave that to the user, or say that it isn't wanted. */
  silently?: boolean | ((draft: Partial<Kept>) => boolean | undefined)
  /** A no leaves the draft where it is, until the first change takes its place: it may be that of another form. */
  sparing?: boolean
  /** What else belongs to putting the record back; saving starts only after it. */
  restored?: () => unknown
  /** What a form does that begins anew. */
  fresh?: () => unknown
  /** The form goes on with this one, unasked. */
  from?: () => Waiting | undefined
  /** Where a draft waits that gives way to another one, if a no doesn't delete it; `inList` is a place among all unsent ones. */
  aside?: (draft: Partial<Kept>, inList: () => Waiting) => Waiting | undefined
  /** Whether the form was opened for this record that was sent in vain, if its extras or its draft don't tell. */
  isFor?: (unsent: Partial<Kept>) => boolean
}

/** What a form needs that goes from one record to the next. */
export interface Draft
  extends Required<Omit<Keeper, 'wouldLose'>>,
    Pick<Writing, 'store' | 'text' | 'save' | 'moveTo'> {
  /** Where others wait that were sent in vain from such a form. */
  others(): Waiting[]
  /** The form goes on with the record that stands there, or with its draft. */
  turn(next?: Waiting): Promise<void>
}
type Writing = ReturnType<typeof useWriting>

/**
 * Keeps a new record on the phone: as a draft while it is filled, under a key or in a store of the form's own, and by itself
 * from when it is sent until it has arrived. Either is offered to the same user when the form is opened again.
 * A draft begins with the first thing that the user does: what a form fills in by itself is none.
 * A form that edits a stored record names no place: it leaves the draft of a new one alone, and asks before it is left.
 */
export function useDraft<Kept extends object>(
  place: string | DraftStore,
  record: Kept,
  options?: DraftOptions<Kept>,
): Draft
export function useDraft<Kept extends object>(
  place: string | DraftStore | undefined,
  record: Kept,
  options?: DraftOptions<Kept>,
): Keeper
export function useDraft<Kept extends object>(
  place: string | DraftStore | undefined,
  record: Kept,
  options: DraftOptions<Kept> = {},
): Keeper {
  if (!place) return useLeavingQuestion(record)
  const { at, about, silently, sparing, restored, fresh, from, aside, isFor } = options
  const view = useView()
  const draft: DraftStore = typeof place === 'string' ? ownText(place, at) : place
  const writing = useWriting(draft, record, options)
  const { keeper, inList, storeOf, turnTo } = writing
  const read = (text?: string | null) => readDraft(text) as Partial<Kept>

  async function takeUp(next?: Waiting): Promise<void> {
    const { sentFrom, mayBeStored, ...kept } = readDraft(await (next ?? draft).get())
    // What was entered meanwhile would be overwritten.
    await withoutLostFiles(kept).finally(wait())
    turnTo(next, { sentFrom, mayBeStored })
    putBack(record, withBlocksOf(record, kept))
    if (mayBeStored) void alert(`上次提交后没有收到服务器答复，记录可能已经保存。${CHECK_FIRST}`)
    await restored?.()
  }

  async function begin(): Promise<unknown> {
    const opened = writing.unsent().find(one => isOpenedFor(view, one))
    const chosen = from?.() ?? (opened && storeOf(opened))
    if (chosen) return takeUp(chosen)
    const text = (await draft.get()) ?? ''
    if (isBegun(text)) return (await isWanted(text)) || !(await refuse(text)) ? takeUp() : fresh?.()
    const unsent = writing.unsent().findLast(one => !one.isDeclined && (isFor?.(read(one.text)) ?? true))
    if (unsent && (await isWanted(unsent.text))) return takeUp(storeOf(unsent))
    if (unsent) {
      void keepUnsent({ ...unsent, isDeclined: true })
      toast('原记录未删除，可在首页底部的“未提交”中找到。')
    }
    return fresh?.()
  }

  /** Only a clear no gives it up; the back key doesn't. */
  async function isWanted(text: string): Promise<boolean> {
    const { sentFrom, mayBeStored, ...rest } = readDraft(text)
    const kept = rest as Partial<Kept>
    // Whoever has taken everything back has begun nothing.
    if (JSON.stringify({ ...record, ...withBlocksOf(record, kept) }) === JSON.stringify(record)) return true
    const known = typeof silently === 'function' ? silently(kept) : silently || undefined
    const question = [about?.(kept), '是否继续编辑？'].filter(Boolean).join('\n')
    return known ?? (await yesOrNo(question, { title: '存在本地未上传表单' })) !== false
  }

  /** Answers whether another draft can take the place of this one. */
  async function refuse(text: string): Promise<boolean> {
    if (sparing) return true
    const place = aside?.(read(text), inList)
    if (place && !(await place.keep(text))) return false
    await draft.clear()
    const pictures = photoListsIn(readDraft(text)).flat()
    void dropUnused(pictures.map(({ path }) => path))
    return true
  }

  onMounted(() => begin().then(writing.fromNextTouch))

  const kept: Draft = {
    ...keeper,
    ...writing,
    others: () => writing.unsent().map(storeOf),
    async letGo() {
      if (!keeper.isHeld()) return false
      void writing.flush()
      turnTo()
      // The next record begins where another draft may stand.
      const text = (await draft.get()) ?? ''
      const place = aside?.(read(text), inList) ?? inList()
      if (isBegun(text) && (await place.keep(text))) draft.clear()
      return true
    },
    async turn(next) {
      writing.rest()
      turnTo()
      const other = next?.name === draft.name ? undefined : next
      await (isBegun((await (other ?? draft).get()) ?? '') ? takeUp(other) : fresh?.())
      writing.fromNextTouch()
    },
  }
  return kept
}
