import { expect, test } from 'vitest'
import { file, type Ready, readyFor } from './forms/driver'
import { comesLate, failOnce, questions } from './forms/luck'
import { differences, type Sent } from './forms/sent'
import { forms } from './forms/table'

// What is sent doesn't depend on luck: every lookup of a form fails once, and the same record arrives.

async function differs(name: string, calm: Sent | undefined, luck: (form: Ready) => void): Promise<string[]> {
  const form = await readyFor(name)
  luck(form)
  const { sent, said } = await file(form, 6)
  const changes = differences(calm, sent)
  return changes.length ? [...changes, `after ${said.join()}`] : []
}

test.for(Object.keys(forms))('%s', async name => {
  const calm = await file(await readyFor(name))
  expect(calm.sent, calm.said.join()).toBeDefined()
  expect(await differs(name, calm.sent, ({ to }) => failOnce(to))).toEqual([])
})

// By hand, for it takes an hour: VITE_LUCK=each npx vitest run tests/luck.test.ts -t 'alone: pages/whh_form'
test.runIf(import.meta.env.VITE_LUCK === 'each').for(Object.keys(forms))(
  'each lookup alone: %s',
  { timeout: 900_000 },
  async name => {
    const form = await readyFor(name)
    const asked = questions(form.to)
    const calm = await file(form)
    const found: Record<string, string[]> = {}
    for (const question of new Set(asked)) {
      found[`fails: ${question}`] = await differs(name, calm.sent, ({ to }) => failOnce(to, question))
      found[`comes late: ${question}`] = await differs(name, calm.sent, () => comesLate(question))
    }
    expect(Object.entries(found).filter(([, changes]) => changes.length)).toEqual([])
  },
)
