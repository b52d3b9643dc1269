import { getCurrentInstance, onMounted, onScopeDispose, ReactiveEffect, watch } from 'vue'
import { forgetUnsent } from '#blocks/page'
import { dropUnused, forget, type Photo, photoListsIn } from '#blocks/photos'
import { useUnloadQuestion, useView, yesOrNo } from '#platform'
import { isFillingIn, isLoginLost } from '#requests'
import { isUnsent, setUnsent } from './submission'

export interface Unsent {
  /** The record is stored: nothing is left to keep, and these pictures neither. */
  clear(taken?: Photo[]): void
}

/** Whoever turns back, reloads or closes the page after a change is asked first, unless the record is kept. */
export function useLeavingQuestion(record: object, isKept = () => false): Unsent {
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
  function clear(taken: Photo[] = []): void {
    changed = false
    changes.fromNextTouch()
    forgetUnsent(view)
    void forget(taken)
  }

  async function leaveIfSure(): Promise<void> {
    if ((await yesOrNo('离开后，未保存的修改将会丢失。', { yes: '继续修改', no: '离开' })) !== false) return
    const taken = photoListsIn(record).flat()
    page.close()
    void dropUnused(taken.map(({ path }) => path))
  }

  onMounted(changes.fromNextTouch)
  // It has arrived.
  watch(
    () => isUnsent(view),
    isUnsent => isUnsent || clear(),
    { flush: 'sync' },
  )
  // A new record waits for its user until he has logged in again.
  watch(isLoginLost, isLost => isLost && wouldLose() && setUnsent(view), { flush: 'sync' })
  view.onBack(() => wouldLose() && void leaveIfSure())
  useUnloadQuestion(wouldLose)

  return { clear }
}

/**
 * Tells of every change to what `read` has read, without reading again: a deep `watch` would walk the whole record at each
 * key. What a form fills in by itself is no change, however late it comes.
 */
export function useChanges(read: () => string, onChange: () => void) {
  let touched = false
  const reading = new ReactiveEffect(read)
  reading.scheduler = () => touched && !isFillingIn() && onChange()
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
