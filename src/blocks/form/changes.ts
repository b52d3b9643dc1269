import { getCurrentInstance, onMounted, onScopeDispose, ReactiveEffect } from 'vue'
import { dropPictures } from '#blocks/photos'
import { useUnloadQuestion, useView, yesOrNo } from '#platform'
import { isFillingIn } from '#requests'
import { type Keeper, nothingKept } from './keeper'

/** Whoever turns back, reloads or closes the page after a change is asked first, unless the record is kept. */
export function useLeavingQuestion(record: object): Keeper {
  const { wouldLose, rest } = useChangedRecord(record)
  return {
    ...nothingKept,
    wouldLose,
    clear() {
      rest()
      void dropPictures(record)
    },
  }
}

/** Asks that question, and begins with the next change after a `rest`. */
export function useChangedRecord(record: object, isKept = () => false) {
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
    page.close()
    void dropPictures(record)
  }

  onMounted(changes.fromNextTouch)
  view.onBack(() => wouldLose() && void leaveIfSure())
  useUnloadQuestion(wouldLose)

  return {
    wouldLose,
    rest(): void {
      changed = false
      changes.fromNextTouch()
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
