import { nextTick } from 'vue'
import { files, openView } from '#platform'
import { frame, median } from './measure'

const task_table_info = {
  ...{ task_guid: 'task-3', task_work_guid: 'task-3-1', check_table_id: 'table-long' },
  ...{ work_type: 1, check_state: 0, is_last: 0 },
}

export const itemsDrawn = (count: number): Promise<void> =>
  new Promise(resolve => {
    const watcher = new MutationObserver(() => {
      if (document.querySelectorAll('.check-item').length < count) return
      watcher.disconnect()
      resolve()
    })
    watcher.observe(document.body, { childList: true, subtree: true })
  })

/** Opens the daily inspection of 200 items, and waits until more than a screen of them is there and laid out. */
export async function openLongTable(): Promise<{ close(): void } | undefined> {
  const [, view] = await Promise.all([itemsDrawn(20), openView('pages/richang_form', { extras: { task_table_info } })])
  document.body.getBoundingClientRect()
  return view
}

/** What one change costs until it is drawn and the database is handed to its file, were that done without a pause. */
export async function costOf(change: (round: number) => void): Promise<number> {
  const { write } = files
  const taken: number[] = []
  for (let round = 0; round < 60; round++) {
    const handedOver = new Promise<{ written: Promise<void> }>(resolve => {
      files.write = (...what) => {
        const written = write(...what)
        resolve({ written })
        return written
      }
    })
    const start = performance.now()
    change(round)
    dispatchEvent(new Event('pagehide'))
    const [{ written }] = await Promise.all([handedOver, nextTick()])
    taken.push(performance.now() - start)
    await written
    await frame()
  }
  files.write = write
  return median(taken)
}
