import { expect, test } from 'vitest'
import { getState, setState } from '#requests'
import { breakServer, logIn, startClient } from './client'
import { onScreen, settled, watchLoads } from './everyScreen/look'
import { openerOf } from './forms/driver'
import { addPicture, TYPED, type } from './forms/fill'
import { type Form, forms } from './forms/table'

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

const firstField = () => onScreen(TYPED)[0] as HTMLInputElement | undefined

/** The form's first text; where nothing is typed, how many pictures it has. */
const entered = (): string => firstField()?.value ?? `${onScreen('.photo-remove').length} pictures`

async function enter(text: string): Promise<void> {
  const field = firstField()
  if (field) type(field, text)
  else await addPicture(onScreen('.photo-add')[0] as HTMLElement)
  await settled()
}

test.for(drafted)('%s', async name => {
  const { as: one, draft: { other, elsewhere } = {} } = forms[name] as Form
  const left = new Map<string, string>()
  watchLoads()
  await startClient()

  /** Opens the form, finds one's own work there if there is any, but nobody else's, and leaves something new. */
  async function work(who: string, text: string): Promise<void> {
    if (name === 'pages/clba_ksxc') await lendVehicle()
    const open = await openerOf(name)
    const view = await open()
    const own = left.get(who)
    if (own) await expect.poll(entered, { message: `${who} finds what he has left` }).toBe(own)
    else for (const [whose, text] of left) expect(entered(), `${who} finds what ${whose} has left`).not.toBe(text)
    await enter(text)
    left.set(who, entered())
    view?.close()
  }

  await logIn(one)
  await work(one, '11')
  await logIn(other as string)
  await work(other as string, '22')
  await logIn(one)
  await work(one, '33')
  if (!elsewhere) return

  const { cp_guid } = getState()
  moveTo(elsewhere)
  await work(`${one} at ${elsewhere}`, '44')
  moveTo(cp_guid)
  await work(one, '55')
})
