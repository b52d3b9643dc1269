import { expect, test, vi } from 'vitest'
import { page } from 'vitest/browser'
import { back, network, storage } from '#platform'
import { getState } from '#requests'
import { arrived, restartClient, startClient } from '#tests/client'
import { fillOffline, keepOffline, sentImmunisations, uploadAll } from '#tests/steps/immunisation'
import { button, dismiss, enter, tile } from '#tests/user'

test('two immunisations wait on the phone through a restart, go up and stand in the ledger', async () => {
  await startClient()
  await enter('ym')
  await vi.waitUntil(() => storage.get('$ym_header'))
  network.change(false)
  await tile('免疫登记(离线)').click()
  await fillOffline('冯西', '13900000010', '6')
  await keepOffline()
  await fillOffline('新"户\\', '13700000001', '3')
  await keepOffline()
  expect(storage.get('$localMyList')).not.toContain(getState().token)
  expect(await arrived('/api/AppYm/SaveMY')).toEqual([])

  network.change(true)
  await restartClient()
  await tile('免疫登记(离线)').click()
  await button('查看(2)').click()
  await uploadAll()
  await dismiss('1 冯西上传成功！ 2 新"户\\上传成功！')
  expect(storage.get('$localMyList')).toBe('[]')
  const { userid } = getState()
  expect(await sentImmunisations()).toMatchObject([
    { contactor: '冯西', town: '城关镇', village: '东街村', userid, my_user: userid, upload_photo_count: 1 },
    { contactor: '新"户\\', telno: '13700000001' },
  ])

  back()
  await expect.element(button('查看(0)')).toBeVisible()
  await button('返回').last().click()
  await tile('免疫登记').click()
  await page.getByRole('cell', { name: '新"户\\' }).click()
  await button('查看记录').click()
  await expect.element(page.getByRole('row', { name: /^\d{4}-\d\d-\d\d 猪 3 3$/ })).toBeVisible()
  await expect.element(page.getByRole('row', { name: '所有合计 - 3 3' })).toBeVisible()
})
