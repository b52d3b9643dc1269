import { vi } from 'vitest'
import { type Address, back, openLink, openView, openViews, relay, type View } from '#platform'
import { endClient, logIn, newWorld, startClient } from '../client'
import { onScreen, settled, watchLoads } from '../everyScreen/look'
import { uploadAll } from '../steps/immunisation'
import { button } from '../user'
import { answering, fillForm, lookAt, type Manner, sendForm } from './fill'
import { type Sent, sentTo } from './sent'
import { extrasOf, type Form, forms } from './table'

/** A form whose user is logged in and about to open it. */
export interface Ready extends Form {
  /** What is told meanwhile goes into the list. */
  open: (said?: string[]) => Promise<View | undefined>
}

/** What opens a form from the screen that is there, for whoever is logged in, as often as it is called. */
export async function openerOf(name: string, extras = forms[name]?.extras): Promise<Ready['open']> {
  const given = await extrasOf({ extras })
  const address = name.split(' ')[0] as Address
  return said => answering(openLink(relay(address, { extras: given }), openViews().at(-1)), said)
}

/** Begins with an empty phone in a county of its own. */
export async function beginAs(account: string): Promise<void> {
  endClient()
  await newWorld()
  await startClient()
  watchLoads()
  await logIn(account)
}

export async function readyFor(name: string): Promise<Ready> {
  const form = forms[name]
  if (!form) throw new Error(`no form is called ${name}`)
  await beginAs(form.as)
  return { ...form, open: await openerOf(name) }
}

/** Fills the form that is open; answers what the user read on the way. */
export async function complete({ links = [], wishes }: Form, manner?: Manner): Promise<string[]> {
  await lookAt(...links)
  return fillForm(wishes, manner)
}

/** Sends it, and answers what the user was told. */
export async function send({ queued }: Form): Promise<string[]> {
  const said = await sendForm()
  if (!queued) return said
  await button('查看(1)').click()
  await uploadAll()
  await settled()
  return said
}

/** Whoever has sent something in vain needn't know where it was. */
export async function openFromList(): Promise<void> {
  await openView('pages/unsent_records')
  const [record] = onScreen('button.row')
  record?.click()
  await answering(vi.waitUntil(() => record?.closest('[inert]')))
}

interface Filed {
  /** The record as it arrived, if it did. */
  sent?: Sent
  /** All that the user read on the way. */
  said: string[]
}

/**
 * Opens a form, fills it and sends it. Who is told that something went wrong tries again, and opens the form again where it
 * has closed, up to so many `times`.
 */
export async function file(form: Ready, times = 1, manner?: Manner): Promise<Filed> {
  const said: string[] = []
  let view: View | undefined
  for (let time = 0; time < times; time++) {
    if (!view?.alive) view = await form.open()
    // A picker that a failure has interrupted may still lie over the form.
    for (let tap = 0; tap < 5 && view?.alive && openViews().findLast(({ parent }) => !parent) !== view; tap++) {
      back()
      await settled()
    }
    said.push(...(await complete(form, { ...manner, retries: time > 0 })))
    if (!view?.alive) continue
    said.push(...(await send(form)))
    const sent = await sentTo(form.to)
    if (sent) return { sent, said }
  }
  return { said }
}
