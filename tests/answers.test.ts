import { expect, test, vi } from 'vitest'
import { unsentRecords } from '#blocks/page'
import { dropDialogs, runtime } from '#platform'
import type { Fault } from '../server/core/world'
import { breakServer, logIn } from './client'
import { complete, readyFor } from './forms/driver'
import { backTo, entriesOf, sendForm, topView } from './forms/fill'
import { forms } from './forms/table'

// Whoever taps reads what became of it: only a yes closes a form, a no is told in the server's own words, and what was
// entered stays. Where neither came the record may have arrived: he reads that, and it stays noted with the record.

const REASON = '库房盘点中'
const refusal = (status: number) => ({ body: JSON.stringify({ status, msg: REASON }) })

type Answers = Record<string, Omit<Fault, 'path'>>

const answers: Answers = {
  'the status -5': refusal(-5),
  'the status 0': refusal(0),
  'the status -9': refusal(-9),
  'the status -2': refusal(-2),
  'an error': { status: 500 },
}

/** What says neither yes nor no. For some, null is a lost login. */
const unclear: Answers = {
  'a page': { body: '<html>' },
  nothing: { body: '' },
  'half a reply': { body: '{"status":-1,"msg":"库' },
  'a reply of something else': { body: '{"error":"login_required"}' },
  null: { body: 'null' },
  'a broken connection': { cut: 'reply' },
}

/** These say why, but to a declaration, which takes them for a lost login. */
const told = ['the status -5', 'the status 0']

/** Their servers answer a yes with any word, or with none. */
const takeAnythingForYes = ['pages/whh_form', 'pages/richang_form']
const neverYes = ['a page', 'null']

/** This one only looks something up. */
const storesNothing = 'pages/user-Register'

/** One only keeps its records, which go out later. */
const sending = Object.keys(forms).filter(name => !forms[name]?.queued)

test.for(sending)('%s', async name => {
  const form = await readyFor(name)
  const view = await form.open()
  await complete(form)
  const page = topView()
  const before = entriesOf()
  const restart = vi.spyOn(runtime, 'restart').mockResolvedValue()
  for (const [answer, fault] of Object.entries({ ...answers, ...unclear })) {
    const isYes = answer in unclear && 'body' in fault && !neverYes.includes(answer)
    if (isYes && takeAnythingForYes.includes(name)) continue
    restart.mockClear()
    // The same words would not be seen to come a second time.
    dropDialogs()
    await breakServer({ path: form.to, times: 1, ...fault })
    const said = (await sendForm()).join()
    expect(view?.alive, `${answer} closes the form: ${said}`).toBe(true)
    expect(said, answer).not.toMatch(/成功|已入库/)
    if (answer === 'an error' && unsentRecords().length) expect(said).toContain('已保存在手机上')
    const isMarked = ({ text }: { text: string }): boolean => text.includes('"mayBeStored":true')
    await expect
      .poll(() => unsentRecords().every(one => isMarked(one) === answer in unclear), { message: answer })
      .toBe(true)
    // A refusal may lead to the record that stands in the way, and a lost login to its form.
    const leadsOn = await backTo(page)
    if (restart.mock.calls.length) await logIn(form.as)
    else if (told.includes(answer)) expect(said, answer).toContain(REASON)
    else if (answer in unclear && name !== storesNothing && !leadsOn) expect(said, answer).toContain('以免重复')
    else if (!leadsOn) expect(said, answer).not.toBe('')
    expect(entriesOf(), answer).toEqual(before)
  }
})
