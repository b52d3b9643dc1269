import { expect, test, vi } from 'vitest'
import { back, openViews, runtime } from '#platform'
import { breakServer } from './client'
import { readyFor } from './forms/driver'
import { fillForm, sendForm } from './forms/fill'
import { forms } from './forms/table'

// Whoever taps reads what became of it: only a yes closes a form, and a no is told in the server's own words.

const REASON = '库房盘点中'
const answer = (status: number) => ({ body: JSON.stringify({ status, msg: REASON }) })
const NOES = [answer(-5), answer(0), { status: 500 }, { body: '<html>' }]
/** Some of them are no more than a no to some forms. */
const LOST = [answer(-2), answer(-9)]

const restarts = (): number => vi.mocked(runtime.restart).mock.calls.length

/** One only keeps its records, which go out later. */
const sending = Object.keys(forms).filter(name => !forms[name]?.afterwards)

test.for(sending)('%s', async name => {
  const form = await readyFor(name)
  const view = await form.open()
  await form.first?.()
  await fillForm(form.wishes)
  for (const fault of [...NOES, ...LOST]) {
    const before = restarts()
    await breakServer({ path: form.to, times: 1, ...fault })
    const said = await sendForm()
    const what = `${JSON.stringify(fault)}: ${said.join()}`
    expect(said.join(), what).not.toMatch(/成功|已入库/)
    if (restarts() > before) return
    expect(view?.alive, what).toBe(true)
    expect(said.at(-1) ?? '', what).toMatch('body' in fault && fault.body.includes(REASON) ? REASON : /./)
    // A question may have led to the record that stands in the way.
    if (openViews().at(-1) !== view) back()
  }
})
