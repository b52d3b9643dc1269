import { beforeEach, expect, test, vi } from 'vitest'
import { page } from 'vitest/browser'
import { findView, openView, storage, type View } from '#platform'
import { startClient } from '#tests/client'
import { typeCode } from '#tests/user'
import { pickProvince, scanCode, takeSignature } from '.'

const newForm = async () => (await openView('info')) as View

beforeEach(startClient)

test('a scanned code goes to who asked last', async () => {
  const form = await newForm()
  const [first, second] = [vi.fn(), vi.fn()]
  await scanCode(form, first)
  await scanCode(form, second)
  await typeCode('A-17')
  expect([first.mock.calls, second.mock.calls, findView('pages/qov/barcode_scan')]).toEqual([[], [['A-17']], undefined])
})

test('a picker that is open for one view does not answer in place of the one for another', async () => {
  const [below, above] = [vi.fn(), vi.fn()]
  await pickProvince(await newForm(), below)
  await pickProvince(await newForm(), above)
  await page.getByRole('button', { name: '川' }).last().click()
  expect([below.mock.calls, above.mock.calls]).toEqual([[], [['川']]])
})

test('the usual pad signs where the stored one is unknown', async () => {
  storage.set('$Kestrav_qinmingPage', 'pages/no_such_pad')
  await takeSignature(await newForm(), '货主签名', vi.fn())
  await expect.element(page.getByRole('img', { name: '签名区' })).toBeVisible()
})
