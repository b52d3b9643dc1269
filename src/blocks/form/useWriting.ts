import { shallowReactive, shallowRef, watch } from 'vue'
import { nextTime, pageOf, type UnsentRecord, unsentRecords, unsentStore } from '#blocks/page'
import { type Place, placeNow } from '#blocks/phone'
import { forget } from '#blocks/photos'
import { underWay, useView } from '#platform'
import { getState, unanswered } from '#requests'
import { type Keeper, useChanges } from './changes'
import { type Fate, readDraft } from './draftText'
import { usePresetDays } from './presetDays'
import { useSaving } from './useSaving'
import { wordsIn } from './wordsIn'

/** Where a record stands on the phone, as JSON: as the draft of its form, or by itself. */
export interface DraftStore {
  /** Tells it from other places. Several ways may lead to the same draft, and the address tells only one of them. */
  name?: string
  get(): string | null | undefined | Promise<string | null | undefined>
  set(draft: string): unknown
  clear(): unknown
}

/** Where a record waits by itself. */
export interface Waiting extends DraftStore {
  name: string
  get(): string
  /** Sets it and answers whether it would outlast the end of the browser. */
  keep(draft: string): Promise<boolean>
}

export interface WritingOptions<Kept> {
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
}

/**
 * Writes the record in a form to the phone with every change: as the draft of that form, and from when it is sent to a place
 * of its own, where it waits until it has arrived.
 */
export function useWriting<Kept extends object>(
  draft: DraftStore,
  record: Kept,
  { at, about, without = [], ahead }: WritingOptions<Kept>,
) {
  const view = useView()
  const purpose = draft.name ?? view.address
  let title = ''
  /** Where the record waits by itself, if it isn't the draft. */
  const held = shallowRef<Waiting>()
  const store = (): DraftStore => held.value ?? draft
  const fate = shallowReactive<Fate>({})
  const isOnItsWay = shallowRef(false)
  const withoutPresetDays = usePresetDays(record, ahead, () => !!fate.sentFrom)
  const changes = useChanges(asText, () => saving.soon())
  const save = (): unknown => store().set(changes.read())
  const saving = useSaving(save)

  function asText(): string {
    const kept: Partial<Kept> = withoutPresetDays({ ...record })
    for (const name of without) delete kept[name]
    // The client may end before an answer comes.
    const mayBeStored = fate.mayBeStored || (isOnItsWay.value && underWay.isRunning) || undefined
    return JSON.stringify({ ...kept, ...fate, mayBeStored })
  }

  watch(unanswered, () => isOnItsWay.value && Object.assign(fate, { mayBeStored: true }), { flush: 'sync' })

  function nameOf(text: string): string {
    const kept = readDraft(text) as Partial<Kept>
    return about?.(kept) || wordsIn(kept)
  }

  /** A new place in the list of all that were sent in vain. */
  function inList(): Waiting {
    const { address, extras } = pageOf(view)
    return unsentStore({ time: nextTime(), userid: getState().userid, at, address, extras, purpose, title }, nameOf)
  }

  /** What stands in the form is another record from now on, or none. */
  function turnTo(next?: Waiting, { sentFrom, mayBeStored }: Fate = {}): void {
    held.value = next
    Object.assign(fate, { sentFrom, mayBeStored })
  }

  /** The record waits there from now on, or by itself if it doesn't yet. */
  async function moveTo(next = held.value ?? inList()): Promise<boolean> {
    saving.cancel()
    const [former, place] = [held.value, store()]
    held.value = next
    const isKept = await next.keep(changes.read())
    // On a full phone it stays where it is.
    if (!isKept) held.value = former
    else if (place.name !== next.name) place.clear()
    return isKept
  }

  /** As far as the phone could tell then. */
  const firstPlace = (): Place => (Number(fate.sentFrom?.longitude) && fate.sentFrom) || placeNow()

  /** Writes nothing more before the user does something again. */
  function rest(): void {
    saving.cancel()
    changes.fromNextTouch()
  }

  const keeper: Required<Omit<Keeper, 'wouldLose' | 'letGo'>> = {
    entitle(given) {
      title = given
    },
    isHeld: () => !!held.value,
    place: firstPlace,
    hold() {
      fate.sentFrom = firstPlace()
      return moveTo()
    },
    whileOnItsWay(send) {
      isOnItsWay.value = true
      return send().finally(() => {
        isOnItsWay.value = false
      })
    },
    clear(taken = []) {
      rest()
      store().clear()
      turnTo()
      void forget(taken)
    },
  }

  return {
    keeper,
    store,
    inList,
    /** Those that were sent in vain from such a form. */
    unsent: (): UnsentRecord[] => unsentRecords().filter(one => one.purpose === purpose),
    storeOf: (one: UnsentRecord): Waiting => unsentStore(one, nameOf),
    /** The record as it is kept. */
    text: changes.read,
    save,
    flush: saving.flush,
    moveTo,
    turnTo,
    rest,
    fromNextTouch: changes.fromNextTouch,
  }
}
