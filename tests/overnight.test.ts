import { afterEach, expect, test, vi } from 'vitest'
import { asDay, DateAdd, today } from '#blocks/dates'
import { unsentRecords } from '#blocks/page'
import { network } from '#platform'
import { switchOf } from '#requests'
import { arrived, lastSent, restartClient } from './client'
import { settled } from './everyScreen/look'
import { complete, file, openFromList, readyFor, send } from './forms/driver'
import { answering, fieldsOnTop, sendForm } from './forms/fill'
import { differences, sentTo } from './forms/sent'
import { forms } from './forms/table'

// A day with which a form begins, and that nobody has chosen, is the one on which its user began to fill it.

const DAY = 24 * 60 * 60 * 1000
const yesterday = (): string => asDay(new Date(Date.now() - DAY))

afterEach(() => void vi.useRealTimers())

interface Night {
  /** Nothing is entered before the morning. */
  isIdle?: boolean
  /** What is done in the evening still. */
  leave?: () => Promise<void>
  comeBack?: (open: () => Promise<unknown>) => unknown
}

/** What lies between the evening before and the sending. */
const nights: Record<string, Night> = {
  'left open': {},
  'left open untouched': { isIdle: true },
  'whose draft waits': { comeBack: open => open() },
  'sent in vain': {
    async leave() {
      network.change(false)
      await sendForm()
      network.change(true)
    },
    comeBack: openFromList,
  },
}

/** Those that begin with the present day. */
const dated = `
  pages/jy_shenbao_form pages/jy_shenbao_form2 pages/jy_shenbao_form_fzzw pages/lanshe_change_form pages/mianyi_form_detail
  pages/whh_form pages/xdlr_form pages/zllr_form pages/scjllr_form pages/slTjjgl_form pages/sygl_form pages/caigou_form
  pages/caiyinzhong_form pages/caigou_form_fyym pages/zhijian_yzc_form tzpages/realcunlan_form pages/fw/fwbs_rk_form
`
const cases = dated
  .trim()
  .split(/\s+/)
  .flatMap(name => Object.keys(nights).map(night => ({ name, night })))
  .filter(({ name, night }) => night !== 'whose draft waits' || forms[name]?.draft)

test.for([...cases, { name: 'pages/jy_shenbao_form_detail accepts', night: 'left open' }])(
  '$name, $night overnight',
  async ({ name, night }) => {
    const { isIdle, leave, comeBack } = nights[night] ?? {}
    const calm = await file(await readyFor(name))
    expect(Object.values(calm.sent ?? {})).toContain(today())
    vi.useFakeTimers({ toFake: ['Date'], now: Date.now() - DAY })
    const form = await readyFor(name)
    await form.open()
    if (!isIdle) await complete(form)
    await leave?.()
    vi.useRealTimers()
    if (isIdle) await complete(form)
    if (comeBack) {
      await restartClient()
      await comeBack(form.open)
      await answering(Promise.resolve())
    }
    const said = await send(form)
    // What is planned can't have passed.
    const isPlan = (field: string): boolean => field === 'qiyun_date' || name.endsWith('accepts')
    const expected = Object.entries(calm.sent ?? {}).map(([field, value]) => [
      field,
      value.replaceAll(today(), isIdle || isPlan(field) ? today() : yesterday()),
    ])
    expect(differences(Object.fromEntries(expected), await sentTo(form.to)), said.join()).toEqual([])
  },
)

/** Takes an earlier day in the first field that holds today, or one after tomorrow. Answers which. */
async function chooseOtherDay(): Promise<string> {
  const [, field] = fieldsOnTop().find(([, one]) => (one as HTMLInputElement).value === today()) ?? []
  field?.click()
  await settled()
  // On the first of a month it is the month that can go back.
  const atDistance = (step: number): HTMLElement | undefined =>
    ['日', '月', '年']
      .map(name => [...document.querySelectorAll<HTMLElement>(`.van-popup [aria-label=${name}] > *`)])
      .map(wheel => wheel[wheel.findIndex(one => one.className.includes('--selected')) + step])
      .find(one => one)
  ;(atDistance(-1) ?? atDistance(2))?.click()
  await settled()
  document.querySelector<HTMLElement>('.van-picker__confirm')?.click()
  await settled()
  const { value } = field as HTMLInputElement
  expect(value).not.toBe(today())
  return value
}

/** A plant counts what it holds today. */
const choosable = dated
  .trim()
  .split(/\s+/)
  .filter(name => name !== 'tzpages/realcunlan_form')

test.for(choosable)('%s, left open overnight, keeps the day that its user has chosen', async name => {
  vi.useFakeTimers({ toFake: ['Date'], now: Date.now() - DAY })
  const form = await readyFor(name)
  await form.open()
  await complete(form)
  const chosen = await chooseOtherDay()
  vi.useRealTimers()
  const said = await send(form)
  const sent = Object.values((await sentTo(form.to)) ?? {})
  expect(sent, said.join()).toEqual(expect.arrayContaining([chosen]))
})

/** Those that begin with the present minute. */
const timed = ['pages/fw/fwck_form_zj', 'pages/fw/fwht']

test.for(timed)('%s, left open overnight, is of the day on which it was filled', async name => {
  vi.useFakeTimers({ toFake: ['Date'], now: Date.now() - DAY })
  const form = await readyFor(name)
  await form.open()
  vi.useRealTimers()
  await complete(form)
  const said = await send(form)
  const [sent] = await arrived(form.to)
  expect(sent, said.join()).toBeDefined()
  expect(sent?.values.filter(([, value]) => value.startsWith(yesterday()))).toEqual([])
})

test.for(['pages/jy_shenbao_form', 'pages/jy_shenbao_form2', 'pages/cp_license_form'])(
  '%s tells when it was sent first',
  async name => {
    vi.useFakeTimers({ toFake: ['Date'], now: Date.now() - DAY })
    const form = await readyFor(name)
    await form.open()
    await complete(form)
    await nights['sent in vain']?.leave?.()
    vi.useRealTimers()
    await restartClient()
    await openFromList()
    await send(form)
    expect((await lastSent(form.to)).offline_time).toContain(yesterday())
  },
)

test('an inspection that is left open overnight leaves a farm as many days as any other', async () => {
  vi.useFakeTimers({ toFake: ['Date'], now: Date.now() - DAY })
  const form = await readyFor('pages/richang_form')
  await form.open()
  await complete(form)
  vi.useRealTimers()
  await send(form)
  const fix_date = asDay(DateAdd('d ', Number(switchOf('FIXDATE')), new Date()))
  expect(await lastSent(form.to)).toMatchObject({ fix_date })
})

test('the day that an inspection has set a farm stays when it was sent in vain', async () => {
  vi.useFakeTimers({ toFake: ['Date'], now: Date.now() - DAY })
  const form = await readyFor('pages/richang_form')
  await form.open()
  await complete(form)
  await nights['sent in vain']?.leave?.()
  const { fix_date } = JSON.parse(unsentRecords()[0]?.text ?? '').notes
  vi.useRealTimers()
  await restartClient()
  await openFromList()
  await answering(Promise.resolve())
  await send(form)
  expect(await lastSent(form.to)).toMatchObject({ fix_date })
})
