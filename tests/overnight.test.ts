import { afterEach, expect, test, vi } from 'vitest'
import { asDay, today } from '#blocks/dates'
import { arrived, restartClient } from './client'
import { complete, file, readyFor, send } from './forms/driver'
import { answering } from './forms/fill'
import { differences, sentTo } from './forms/sent'
import { forms } from './forms/table'

// A day with which a form begins, and that nobody has chosen, is the one on which the record is sent.

const DAY = 24 * 60 * 60 * 1000

afterEach(() => void vi.useRealTimers())

/** What lies between the evening before and the sending. */
const nights = {
  'left open': async () => {},
  'whose draft waits': async (open: () => Promise<unknown>) => {
    await restartClient()
    await open()
    await answering(Promise.resolve())
  },
}

/** Those that begin with the present day. */
const dated = `
  pages/jy_shenbao_form pages/jy_shenbao_form2 pages/jy_shenbao_form_fzzw pages/lanshe_change_form pages/mianyi_form_detail
  pages/whh_form pages/xdlr_form pages/zllr_form pages/scjllr_form pages/slTjjgl_form pages/sygl_form pages/caigou_form
  pages/caiyinzhong_form pages/caigou_form_fyym pages/zhijian_yzc_form tzpages/realcunlan_form pages/fw/fwbs_rk_form
`
const cases = ['pages/jy_shenbao_form_detail accepts', ...dated.trim().split(/\s+/)].flatMap(name =>
  Object.entries(nights).flatMap(([night, pass], place) =>
    place && !forms[name]?.draft ? [] : [{ name, night, pass }],
  ),
)

test.for(cases)('$name, $night overnight', async ({ name, pass }) => {
  const calm = await file(await readyFor(name))
  expect(Object.values(calm.sent ?? {})).toContain(today())
  vi.useFakeTimers({ toFake: ['Date'], now: Date.now() - DAY })
  const form = await readyFor(name)
  await form.open()
  await complete(form)
  vi.useRealTimers()
  await pass(form.open)
  const said = await send(form)
  const others = differences(calm.sent, await sentTo(form.to))
  // The driver has chosen this one.
  expect(
    others.filter(line => !line.startsWith('isolation_date')),
    said.join(),
  ).toEqual([])
})

/** Those that begin with the present minute. */
const timed = ['pages/fw/fwck_form_zj', 'pages/fw/fwht']

test.for(timed)('%s, left open overnight, is of the day on which it was filled', async name => {
  const yesterday = asDay(new Date(Date.now() - DAY))
  vi.useFakeTimers({ toFake: ['Date'], now: Date.now() - DAY })
  const form = await readyFor(name)
  await form.open()
  vi.useRealTimers()
  await complete(form)
  const said = await send(form)
  const [sent] = await arrived(form.to)
  expect(sent, said.join()).toBeDefined()
  expect(sent?.values.filter(([, value]) => value.startsWith(yesterday))).toEqual([])
})
