/*
 * Times two kinds of change in the long check table, a tapped choice and a typed character, each
 * through costOf, and reports the greater of the two medians.
 */
import { costOf, itemsDrawn, openLongTable } from '../longTable'
import { measure, SLOWED } from '../measure'

export default measure({
  name: 'an answer or a key in that table, draft included (ms, the greater median)',
  limit: 4,
  slowed: SLOWED.key,
  account: 'mnt',
  async take() {
    const view = await openLongTable()
    await itemsDrawn(200)
    // Rounds 0, 1 and 2 tap indexes 0, 3 and 4, and the last of costOf's 60 rounds taps 119.
    const choices = document.querySelectorAll<HTMLInputElement>('.check-choice input')
    const text = document.querySelector<HTMLTextAreaElement>('.check-answer textarea')
    if (!text) throw new Error('no field to type into')
    // Yes and no in turn, down the table.
    const tapped = await costOf(round => choices[2 * round + (round % 2)]?.click())
    const typed = await costOf(() => {
      text.value += '东'
      text.dispatchEvent(new Event('input', { bubbles: true }))
    })
    view?.close()
    return Math.max(tapped, typed)
  },
})
