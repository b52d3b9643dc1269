import { expect, test } from 'vitest'
import { page } from 'vitest/browser'
import { today } from '#blocks/dates'
import { openView } from '#platform'
import { getState, setState } from '#requests'
import { arrivalAt, arrived, breakServer, startClient } from '#tests/client'
import { enterAsFarmer, field, tableRow } from '#tests/steps/farmForm'
import { button, dismiss, enter } from '#tests/user'

test.for([
  ['jy_shenbao_form_detail', 'sb-1,2'],
  ['jy_shenbao_form2', ''],
] as const)('the archive of one farm, read from %s, tells the server "%s"', async ([source, loginfo]) => {
  await startClient()
  await enter('mnt')
  const extras = { data_title: 'gly_to_cpinfo', data_id: 'farm-03', source, czid: '2', shenbao_guid: 'sb-1' }
  await openView('pages/yangzhidangan_navs', { extras })
  await page.getByRole('button', { name: '生产记录' }).click()
  await expect.element(tableRow(`${today()} 2号舍 2`)).toBeVisible()
  expect(await arrivalAt('/api/Kestrav/GetListProduct')).toMatch(`loginfo=${loginfo} `)
  expect(await arrivalAt('/api/Kestrav/GetListProduct')).toMatch('farm_guid=farm-03 ')
  expect(await arrived('/api/Kestrav/GetLatestFarmdocTime')).toEqual([])
})

test('which treatment records are offered depends on the user and the vet-drug mode', async () => {
  await enterAsFarmer()
  const cases = [
    [{ NEED_SYY: 0 }, ['诊疗记录']],
    [{ NEED_SYY: 1 }, ['诊疗记录']],
    [{ userType: 'MNT', area_level: 3 }, ['诊疗记录']],
    [{ userType: 'MNT', area_level: 4 }, ['诊疗记录', '诊疗记录（关联追溯码）']],
  ] as const
  const offered = () =>
    page
      .getByRole('button', { name: '诊疗记录' })
      .elements()
      .map(entry => entry.textContent)
  for (const [user, labels] of cases) {
    setState({ ...getState(), ...user })
    const menu = await openView('pages/yangzhidangan_navs(yzh)')
    await expect.poll(offered).toEqual(labels)
    menu?.close()
    await expect.poll(offered).toEqual([])
  }
})

test('a period narrows a table, and one that fails shows no rows from outside it', async () => {
  const LIST = '/api/Kestrav/GetPurchaseList'
  await enterAsFarmer()
  await openView('pages/caigou_tab_main')
  await expect.element(tableRow('玉米')).toBeVisible()
  await breakServer({ path: LIST, status: 500, times: 1 })
  await field('开始日期').click()
  await button('确认').click()
  await dismiss('请求')
  await expect.element(tableRow('玉米')).not.toBeInTheDocument()
  await button('加载失败，点击重新加载').click()
  await expect.element(page.getByText('暂无数据')).toBeVisible()
  expect(Object.fromEntries((await arrived(LIST)).at(-1)?.values ?? [])).toMatchObject({
    startdate: today(),
    enddate: '',
  })
})
