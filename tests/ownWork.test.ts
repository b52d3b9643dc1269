import { expect, test } from 'vitest'
import { page, userEvent } from 'vitest/browser'
import { getState, setState } from '#requests'
import { breakServer, logIn, photograph, startClient } from './client'
import { onScreen, settled, watchLoads } from './everyScreen/look'
import { openerOf } from './forms/driver'
import { type Form, forms } from './forms/table'
import { button } from './user'

// What is kept on the phone belongs to one user, at one farm or plant: A leaves work, B logs in, A comes back.

/** Changes to another farm or plant, as the choosers do. */
const moveTo = (place = ''): void => setState({ ...getState(), cp_guid: place, farm_guid: place })

/** An official starts a trip only with a vehicle, and has none. */
async function lendVehicle(): Promise<void> {
  const list = [{ truck_guid: 'truck-01', truck_no: '青A10001' }]
  await breakServer({ path: '/api/Truck/GetTruckList', body: JSON.stringify({ list }) })
}

/** Every form that keeps a draft. */
const drafted = Object.keys(forms).filter(name => forms[name]?.draft)

const TYPED =
  ':is(input:not([type=file], [type=search], [type=radio], [type=checkbox]), textarea):not([readonly], :disabled)'

const firstField = () => onScreen(TYPED)[0] as HTMLInputElement | undefined
const photos = () => onScreen('.photo:not(.photo-add)').length

/** The form's first text; where nothing is typed, how many pictures it has. */
const entered = (): string => firstField()?.value ?? `${photos()} pictures`

async function enter(text: string): Promise<void> {
  const field = firstField()
  if (field) return page.elementLocator(field).fill(text)
  const before = photos()
  await button('添加照片').click()
  await settled()
  if (button('拍照').query()) await button('拍照').click()
  await userEvent.upload(page.getByTestId('picture'), await photograph())
  await expect.poll(photos).toBe(before + 1)
}

test.for(drafted)('%s', async name => {
  const { as: one, draft: { other, elsewhere } = {} } = forms[name] as Form
  watchLoads()
  await startClient()

  /** Opens the form, takes what it offers, and leaves something of one's own; answers what that is. */
  async function work(text: string, before: { finds?: string; lacks?: string } = {}): Promise<string> {
    if (name === 'pages/clba_ksxc') await lendVehicle()
    const open = await openerOf(name)
    const view = await open()
    if (before.finds) await expect.poll(entered).toBe(before.finds)
    expect(entered()).not.toBe(before.lacks)
    await enter(text)
    const left = entered()
    view?.close()
    return left
  }

  await logIn(one)
  const first = await work('11')
  await logIn(other as string)
  await work('22', { lacks: first })
  await logIn(one)
  const second = await work('33', { finds: first })
  if (!elsewhere) return

  const { cp_guid } = getState()
  moveTo(elsewhere)
  await work('44', { lacks: second })
  moveTo(cp_guid)
  await work('55', { finds: second })
})
