import { getCurrentInstance, onMounted, onScopeDispose, ReactiveEffect } from 'vue'
import { dropUnused, photoListsIn } from '#blocks/photos'
import { useUnloadQuestion, useView, yesOrNo } from '#platform'
import { isFillingIn } from '#requests'

export interface Unsent {
  /** The record is stored: nothing is left to keep. */
  clear(): void
}

/**
 * For a record that has no draft: who turns back, reloads or closes the page after a change is asked first. What would be
 * `lost` may be something else than the changes.
 */
export function useUnsent(record: object, lost?: () => string | undefined): Unsent {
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

  async function leaveIfSure(): Promise<void> {
    const told = lost?.() ?? '离开后，未保存的修改将会丢失。'
    if ((await yesOrNo(told, { yes: '继续修改', no: '离开' })) !== false) return
    const taken = photoListsIn(record).flat()
    page.close()
    void dropUnused(taken.map(({ path }) => path))
  }

  onMounted(changes.fromNextTouch)
  view.onBack(() => changed && void leaveIfSure())
  useUnloadQuestion(() => changed)

  return {
    clear() {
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

/** What comes back waits for the next thing that the user does on the screen of this form, a tap or a key. */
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
