/*
 * Drives `growTexts` with the browser's own sizing denied, so that the fallback has to do the
 * work. Each line is 20px high without padding or border, so a height in pixels is a count of
 * lines. Fitting may wait for an animation frame, hence the polling.
 */
import { afterEach, expect, test, vi } from 'vitest'
import { userEvent } from 'vitest/browser'
import { growTexts } from './growingTexts'

afterEach(() => document.body.replaceChildren())

test('where the browser leaves it to the client, a field is as high as its text, however that came', async () => {
  vi.spyOn(CSS, 'supports').mockReturnValue(false)
  growTexts()
  const page = Object.assign(document.createElement('main'), { hidden: true })
  page.innerHTML = '<div><textarea rows="1" style="line-height: 20px; padding: 0; border: 0"></textarea></div>'
  const field = page.querySelector('textarea') as HTMLTextAreaElement
  const isHigh = (height: number) => expect.poll(() => field.clientHeight).toBe(height)

  field.value = 'one\ntwo\nthree'
  document.body.append(page)
  // Lets a fitting run while the field is hidden and measures 0. Only the resize when it's shown
  // can then lead to 60.
  await new Promise(requestAnimationFrame)
  page.hidden = false
  await isHigh(60)
  field.value = 'one'
  await isHigh(20)
  await userEvent.type(field, '\ntwo')
  await isHigh(40)
  field.style.width = '30px'
  field.value = 'one two'
  // At 30px the two words no longer share a line: 2 × 20.
  await isHigh(40)
})

test('the line that is being typed stays in sight, and the field fits its text when the phone is turned', async () => {
  vi.spyOn(CSS, 'supports').mockReturnValue(false)
  growTexts()
  document.body.innerHTML = `
    <main style="height: 60px; overflow: auto">
      <div><textarea rows="1" style="display: block; line-height: 20px; padding: 0; border: 0"></textarea></div>
    </main>`
  const [page, field] = ['main', 'textarea'].map(name => document.querySelector(name) as HTMLElement)
  await userEvent.type(field as HTMLElement, '1{Enter}2{Enter}3{Enter}')
  // Three breaks make four lines, 4 × 20 = 80, which is 20 more than the page shows.
  await expect.poll(() => field?.clientHeight).toBe(80)
  expect(page?.scrollTop).toBeGreaterThan(10)
  await userEvent.type(field as HTMLElement, 'four five')
  ;(field as HTMLElement).style.width = '40px'
  // The last line wraps between its two words, so four lines become five.
  await expect.poll(() => field?.clientHeight).toBe(100)
})
