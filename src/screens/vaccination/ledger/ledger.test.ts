import { expect, onTestFinished, test, vi } from 'vitest'
import { page } from 'vitest/browser'
import { findView, openView, storage } from '#platform'
import { arrived, lastSent, logIn, startClient } from '#tests/client'
import { pageSum } from './pageSum'

test.for([
  [['', null, undefined], 0],
  [['12', 3, ''], 15],
  [['待定', 4], 4],
  [['待定'], '-'],
  [[], '-'],
] as const)('%j add up to %j', ([cells, sum]) => {
  expect(pageSum([...cells])).toBe(sum)
})

test('a holder is found by name and town, a farm by its key, and a row opens its record', async () => {
  await startClient()
  await logIn('mnt')
  const asked = async () =>
    (await arrived('/api/AppYm/GetYmByCpguid')).map(({ values }) => Object.fromEntries(values.slice(2)))

  await openView('pages/common-main', {
    extras: { title: '防疫记录', list_page: 'history_listsub_sh', yzhname: '青山牛场', town: '青山乡' },
  })
  await expect.element(page.getByText('青山牛场台账')).toBeVisible()
  await page.getByLabelText('畜种').click()
  await page.getByRole('menuitemradio', { name: '猪' }).click()
  await page.getByRole('button', { name: '查询' }).click()
  await expect.element(page.getByText('0/0')).toBeVisible()
  expect(await asked()).toEqual([
    {
      PageSize: '20',
      PageIndex: '1',
      yzhname: '青山牛场',
      town: '青山乡',
      begindate: '',
      enddate: '',
      anm_type_id: '',
    },
    {
      PageSize: '20',
      PageIndex: '1',
      yzhname: '青山牛场',
      town: '青山乡',
      begindate: '',
      enddate: '',
      anm_type_id: 'zhu',
    },
  ])

  await openView('pages/common-main(syh)', { extras: { data_id: '{"cp_guid":"farm-05"}' } })
  await expect.element(page.getByText('石桥羊场台账')).toBeVisible()
  expect(findView('history_listsub1')).toBeDefined()
  await page.getByRole('cell', { name: '羊' }).first().click()
  await vi.waitFor(() => expect(findView('mianyi_form_detail(fyy)_info')).toBeDefined())
  expect(findView('mianyi_form_detail(fyy)_info')?.extras).toMatchObject({
    title: expect.stringMatching(/^\d{4}-\d\d-\d\d 免疫详情$/),
    data_id: { ym_sid: 401, cp_name: '石桥羊场' },
  })
  expect(storage.get('$anm_type_pick')).toBe('羊')
})

test('what is chosen above a ledger counts once it is asked for, and not when the ledger comes anew by itself', async () => {
  onTestFinished(() => void vi.useRealTimers())
  await startClient()
  await logIn('mnt')
  await openView('pages/common-main(syh)', { extras: { data_id: '{"cp_guid":"farm-05"}' } })
  await expect.element(page.getByText('石桥羊场台账')).toBeVisible()
  await page.getByLabelText('畜种').click()
  await page.getByRole('menuitemradio', { name: '猪' }).click()
  vi.useFakeTimers({ toFake: ['Date'], now: Date.now() + 24 * 60 * 60 * 1000 })
  document.dispatchEvent(new Event('visibilitychange'))
  await expect.poll(() => arrived('/api/AppYm/GetYmByCpguid')).toHaveLength(2)
  expect(await lastSent('/api/AppYm/GetYmByCpguid')).toMatchObject({ anm_type_id: '' })
})
