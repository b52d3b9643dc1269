import { type MaybeRefOrGetter, onMounted, type Ref, shallowReactive, toValue, watch, watchEffect } from 'vue'
import { attempt, whenConnected } from '#platform'
import {
  type Ask,
  app,
  askedQuietly,
  fillIn,
  lookup,
  type Need,
  type Option,
  type PickerEntry,
  type Policy,
  quietly,
  useNeed,
  useNewestAsk,
} from '#requests'

/** What a field offers: a fixed list, or one that is fetched. */
export interface Choices<Entry extends PickerEntry = PickerEntry> {
  entries: Entry[]
  /** They were asked for and didn't come. */
  missing?: boolean
  /** They came, and there are none to choose from. */
  none?: boolean
  load?: () => Promise<Entry[]>
}

interface FetchedChoices<Entry extends PickerEntry = PickerEntry> extends Choices<Entry>, Need {
  /** Waits for the answer that is under way, or asks again. */
  load: () => Promise<Entry[]>
  /** Asks again in any case: the list has changed. */
  reload: () => Promise<Entry[]>
}

/**
 * Fetches the choices when the form opens, and again for whoever needs them when that failed. When what they `follow`
 * changes, the former ones go at once; only the answer to the newest question counts. Of those that come `quietly`, who
 * taps their field is the first to read that they can't be had.
 */
export function useChoices<Entry extends PickerEntry>(
  fetch: (ask: Ask) => Promise<Entry[] | undefined>,
  follow?: () => unknown,
  { quietly = false } = {},
): FetchedChoices<Entry> {
  const ask = useNewestAsk()
  let loading: Promise<Entry[]> | undefined
  /** Whoever waits for the answer under way will read why it doesn't come. */
  let isTold = false

  function fetchBy(asking: Ask): Promise<Entry[]> {
    isTold = asking === ask
    const own: Promise<Entry[]> = attempt(() => fetch(asking)).then(found => {
      if (loading !== own) return loading ?? choices.entries
      loading = undefined
      void fillIn(() => {
        choices.entries = found ?? choices.entries
        choices.missing = !found && !choices.entries.length
        choices.none = !!found && !choices.entries.length
      })
      return choices.entries
    })
    loading = own
    return own
  }

  const reload = (): Promise<Entry[]> => fetchBy(ask)

  const choices = shallowReactive<FetchedChoices<Entry>>({
    entries: [],
    load: () => (isTold && loading) || reload(),
    reload,
    lacks: (): boolean => !choices.entries.length && (!!choices.missing || !!loading),
    get: () => loading ?? fetchBy(askedQuietly(ask)),
    // The form may have taken one of them by itself.
    offers: (): boolean => choices.entries.length > 0,
  })
  onMounted(quietly ? choices.get : choices.load)
  whenConnected(() => choices.missing && choices.get())
  if (follow) {
    watch(follow, () => {
      Object.assign(choices, { entries: [], missing: false, none: false })
      void reload()
    })
  }
  return choices
}

/** One of the server's numbered option lists. What the phone has kept shows at once and is renewed behind. */
export function useOptions(list: MaybeRefOrGetter<number>): FetchedChoices {
  async function renew(ask: Ask, number: number, policy: Policy<Option[]>): Promise<PickerEntry[] | undefined> {
    const owner = app.optionsOwner()
    const options = await ask(app.GetOption, [number], policy)
    if (options) app.keepOptions(number, options, owner)
    return options && asEntries(options)
  }

  const choices = useChoices(
    async ask => {
      const number = toValue(list)
      const kept = asEntries(app.keptOptions(number))
      if (!kept.length) return renew(ask, number, lookup)
      void renew(ask, number, quietly).then(found => {
        if (found?.length && textsIn(found) !== textsIn(kept))
          void fillIn(() => Object.assign(choices, { entries: found }))
      })
      return kept
    },
    () => toValue(list),
  )
  return choices
}

/**
 * Puts in what a list offers first, or what else is `suggested`, where there is no answer: only its user changes what he has
 * said. What was put in from a list on the phone goes again when the server no longer has it. The record isn't whole
 * without it.
 */
export function useSuggestion<Entry extends PickerEntry>(
  choices: Choices<Entry> & Need,
  answer: Ref<unknown>,
  suggested: () => Entry | undefined = () => choices.entries[0],
): void {
  let taken: unknown
  watchEffect(() => {
    const isGone = answer.value === taken && choices.entries.every(({ value }) => value !== taken)
    const entry = answer.value && !isGone ? undefined : suggested()
    if (entry) answer.value = taken = entry.value
  })
  useNeed({ ...choices, lacks: () => !answer.value && choices.lacks() })
}

/** A fixed list of words, each of which is its own value. */
export const choicesOf = (...texts: string[]): Choices => ({ entries: texts.map(text => ({ value: text, text })) })

/** A fixed list of words with their codes. */
export const codedChoices = (...entries: [code: string | number, text: string][]): Choices => ({
  entries: entries.map(([code, text]) => ({ value: String(code), text })),
})

/** The same where the codes count from 1. */
export const numberedChoices = (...texts: string[]): Choices =>
  codedChoices(...texts.map((text, place): [number, string] => [place + 1, text]))

/** Words can be read without their list, so one that has left it since it was chosen, and is still sent, is still seen. */
export const areWords = (entries: PickerEntry[]): boolean =>
  entries.length > 0 && entries.every(({ value, text }) => value === text)

const textsIn = (entries: PickerEntry[]): string => JSON.stringify(entries.map(({ text }) => text))

export const asEntries = (options: Option[]): PickerEntry[] =>
  options.map(({ pname }) => ({ value: pname, text: pname }))
