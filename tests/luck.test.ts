import { expect, test } from 'vitest'
import { file, readyFor } from './forms/driver'
import { failEachOnce } from './forms/luck'
import { differences } from './forms/sent'
import { forms } from './forms/table'

// What is sent doesn't depend on luck: every lookup of a form fails once, and the same record arrives.

test.for(Object.keys(forms))('%s', async name => {
  const calm = await file(await readyFor(name))
  expect(calm.sent, calm.said.join()).toBeDefined()
  const form = await readyFor(name)
  failEachOnce(form.to)
  const { sent, said } = await file(form, 6)
  expect(differences(calm.sent, sent), said.join()).toEqual([])
})
