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
  await new Promise(requestAnimationFrame)
  page.hidden = false
  await isHigh(60)
  field.value = 'one'
  await isHigh(20)
  await userEvent.type(field, '\ntwo')
  await isHigh(40)
  field.style.width = '30px'
  field.value = 'one two'
  await isHigh(40)
})
