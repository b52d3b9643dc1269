import { expect, test } from 'vitest'
import { restartClient } from './client'
import { complete, openerOf, type Ready, readyFor, send } from './forms/driver'
import { differences, type Sent, sentTo } from './forms/sent'
import { forms } from './forms/table'

// A record is about one thing: whoever turns from one farm, lorry, batch or certificate to the next sends for the second
// what he would have sent without the first.

async function sentBy(form: Ready): Promise<Sent | undefined> {
  const said = await send(form)
  const sent = await sentTo(form.to)
  expect(sent, said.join()).toBeDefined()
  return sent
}

const ways = Object.entries(forms).flatMap(([name, { about = {} }]) =>
  Object.entries(about).map(([field, things]) => [name, field, ...things] as const),
)

test.for(ways)('%s: another %s in the open form', async ([name, field, first, next]) => {
  async function begin(): Promise<[form: Ready, nameIt: (thing: string) => Ready]> {
    const form = await readyFor(name)
    await form.open()
    return [form, thing => ({ ...form, wishes: { ...form.wishes, [field]: thing } })]
  }
  const [calm, nameCalm] = await begin()
  await complete(nameCalm(next))
  const straight = await sentBy(calm)

  const [form, nameIt] = await begin()
  await complete(nameIt(first), { of: 'first' })
  await complete(nameIt(next), { of: 'next' })
  expect(differences(straight, await sentBy(form))).toEqual([])
})

test.for(Object.keys(forms).filter(name => forms[name]?.next))('%s: opened for another one', async name => {
  const calm = await readyFor(name)
  await (await openerOf(name, calm.next))()
  await complete(calm)
  const straight = await sentBy(calm)

  const form = await readyFor(name)
  await form.open()
  await complete(form, { of: 'first' })
  await restartClient()
  await (await openerOf(name, form.next))()
  await complete(form, { of: 'next' })
  expect(differences(straight, await sentBy(form))).toEqual([])
})
