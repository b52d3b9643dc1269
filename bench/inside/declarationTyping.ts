/*
 * Types 60 characters into one field of the declaration form and takes the median time from the
 * change until Vue has flushed its updates.
 */
import { nextTick } from 'vue'
import { openView } from '#platform'
import { frame, measure, median, SLOWED } from '../measure'

export default measure({
  name: 'a key typed into the declaration form (ms, median)',
  limit: 4,
  slowed: SLOWED.key,
  async take() {
    const view = await openView('pages/jy_shenbao_form')
    await new Promise(resolve => setTimeout(resolve, 1000))
    const field = document.querySelector<HTMLInputElement>('input[placeholder="货主"]')
    if (!field) throw new Error('no field to type into')
    const taken: number[] = []
    for (let key = 0; key < 60; key++) {
      const start = performance.now()
      field.value += '东'
      // Setting value from a script fires no event, so the form learns of the character only
      // through this one.
      field.dispatchEvent(new Event('input', { bubbles: true }))
      await nextTick()
      taken.push(performance.now() - start)
      await frame()
    }
    view?.close()
    return median(taken)
  },
})
