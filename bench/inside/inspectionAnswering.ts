/*
 * Brings the inspection to a passed test, then times taps on one question and keys in one field,
 * and reports the greater median. At the end it checks that the draft really was written, since a
 * figure without that work would be too low.
 */
import { storage } from '#platform'
import { getState } from '#requests'
import { costOf, openInspection } from '../inspection'
import { frame, measure, SLOWED } from '../measure'

export default measure({
  name: 'an answer tapped or a key typed in the inspection, with its draft (ms, the greater median)',
  limit: 4,
  slowed: SLOWED.key,
  account: 'mnt',
  async take() {
    await openInspection()
    await new Promise(resolve => setTimeout(resolve, 1000))
    const answers = document.querySelectorAll<HTMLElement>('[aria-label="体温是否正常"] [role="radio"]')
    const field = document.querySelector<HTMLInputElement>('input[placeholder^="此处填写检测报告编号"]')
    if (!field) throw new Error('no field to type into')
    // With the test passed, each tap turns the result and with it the lower half of the form.
    for (const control of [
      '[aria-label="检测方法"]',
      '[role="menuitemradio"]',
      '[aria-label="非洲猪瘟"] [role="radio"]',
    ]) {
      // Each control may appear only after the click before it, so it is awaited frame by frame.
      while (!document.querySelector(control)) await frame()
      document.querySelector<HTMLElement>(control)?.click()
    }
    await frame()
    if (!document.querySelector('input[placeholder="检疫合格数量"]')?.checkVisibility())
      throw new Error('the animals do not pass')
    // Round 0 taps the second answer and round 1 the first, so that the choice changes with each
    // tap.
    const tap = await costOf(round => answers[(round + 1) % 2]?.click())
    const key = await costOf(() => {
      field.value += '7'
      field.dispatchEvent(new Event('input', { bubbles: true }))
    })
    const draft = storage.get(`$lljyform/${getState().userid}/shenbao-25`)
    if (!draft?.includes(field.value)) throw new Error('the draft was not written')
    return Math.max(tap, key)
  },
})
