import { storage } from '#platform'
import { getState } from '#requests'
import { costOf, openInspection } from '../inspection'
import { measure } from '../measure'

export default measure({
  name: 'an answer tapped or a key typed in the inspection, with its draft (ms, the greater median)',
  limit: 4,
  account: 'mnt',
  async take() {
    await openInspection()
    const answers = document.querySelectorAll<HTMLElement>('[aria-label="体温是否正常"] [role="radio"]')
    const field = document.querySelector<HTMLInputElement>('input[placeholder^="此处填写检测报告编号"]')
    if (!field) throw new Error('no field to type into')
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
