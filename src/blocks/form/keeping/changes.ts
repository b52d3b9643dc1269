import { getCurrentInstance, onMounted, onScopeDispose, ReactiveEffect, shallowReactive } from 'vue'
import { dropPictures } from '#blocks/photos'
import { useUnloadQuestion, useView, yesOrNo } from '#platform'
import { isFillingIn, isPuttingIn } from '#requests'
import { type Keeper, nothingKept } from './keeper'

/** For a form whose record isn't kept: whoever leaves it after a change is asked first. */
export function useLeavingQuestion(record: object): Keeper {
  const changes = useChanges({ record })
  onMounted(changes.fromNextTouch)
  askBeforeLeaving(record, changes.areMade)
  return {
    ...nothingKept,
    wouldLose: changes.areMade,
    clear() {
      changes.rest()
      void dropPictures(record)
    },
  }
}

/** Whoever turns back, reloads or closes the page is asked first whenever that `wouldLose` something. */
export function askBeforeLeaving(record: object, wouldLose: () => boolean): void {
  const view = useView()
  // A form that a frame hosts is left together with it.
  const page = view.parent ?? view

  async function leaveIfSure(): Promise<void> {
    if ((await yesOrNo('离开后，未保存的修改将会丢失。', { yes: '继续修改', no: '离开' })) !== false) return
    page.close()
    void dropPictures(record)
  }

  view.onBack(() => wouldLose() && void leaveIfSure())
  useUnloadQuestion(wouldLose)
}

/**
 * Tells when the user has changed a record, and remembers what stood `before` in its fields. What comes from the server is no
 * change, however late it comes. What the form chooses from it isn't one either, but is chosen anew for the next record.
 * Whoever is told reads the `texts`. Until then no other change of that field is told: to read a long table at each key would
 * take longer than the key.
 */
export function useChanges<Held extends object>(record: Held, onChange?: () => void) {
  const before = shallowReactive<Partial<Held>>({}) as Partial<Held>
  let isBegun = false
  let isTouched = false
  let isChanged = false
  const unread = new Set<keyof Held>()
  const texts: Partial<Record<keyof Held, string>> = {}
  const readings = new Map<keyof Held, ReactiveEffect<string>>()

  function read(name: keyof Held): string {
    const text = readings.get(name)?.run() ?? JSON.stringify(record[name])
    texts[name] = text
    return text
  }

  for (const name of Object.keys(record) as (keyof Held)[]) {
    const reading = new ReactiveEffect(() => JSON.stringify(record[name]))
    reading.scheduler = () => unread.has(name) || note(name)
    readings.set(name, reading)
    read(name)
  }

  function note(name: keyof Held): void {
    const isTold = isTouched && !isFillingIn()
    if (!isTold || !isChanged || !(name in before)) {
      const was = texts[name]
      if (read(name) === was) return
      if (isBegun && !isPuttingIn() && !(name in before)) before[name] = was && JSON.parse(was)
    }
    if (!isTold) return
    isChanged = true
    unread.add(name)
    onChange?.()
  }

  function readAll(): typeof texts {
    unread.clear()
    for (const name of Object.keys(record) as (keyof Held)[]) read(name)
    return { ...texts }
  }

  const fromNextTouch = useNextTouch(() => {
    isBegun = true
    isTouched = true
  })

  return {
    before,
    areMade: (): boolean => isChanged,
    fromNextTouch,
    /** What stands in the fields, each as JSON. */
    texts: readAll,
    /**
     * Another record stands there. What changes until the next touch isn't the user's; what he had `entered` before, as in a
     * draft, counts as changed.
     */
    rest(entered = false): void {
      readAll()
      isBegun = true
      isTouched = false
      isChanged = entered
      fromNextTouch()
    },
  }
}

/** Calling what this returns waits for the next tap or key of the user on the screen of this form. */
export function useNextTouch(onTouch: () => void): () => void {
  const form = getCurrentInstance()
  let waiting: AbortController | undefined
  onScopeDispose(() => waiting?.abort())
  return () => {
    waiting?.abort()
    waiting = new AbortController()
    const { signal } = waiting
    const screen = (form?.proxy?.$el as Node | undefined)?.parentElement
    // A zero makes way as soon as its field is entered, before the tap itself is heard of.
    for (const touch of ['focus', 'input', 'click', 'keydown']) {
      screen?.addEventListener(
        touch,
        () => {
          waiting?.abort()
          onTouch()
        },
        { capture: true, signal },
      )
    }
  }
}
