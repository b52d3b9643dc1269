/*
 * Checks what a vaccinator's phone keeps without a network and whom it belongs to. The first test
 * stores two immunisations offline, restarts, uploads them and looks for them in the ledger. The
 * second hands the phone to another user and back again: drafts, kept records and the cached list
 * of farms must be hidden from the one and return for the other. Both switch the network through
 * the platform and compare what finally reached the server.
 */
import { expect, test, vi } from 'vitest'
import { page } from 'vitest/browser'
import { asDay, DateAdd } from '#blocks/dates'
import { back, network, storage } from '#platform'
import { getState } from '#requests'
import { arrived, restartClient, startClient } from '#tests/client'
import { field } from '#tests/steps/farmForm'
import { count, fillOffline, keepOffline, sentImmunisations, uploadAll } from '#tests/steps/immunisation'
import { button, dialog, dismiss, enter, goBack, logInAnew, tile } from '#tests/user'

test('two immunisations wait on the phone through a restart, go up and stand in the ledger', async () => {
  await startClient()
  await enter('ym')
  // This has to be stored while there still is a network, for nothing can be fetched once it is
  // cut.
  await vi.waitUntil(() => storage.get('$ym_header'))
  network.change(false)
  await tile('免疫登记(离线)').click()
  await fillOffline('冯西', '13900000010', '6')
  await keepOffline()
  // A quote and a backslash have to be escaped in JSON, the form in which the list is stored. The
  // name must come through storing, restart and upload unchanged.
  await fillOffline('新"户\\', '13700000001', '3')
  await keepOffline()
  // The records stay on the phone for an unknown time, so the login's token must not be stored
  // with them.
  expect(storage.get('$localMyList')).not.toContain(getState().token)
  expect(await arrived('/api/AppYm/SaveMY')).toEqual([])

  // Moves both records three days into the past, so that the ledger can tell the day of the
  // immunisation from the day of the upload. The time begins with a digit right after $1, but the
  // pattern has a single group, so it is still read as group 1.
  const day = DateAdd('d ', -3, new Date())
  storage.set('$localMyList', storage.get('$localMyList')?.replace(/("cache_time":)\d+/g, `$1${day.getTime()}`) ?? '')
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
  // The date is that of the immunisation, three days ago, although the upload has only just
  // happened.
  await expect.element(page.getByRole('row', { name: `${asDay(day)} 猪 3 3` })).toBeVisible()
  await expect.element(page.getByRole('row', { name: '所有合计 - 3 3' })).toBeVisible()
})

test('what a vaccinator leaves on a shared phone is there for him alone', async () => {
  const farm = page.getByRole('cell', { name: '青山牛场' })
  async function register(): Promise<void> {
    await tile('免疫登记').click()
    await farm.click()
    await button('免疫登记').last().click()
  }
  await startClient()
  await enter('ym')
  await register()
  // The 7 is never submitted; it stays behind as a draft of the form that needs a network.
  await count('牛口蹄疫', '7')
  await goBack()
  await goBack()
  await tile('免疫登记(离线)').click()
  await fillOffline('冯西', '13900000010', '6')
  await keepOffline()
  // A third thing is left behind, next to the draft and the kept record: an offline form that has
  // been begun but not kept.
  await field('养殖户姓名：').fill('下一户')
  await goBack()

  await logInAnew('ym2')
  await tile('免疫登记(离线)').click()
  await button('查看(0)').click()
  await button('上传全部记录').click()
  await expect.element(page.getByText('无暂存的免疫记录').last()).toBeVisible()
  await goBack()
  await expect.element(field('养殖户姓名：')).toHaveValue('')
  await goBack()
  // Without a network the list of farms comes from the cache. The first user has loaded 青山牛场, but
  // the second must not find it there. The query looks once, so the message about the cache is
  // awaited first.
  network.change(false)
  await tile('免疫登记').click()
  await expect.element(page.getByText('当前无网络，从缓存获取列表')).toBeVisible()
  expect(farm.query()).toBeNull()
  await goBack()
  network.change(true)
  await register()
  // Once the field shows 0 the form is ready, and only then does the missing dialog prove that no
  // draft is offered.
  await expect.element(field('牛口蹄疫免疫数')).toHaveValue('0')
  expect(dialog.query()).toBeNull()
  await goBack()
  await goBack()

  await logInAnew('ym')
  await register()
  // Back with the first user the form asks about his draft, and 是 brings back the 7.
  await button('是').click()
  await expect.element(field('牛口蹄疫免疫数')).toHaveValue('7')
  await goBack()
  await goBack()
  await tile('免疫登记(离线)').click()
  await button('是').click()
  await expect.element(field('养殖户姓名：')).toHaveValue('下一户')
  await button('查看(1)').click()
  await uploadAll()
  await dismiss('1 冯西上传成功！')
  // A single record has gone up, under the user who made it, and the second user's attempt to
  // upload has added nothing.
  expect(await sentImmunisations()).toMatchObject([{ contactor: '冯西', userid: 'user-ym' }])
})
