import { nextTick, onScopeDispose, shallowReactive, shallowRef, watch } from 'vue'
import { keepUnsent, newUnsent, openedFor, type UnsentRecord, unsentFor, unsentStore } from '#blocks/page'
import { placed, type SentFrom } from '#blocks/phone'
import { dropPictures, photoListsIn, withBlocksOf } from '#blocks/photos'
import { alert, CHECK_FIRST, files, toast, underWay, useView, wait, yesOrNo } from '#platform'
import { readJson, unanswered } from '#requests'
import { useChanges } from './changes'
import type { Keeper } from './keeper'
import { usePresetDays } from './presetDays'
import { useSaving } from './useSaving'
import { wordsIn } from './wordsIn'

/** Where a record stands on the phone, as JSON. */
export interface DraftStore {
  /** Tells it from other stores. Several ways may lead to the same draft, and the address tells only one of them. */
  name?: string
  get(): string | null | undefined | Promise<string | null | undefined>
  set(text: string): unknown
  clear(): unknown
  /** Nothing is written there: the user is asked before he leaves what he has changed. */
  isNowhere?: boolean
}

/** Where a record waits by itself. */
export interface Waiting extends DraftStore {
  name: string
  get(): string
  /** Sets it and answers whether it would outlast the end of the browser. */
  keep(text: string): Promise<boolean>
}

export interface KeepingOptions<Kept> {
  /** The farm or plant that the record is about: the user finds it only there. */
  at?: string
  /**
   * Which farm, lorry or certificate the record is about. The question before it comes back says so, and so does the list of
   * all that were sent in vain, in which otherwise the first words of the record stand.
   */
  about?: (record: Partial<Kept>) => string
  /** What is never written to the phone: a secret, or what has to be done anew. Whoever comes back finds all else. */
  without?: (keyof Kept)[]
  /** Days that nobody has chosen, and that can't have passed when the record is sent. */
  ahead?: (keyof Kept)[]
  /** There can be only one such record: the form was opened for it. */
  isOnly?: boolean
  /** What else belongs to putting a record back, which may have been sent in vain. */
  restored?: (wasSent: boolean) => unknown
  /** What else is emptied, beside the record, when another one begins in the form. */
  emptied?: () => unknown
  /** A new record, where the form may have been opened with something told. */
  anew?: () => Kept
  /** Where a draft waits that has to make room; without it, among all unsent records. */
  aside?: (text: string) => Waiting
}

/** What became of a record when it was sent. It is kept with the record. */
interface Fate {
  sentFrom?: SentFrom
  /** There is no answer, or none yet. */
  mayBeStored?: boolean
}

export const readKept = <Kept>(text?: string | null): Partial<Kept> & Fate => ({ ...readJson<Partial<Kept>>(text) })

/**
 * Keeps the new record in a form on the phone. It stands in one place: as the `draft` of the form while it is filled, and from
 * when it is sent by itself, among all unsent records. There it is until it has arrived, or its user deletes it.
 */
export function useKeeping<Kept extends object>(
  draft: DraftStore,
  record: Kept,
  { at, about, without = [], ahead, isOnly, restored, emptied, anew, aside }: KeepingOptions<Kept>,
) {
  const view = useView()
  const purpose = draft.name ?? view.address
  const store = shallowRef<DraftStore>(draft)
  const fate = shallowReactive<Fate>({})
  const isOnItsWay = shallowRef(false)
  const presetDays = usePresetDays(record, ahead, () => !!fate.sentFrom)
  const saving = useSaving(save)
  /** Whoever begins another record finds what the user has changed as it was before, and all that the server brings. */
  const changes = useChanges(record, saving.soon)

  const mayBeStored = (): boolean | undefined =>
    fate.mayBeStored || (isOnItsWay.value && underWay.isRunning) || undefined
  // Written at once: the client may end before an answer comes.
  watch(mayBeStored, () => isOnItsWay.value && store.value.set(asText()), { flush: 'sync' })
  watch(unanswered, () => isOnItsWay.value && Object.assign(fate, { mayBeStored: true }), { flush: 'sync' })

  function asText(): string {
    const kept: Partial<Kept> = presetDays.without({ ...record })
    for (const name of without) delete kept[name]
    return JSON.stringify({ ...kept, ...fate, mayBeStored: mayBeStored() })
  }

  const blank = (): Kept => withBlocksOf(record, anew?.() ?? { ...copyOf(record), ...copyOf(changes.before) }) as Kept

  /** Whoever has taken everything back has no draft. */
  function save(): unknown {
    return store.value.set(isHeld() || keeper.isFilled() ? asText() : '')
  }

  const aboutOf = (text: string): string => (about?.(readKept(text)) || wordsIn(readKept(text))).trim()
  const storeOf = (unsent: Omit<UnsentRecord, 'about' | 'text'>): Waiting => unsentStore(unsent, aboutOf)
  const opened = openedFor(view)
  const newStore = (): Waiting => storeOf(newUnsent(view, purpose, at))
  const isHeld = (): boolean => store.value !== draft

  /** The record stands there from now on. On a full phone it stays where it was. */
  async function moveTo(next: Waiting): Promise<boolean> {
    const former = store.value
    saving.cancel()
    store.value = next
    const isKept = await next.keep(asText())
    if (!isKept) store.value = former
    else if (former.name !== next.name) former.clear()
    return isKept
  }

  /** What stands in the form is another record from now on. */
  function turnTo(next: DraftStore, kept: Partial<Kept>, { sentFrom, mayBeStored }: Fate = {}): void {
    saving.cancel()
    changes.rest()
    store.value = next
    Object.assign(fate, { sentFrom, mayBeStored })
    putBack(record, kept)
  }

  /** A draft makes room for another one. Without a store where it waits it is given up. */
  async function dropDraft(text: string, waiting?: Waiting): Promise<boolean> {
    if (waiting && !(await waiting.keep(text))) return false
    await draft.clear()
    if (!waiting) void dropPictures(readKept(text))
    return true
  }

  const keeper: Keeper<Kept> = {
    wouldLose: () => !!draft.isNowhere && changes.areMade() && keeper.isFilled() && !isHeld(),
    isHeld,
    sentFrom: () => fate.sentFrom && placed(fate.sentFrom),
    hold(from) {
      fate.sentFrom = keeper.sentFrom() ?? from
      return moveTo(isHeld() ? (store.value as Waiting) : newStore())
    },
    sending(send) {
      isOnItsWay.value = true
      return send().finally(() => {
        isOnItsWay.value = false
      })
    },
    clear() {
      const taken = photoListsIn(record).flat()
      store.value.clear()
      turnTo(draft, {})
      // What follows now may keep some of them.
      void nextTick().then(() => dropPictures(taken))
    },
    isFilled(names = (Object.keys(record) as (keyof Kept)[]).filter(name => !without.includes(name)), told) {
      const fresh = withBlocksOf(record, { ...changes.before, ...told }) as Partial<Kept>
      const isChanged = (name: keyof Kept): boolean =>
        JSON.stringify(record[name]) !== JSON.stringify((name in fresh ? fresh : record)[name])
      // All are read, so that whoever asks hears of each.
      return names.filter(isChanged).length > 0
    },
    get begin() {
      return isOnly && isHeld() ? undefined : begin
    },
  }

  async function begin(stays?: Partial<Kept>): Promise<boolean> {
    if (isHeld()) {
      await saving.flush()
      // The draft of a third one may stand where the next begins.
      const text = (await draft.get()) ?? ''
      if (text && !(await dropDraft(text, aside?.(text) ?? newStore()))) return false
    } else await dropDraft(asText())
    turnTo(draft, { ...blank(), ...presetDays.anew(), ...stays })
    await emptied?.()
    return true
  }

  /** The form goes on with what stands there. */
  async function goOn(next: DraftStore): Promise<void> {
    const { sentFrom, mayBeStored, ...rest } = readKept<Kept>(await next.get())
    const kept = rest as Partial<Kept>
    await withoutLostFiles(kept).finally(wait())
    turnTo(next, withBlocksOf(record, { ...blank(), ...kept }), { sentFrom, mayBeStored })
    if (mayBeStored) void alert(`上次提交后没有收到服务器答复，记录可能已经保存。${CHECK_FIRST}`)
    await restored?.(!!sentFrom)
  }

  const closing = new AbortController()
  onScopeDispose(() => closing.abort())

  /** Only a clear no is one. A form that has closed meanwhile goes on with nothing. */
  async function isWanted(text: string, isDeletedByNo = false): Promise<boolean> {
    const lines = [aboutOf(text), '是否继续编辑？', isDeletedByNo && '选择“否”将删除这份内容。'].filter(Boolean)
    const answer = await yesOrNo(lines.join('\n'), { title: '存在本地未上传表单', until: closing.signal })
    return closing.signal.aborted ? new Promise(() => {}) : answer !== false
  }

  return {
    keeper,
    store,
    newStore,
    /** The one for which the form was opened from the list of all that were sent in vain. */
    opened: opened && storeOf(opened),
    dropDraft,
    moveTo,
    goOn,
    isWanted,
    save,
    /** Those that were sent in vain from such a form, the newest last. */
    unsent: (): Waiting[] => unsentFor(purpose).map(storeOf),
    /** Offers the last one of them. Answers whether the form goes on with it. */
    async offerUnsent(isFor: (unsent: Partial<Kept>) => boolean, silently = false): Promise<boolean> {
      const unsent = unsentFor(purpose).findLast(one => !one.isDeclined && isFor(readKept(one.text)))
      if (!unsent) return false
      if (silently || (await isWanted(unsent.text))) {
        await goOn(storeOf(unsent))
        return true
      }
      void keepUnsent({ ...unsent, isDeclined: true })
      toast('原记录未删除，可在首页底部的“未提交”中找到。')
      return false
    },
    /** Writes from now on what the user does. */
    start: changes.fromNextTouch,
  }
}

/** What isn't there stays so. */
const copyOf = (values: object): object =>
  Object.fromEntries(Object.entries(values).map(([name, value]) => [name, value && JSON.parse(JSON.stringify(value))]))

/** Lists and records within the record stay the same ones: the form may hold them. What has a setter is put back by that. */
function putBack(record: object, kept: object): void {
  const now = record as Record<string, unknown>
  for (const [name, value] of Object.entries(kept)) {
    const held = now[name]
    const isOwn = !!Object.getOwnPropertyDescriptor(record, name)?.set
    if (isOwn || !isObject(held) || !isObject(value) || Array.isArray(held) !== Array.isArray(value)) now[name] = value
    else if (Array.isArray(held)) held.splice(0, held.length, ...(value as unknown[]))
    else {
      for (const former of Object.keys(held)) if (!(former in value)) delete (held as Record<string, unknown>)[former]
      putBack(held, value)
    }
  }
}

const isObject = (value: unknown): value is object => typeof value === 'object' && value !== null

/** A picture whose file is gone can't be sent, so it isn't put back. */
async function withoutLostFiles(kept: object): Promise<void> {
  for (const photos of photoListsIn(kept)) {
    const there = await Promise.all(photos.map(({ path }) => files.exists(path)))
    photos.splice(0, photos.length, ...photos.filter((_, place) => there[place]))
  }
}
