import { nextTick, onScopeDispose, shallowRef } from 'vue'
import { keepUnsent, newUnsent, openedFor, type UnsentRecord, unsentFor, unsentStore } from '#blocks/page'
import { placed, type SentFrom } from '#blocks/phone'
import { dropPictures, photoListsIn, withBlocksOf } from '#blocks/photos'
import { alert, files, perhapsStored, storage, toast, useView, wait, yesOrNo } from '#platform'
import { readJson } from '#requests'
import { useChanges } from './changes'
import type { Keeper } from './keeper'
import { usePresetDays } from './presetDays'
import { useSaving } from './useSaving'
import { wordsIn } from './wordsIn'

/** Where a record stands on the phone, as JSON. */
export interface DraftStore {
  /** Tells it from other stores. Several ways may lead to the same draft, and the address tells only one of them. */
  name: string
  get(): string
  set(text: string): unknown
  clear(): unknown
  /** Nothing is written there: the user is asked before he leaves what he has changed. */
  isNowhere?: boolean
}

/** Where a record waits by itself. */
export interface Waiting extends DraftStore {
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
  /** Where the record waits for which the form was opened, if that isn't among all unsent ones. */
  from?: Waiting
  /** What else belongs to putting a record back, which may have been sent in vain, and may have arrived then. */
  restored?: (wasSent: boolean, mayBeStored: boolean) => unknown
  /** What else is emptied, beside the record, when another one begins in the form. */
  emptied?: () => unknown
}

/** All that is known of the record in a form, beside what it says. It is never changed, only replaced as a whole. */
interface State {
  /** Where the record stands: as the draft of its form, or where it waits by itself. */
  store: DraftStore
  /** Where and when it was sent first. This is kept with the record, and so is the next. */
  sentFrom?: SentFrom
  /** It may have arrived: there is no answer, or none yet. */
  mayBeStored?: boolean
}

const readKept = <Kept>(text?: string | null): Partial<Kept> & Omit<State, 'store'> => ({
  ...readJson<Partial<Kept>>(text),
})

/**
 * Keeps the new record in a form on the phone. It stands in one place: as the `draft` of the form while it is filled, and from
 * when it is sent by itself, among all unsent records. There it is until it has arrived, or its user deletes it.
 */
export function useKeeping<Kept extends object>(
  draft: DraftStore,
  record: Kept,
  { at, about, without = [], ahead, isOnly, from, restored, emptied }: KeepingOptions<Kept>,
) {
  const view = useView()
  /** Only `moveTo`, `become` and `sending` replace it. */
  const state = shallowRef<State>({ store: draft })
  /** What a form has put in by itself isn't entered. */
  const isEntered = (): boolean => keeper.waits() || (changes.areMade() && keeper.isFilled())
  const presetDays = usePresetDays(record, ahead, isEntered)
  const saving = useSaving(save)
  /** Whoever begins another record finds what the user has changed as it was before, and all that the server brings. */
  const changes = useChanges(record, saving.soon)

  /** All that is kept of the record, as JSON. */
  function asText(): string {
    const texts = presetDays.without(changes.texts())
    for (const name of without) delete texts[name]
    const { sentFrom, mayBeStored } = state.value
    const known = { ...texts, sentFrom: JSON.stringify(sentFrom), mayBeStored: JSON.stringify(mayBeStored) }
    const entries = Object.entries(known).filter(([, text]) => text !== undefined)
    return `{${entries.map(([name, text]) => `${JSON.stringify(name)}:${text}`).join()}}`
  }

  const blank = (): Kept => withBlocksOf(record, { ...copyOf(record), ...copyOf(changes.before) }) as Kept

  /** Whoever has taken everything back has no draft. */
  function save(): unknown {
    const text = asText()
    return state.value.store.set(keeper.waits() || keeper.isFilled() ? text : '')
  }

  const aboutOf = (text: string): string => (about?.(readKept(text)) || wordsIn(readKept(text))).trim()
  const storeOf = (unsent: Omit<UnsentRecord, 'about' | 'text'>): Waiting => unsentStore(unsent, aboutOf)
  const opened = openedFor(view)
  const newStore = (): Waiting => storeOf(newUnsent(view, draft.name, at))

  /** The record stands there from now on. On a full phone it stays where it was. */
  async function moveTo(store: Waiting, news: Omit<State, 'store'> = {}): Promise<boolean> {
    const former = state.value.store
    saving.cancel()
    state.value = { ...state.value, ...news, store }
    const isKept = await store.keep(asText())
    if (isKept) {
      if (former.name !== store.name) former.clear()
    } else {
      state.value = { ...state.value, store: former }
      save()
    }
    return isKept
  }

  const ownStore = (): Waiting => (keeper.waits() ? (state.value.store as Waiting) : newStore())

  /** What stands in the form is another record from now on. */
  function become(next: State, kept: Partial<Kept>): void {
    saving.cancel()
    changes.rest()
    state.value = next
    putBack(record, kept)
  }

  function giveUp(text: string): void {
    draft.clear()
    void dropPictures(readKept(text))
  }

  const keeper: Keeper = {
    wouldLose: () => !!draft.isNowhere && isEntered() && !keeper.waits(),
    waits: () => state.value.store !== draft,
    sentFrom: () => state.value.sentFrom && placed(state.value.sentFrom),
    moveTo,
    hold: from => moveTo(ownStore(), { sentFrom: keeper.sentFrom() ?? from }),
    async sending(request, from) {
      const { mayBeStored, sentFrom } = state.value
      await moveTo(ownStore(), { sentFrom: keeper.sentFrom() ?? from, mayBeStored: true })
      // The client may end before an answer comes.
      await storage.written()
      const result = await request()
      // Whoever has closed the form meanwhile isn't told what came: for him it may have arrived.
      if (!result.mayBeStored && view.alive) {
        state.value = { ...state.value, mayBeStored, sentFrom }
        saving.soon()
      }
      return result
    },
    clear() {
      const taken = photoListsIn(record).flat()
      state.value.store.clear()
      become({ store: draft }, {})
      // What follows now may keep some of them.
      void nextTick().then(() => dropPictures(taken))
    },
    isFilled() {
      const fresh = withBlocksOf(record, changes.before) as Partial<Kept>
      const names = Object.keys(fresh) as (keyof Kept)[]
      return names.some(name => !without.includes(name) && !isEqual(record[name], fresh[name]))
    },
    get begin() {
      return isOnly && keeper.waits() ? undefined : begin
    },
  }

  async function begin(): Promise<boolean> {
    if (keeper.waits()) {
      await saving.flush()
      // The draft of a third one may stand where the next begins, and waits by itself then.
      const text = draft.get()
      if (text && !(await newStore().keep(text))) return false
      if (text) draft.clear()
    } else giveUp(asText())
    become({ store: draft }, { ...blank(), ...presetDays.anew() })
    await emptied?.()
    return true
  }

  /** The form goes on with what stands there. */
  async function goOn(store: DraftStore): Promise<void> {
    const { sentFrom, mayBeStored, ...rest } = readKept<Kept>(store.get())
    const kept = rest as Partial<Kept>
    await withoutLostFiles(kept).finally(wait())
    become({ store, sentFrom, mayBeStored }, withBlocksOf(record, { ...blank(), ...kept }))
    changes.rest(true)
    if (mayBeStored) void alert(perhapsStored('上次提交后没有收到服务器答复，'))
    await restored?.(!!sentFrom, !!mayBeStored)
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
    /** The one for which the form was opened, mostly from the list of all that were sent in vain. */
    opened: opened ? storeOf(opened) : from,
    giveUp,
    goOn,
    isWanted,
    /** Offers the last one that was sent in vain from such a form. Answers whether the form goes on with it. */
    async offerUnsent(isFor: (unsent: Partial<Kept>) => boolean, silently = false): Promise<boolean> {
      const unsent = unsentFor(draft.name).findLast(one => !one.isDeclined && isFor(readKept(one.text)))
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

/** Whether both are the same as JSON. It ends at the first difference, where long tables would take a while to write out. */
function isEqual(one: unknown, other: unknown): boolean {
  if (!isObject(one) || !isObject(other)) return one === other
  const [parts, others] = [one, other] as [Record<string, unknown>, Record<string, unknown>]
  const isSame = (name: string): boolean => isEqual(parts[name], others[name])
  return Object.keys(parts).every(isSame) && Object.keys(others).every(name => name in parts || isSame(name))
}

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
