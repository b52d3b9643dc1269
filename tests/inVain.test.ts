import { expect, test, vi } from 'vitest'
import { removeUnsent, unsentRecords } from '#blocks/page'
import { openView } from '#platform'
import { breakServer, restartClient, standAt } from './client'
import { onScreen } from './everyScreen/look'
import { complete, type Ready, readyFor, send } from './forms/driver'
import { answering, entriesOf, sendForm, type Wishes } from './forms/fill'
import { differences, type Sent, sentTo } from './forms/sent'
import { forms } from './forms/table'

// A record that was sent in vain waits whole, and whoever goes on to the next one in the same form sends for either what he
// would have sent without the other.

async function sentBy(form: Ready): Promise<Sent | undefined> {
  const said = await send(form)
  const sent = await sentTo(form.to)
  expect(sent, said.join()).toBeDefined()
  return sent
}

const AT_FIRST = { longitude: '104.000000', latitude: '30.000000', address: '第一家' }
const AT_NEXT = { longitude: '105.000000', latitude: '31.000000', address: '第二家' }

/** Sends the first in vain, begins the next as the message offers it, and then sends the first from the list. */
async function sendBoth(name: string, first: Wishes, next: Wishes): Promise<void> {
  async function begin(): Promise<[form: Ready, fill: (of: 'first' | 'next') => Promise<unknown>]> {
    const form = await readyFor(name)
    standAt(AT_FIRST)
    await form.open()
    const wishesOf = (of: 'first' | 'next') => ({ ...form.wishes, ...(of === 'first' ? first : next) })
    return [form, of => complete({ ...form, wishes: wishesOf(of) }, { of, contrary: of === 'first' || undefined })]
  }
  const [calmFirst, fillFirst] = await begin()
  await fillFirst('first')
  const firstAlone = await sentBy(calmFirst)

  const [calmNext, fillNext] = await begin()
  standAt(AT_NEXT)
  await fillNext('next')
  const nextAlone = await sentBy(calmNext)

  const [form, fill] = await begin()
  await fill('first')
  await breakServer({ path: form.to, status: 500, times: 1 })
  const said = await sendForm(undefined, 'next')
  expect(said.join()).toContain('已保存在手机上')
  standAt(AT_NEXT)
  await fill('next')
  expect(differences(nextAlone, await sentBy(form))).toEqual([])

  await openView('pages/unsent_records')
  const rows = () => onScreen('button.row')
  await vi.waitUntil(() => rows().length)
  expect(rows()).toHaveLength(1)
  // A trip says where it is sent from, and a road check and a vehicle are signed anew.
  if (/clba_ksxc|clba_form|fzzw_glfy/.test(name)) standAt(AT_FIRST)
  const [row] = rows()
  row?.click()
  await answering(vi.waitUntil(() => row?.closest('[inert]')))
  // Only what has to be given anew.
  await complete({ ...form, wishes: {} }, { of: 'first' })
  expect(differences(firstAlone, await sentBy(form))).toEqual([])
}

/** Each is opened for one thing, changes what is stored, or decides on it. */
const ONLY_ONE = new RegExp(
  [
    ...[
      'user-',
      'edit_form',
      '_detail',
      'dchc',
      'license',
      'register',
      'fyym$',
      'fwbs_dqz',
      'chuzheng',
      'change_state',
    ],
    ...['richang', 'zhijian'],
  ].join('|'),
)

const several = Object.entries(forms).filter(([name, { queued }]) => !queued && !ONLY_ONE.test(name))

test.for(several)('%s: another one as soon as the first was sent in vain', async ([name, { about = {} }]) => {
  const [thing] = Object.entries(about)
  const wish = (place: 0 | 1): Wishes => (thing ? { [thing[0]]: thing[1][place] } : {})
  await sendBoth(name, wish(0), wish(1))
})

test.for(several)('%s: the first stands in one place only after its answer was lost', async ([name]) => {
  const form = await readyFor(name)
  // Else some forms show it only after a moment.
  standAt(AT_FIRST)
  const open = async () => {
    const said: string[] = []
    const view = await form.open(said)
    return { view, held: [...said, ...entriesOf().filter(entry => !/\d\d:\d\d/.test(entry))] }
  }
  const { view, held } = await open()
  await complete(form)
  await breakServer({ path: form.to, status: 504, times: 1 })
  await sendForm(undefined, 'next')
  view?.close()
  const waiting = [{ text: expect.stringContaining('"mayBeStored":true') }]
  expect(unsentRecords()).toMatchObject(waiting)
  await restartClient()
  expect(unsentRecords()).toMatchObject(waiting)
  for (const record of unsentRecords()) removeUnsent(record)
  expect((await open()).held).toEqual(held)
})
