import { getCurrentInstance, onMounted, onScopeDispose, ReactiveEffect } from 'vue'
import type { Place } from '#blocks/phone'
import { dropUnused, forget, type Photo, photoListsIn } from '#blocks/photos'
import { useUnloadQuestion, useView, yesOrNo } from '#platform'
import { isFillingIn } from '#requests'

/** What sees to it that nothing is lost of what stands in a form. The form names it as its `draft`. */
export interface Keeper {
  /** The record has arrived, or is given up: nothing is left to keep, and these pictures neither. */
  clear(taken?: Photo[]): void
  /** Whether something would be lost if the form closed now. */
  wouldLose?(): boolean
  /** The page says by which title the record would stand in the list of all that were sent in vain. */
  entitle?(title: string): void
  /**
   * The record is about to be sent, or can't be: from now on it waits by itself until it has arrived. Answers whether it would
   * outlast the end of the client.
   */
  hold?(): Promise<boolean>
  /** Where the user was when he sent it first, or where he is: whoever has to send it again may be elsewhere by then. */
  place?(): Place
  /** Whatever gets no answer while this runs may have been the record. */
  whileOnItsWay?<Reply>(send: () => Promise<Reply>): Promise<Reply>
  /** Whether the record waits by itself, and not as the draft of this form. */
  isHeld?(): boolean
  /** Another record begins in the form. Answers whether this one waits by itself, with its pictures. */
  letGo?(): Promise<boolean>
}

/** Whoever turns back, reloads or closes the page after a change is asked first, unless the record is kept. */
export function useLeavingQuestion(record: object, isKept = () => false): Keeper {
  const view = useView()
  // A form that a frame hosts is left together with it.
  const page = view.parent ?? view
  let changed = false
  const changes = useChanges(
    () => JSON.stringify(record),
    () => {
      changed = true
    },
  )
  const wouldLose = (): boolean => changed && !isKept()

  async function leaveIfSure(): Promise<void> {
    if ((await yesOrNo('离开后，未保存的修改将会丢失。', { yes: '继续修改', no: '离开' })) !== false) return
    const taken = photoListsIn(record).flat()
    page.close()
    void dropUnused(taken.map(({ path }) => path))
  }

  onMounted(changes.fromNextTouch)
  view.onBack(() => wouldLose() && void leaveIfSure())
  useUnloadQuestion(wouldLose)

  return {
    wouldLose,
    clear(taken = []) {
      changed = false
      changes.fromNextTouch()
      void forget(taken)
    },
  }
}

/**
 * Tells of every change to what `read` has read, without reading again: a deep `watch` would walk the whole record at each
 * key. What a form fills in by itself is no change, however late it comes.
 */
export function useChanges(read: () => string, onChange: () => void) {
  let touched = false
  const reading = new ReactiveEffect(read)
  // What has come is read at once, or a change to it would go unnoticed.
  reading.scheduler = () => touched && (isFillingIn() ? reading.run() : onChange())
  const nextTouch = useNextTouch(() => {
    touched = true
    reading.run()
  })

  function fromNextTouch(): void {
    touched = false
    nextTouch()
  }

  return { fromNextTouch, read: (): string => reading.run() }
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
    for (const touch of ['input', 'click', 'keydown']) {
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
