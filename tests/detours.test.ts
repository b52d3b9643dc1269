import { expect, test } from 'vitest'
import { settled } from './everyScreen/look'
import { complete, readyFor, send } from './forms/driver'
import { differences, type Sent, sentTo } from './forms/sent'
import { forms } from './forms/table'

// Whoever has first chosen another farm, lorry, batch or certificate sends what he would have sent without that.

const detours = Object.entries(forms).flatMap(([name, { about = {} }]) =>
  Object.entries(about).map(([field, things]) => [name, field, ...things] as const),
)

test.for(detours)('%s, with another %s first', async ([name, field, wrong, right]) => {
  async function sentBy(...things: string[]): Promise<Sent | undefined> {
    const form = await readyFor(name)
    await form.open()
    for (const thing of things) {
      await complete({ ...form, wishes: { ...form.wishes, [field]: thing } })
      await settled()
    }
    const said = await send(form)
    const sent = await sentTo(form.to)
    expect(sent, said.join()).toBeDefined()
    return sent
  }
  const straight = await sentBy(right)
  expect(differences(straight, await sentBy(wrong, right))).toEqual([])
})
