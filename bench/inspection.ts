import { nextTick } from 'vue'
import { openView, type View } from '#platform'
import { frame, median } from './measure'

/** Opens the inspection of some pigs, and waits until its questions and tests are there. */
export async function openInspection(): Promise<View | undefined> {
  const extras = { shenbao_guid: 'shenbao-25', data_title: 'to_jianyi' }
  const view = await openView('pages/jy_shenbao_form_detail', { extras })
  const parts = ['是否建立养殖档案', '体温是否正常', '非洲猪瘟']
  await new Promise<void>(drawn => {
    const changes = new MutationObserver(look)
    function look(): void {
      if (!parts.every(name => document.querySelector(`[aria-label="${name}"]`))) return
      changes.disconnect()
      drawn()
    }
    changes.observe(document.body, { childList: true, subtree: true })
    look()
  })
  return view
}

/** What it costs to do something again and again, the median. The page hides after each time, which writes the draft. */
export async function costOf(act: (round: number) => void): Promise<number> {
  const taken: number[] = []
  for (let round = 0; round < 60; round++) {
    const start = performance.now()
    act(round)
    await nextTick()
    dispatchEvent(new Event('pagehide'))
    taken.push(performance.now() - start)
    await frame()
  }
  return median(taken)
}
