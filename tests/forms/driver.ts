import type { View } from '#platform'
import { endClient, logIn, newWorld, startClient } from '../client'
import { settled, watchLoads } from '../everyScreen/look'
import { openView } from '../unchecked'
import { answering, fillForm, sendForm } from './fill'
import { type Sent, sentTo } from './sent'
import { type Form, forms } from './table'

/** A form whose user is logged in and about to open it. */
export interface Ready extends Form {
  open: () => Promise<View | undefined>
}

/** Begins with an empty phone in a county of its own. */
export async function readyFor(name: string): Promise<Ready> {
  const form = forms[name]
  if (!form) throw new Error(`no form is called ${name}`)
  endClient()
  await newWorld()
  await startClient()
  watchLoads()
  await logIn(form.as)
  const extras = typeof form.extras === 'function' ? await form.extras() : form.extras
  return {
    ...form,
    open: () => answering(openView(name.split(' ')[0] as string, { extras }) as Promise<View | undefined>),
  }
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
export async function file(form: Ready, times = 1): Promise<Filed> {
  const said: string[] = []
  let view: View | undefined
  for (let time = 0; time < times; time++) {
    if (!view?.alive) view = await form.open()
    await form.first?.()
    said.push(...(await fillForm(form.wishes, { retries: time > 0 })))
    if (!view?.alive) continue
    said.push(...(await sendForm()))
    await form.afterwards?.()
    await settled()
    const sent = await sentTo(form.to)
    if (sent) return { sent, said }
  }
  return { said }
}
