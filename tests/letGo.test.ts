import { expect, test, vi } from 'vitest'
import { network, openView } from '#platform'
import { standAt } from './client'
import { onScreen } from './everyScreen/look'
import { complete, type Ready, readyFor, send } from './forms/driver'
import { answering, sendForm, wordsOf } from './forms/fill'
import { differences, type Sent, sentTo } from './forms/sent'
import { forms } from './forms/table'

// A record that was sent in vain waits whole, and whoever turns to the next farm, lorry, batch or certificate in the same form
// sends for either what he would have sent without the other.

async function sentBy(form: Ready): Promise<Sent | undefined> {
  const said = await send(form)
  const sent = await sentTo(form.to)
  expect(sent, said.join()).toBeDefined()
  return sent
}

const AT_FIRST = { longitude: '104.000000', latitude: '30.000000', address: '第一家' }
const AT_NEXT = { longitude: '105.000000', latitude: '31.000000', address: '第二家' }

/** Two have lists of their own, for what is put aside and for what is queued, and no lorry makes two trips at once. */
const OTHERS = /fzzw_glfy|offline|clba_ksxc 检疫证编号/

const ways = Object.entries(forms).flatMap(([name, { about = {} }]) =>
  Object.entries(about).map(([field, things]) => [name, field, ...things] as const),
)

test.for(ways.filter(([name, field]) => !OTHERS.test(`${name} ${field}`)))(
  '%s: another %s after the first was sent in vain',
  async ([name, field, first, next]) => {
    async function begin(): Promise<[form: Ready, nameIt: (thing: string) => Ready]> {
      const form = await readyFor(name)
      standAt(AT_FIRST)
      await form.open()
      return [form, thing => ({ ...form, wishes: { ...form.wishes, [field]: thing } })]
    }
    const [calmFirst, nameFirst] = await begin()
    await complete(nameFirst(first), { of: 'first' })
    const firstAlone = await sentBy(calmFirst)

    const [calmNext, nameNext] = await begin()
    standAt(AT_NEXT)
    await complete(nameNext(next), { of: 'next' })
    const nextAlone = await sentBy(calmNext)

    const [form, nameIt] = await begin()
    await complete(nameIt(first), { of: 'first' })
    network.change(false)
    expect((await sendForm()).join()).toMatch(/网络.*已保存在手机上/)
    network.change(true)
    standAt(AT_NEXT)
    await complete(nameIt(next), { of: 'next' })
    expect(differences(nextAlone, await sentBy(form))).toEqual([])

    await openView('pages/unsent_records')
    const rows = () => onScreen('button.row')
    await vi.waitUntil(() => rows().length)
    expect(rows().map(wordsOf).join()).toContain(first.split('/').at(-1))
    expect(rows()).toHaveLength(1)
    // A trip says where it begins, which is where it is sent from.
    if (name === 'pages/clba_ksxc') standAt(AT_FIRST)
    const [row] = rows()
    row?.click()
    await answering(vi.waitUntil(() => row?.closest('[inert]')))
    await complete(nameIt(first))
    expect(differences(firstAlone, await sentBy(form))).toEqual([])
  },
)
