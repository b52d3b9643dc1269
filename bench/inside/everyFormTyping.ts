import { nextTick } from 'vue'
import { ofEveryForm, onTop } from '../forms'
import { frame, measure, median, SLOWED } from '../measure'

async function costOfKey(field: HTMLInputElement): Promise<number> {
  const taken: number[] = []
  for (let key = 0; key < 5; key++) {
    const start = performance.now()
    // Short enough for any field, and a change each time.
    field.value = key % 2 ? '12' : '1'
    field.dispatchEvent(new Event('input', { bubbles: true }))
    await nextTick()
    taken.push(performance.now() - start)
    await frame()
  }
  return median(taken)
}

export default measure({
  name: 'a key typed into any field of any form (ms, median)',
  limit: 4,
  slowed: SLOWED.key,
  take: () =>
    ofEveryForm(async open => {
      const view = await open()
      await new Promise(resolve => setTimeout(resolve, 200))
      // Some filing forms share one draft, and offer what was just typed into another.
      document.querySelector<HTMLElement>('.dialog button')?.click()
      await frame()
      const taken: number[] = []
      for (const field of onTop<HTMLInputElement>('.van-field :is(input, textarea):read-write')) {
        if (field.checkVisibility()) taken.push(await costOfKey(field))
      }
      view.close()
      return taken
    }),
})
