import { expect, onTestFinished, test, vi } from 'vitest'
import { page } from 'vitest/browser'
import { android, findView, network, openView, storage } from '#platform'
import { arrivalAt, arrived, breakServer, logIn, startClient } from '#tests/client'
import { field, send } from '#tests/steps/farmForm'
import { count, sentImmunisations } from '#tests/steps/immunisation'
import { addPhoto, button, dismiss, isHeldUpBy } from '#tests/user'
import { builtInGrid, gridProblem } from './grid'

test.for([
  [[[5, 5]], undefined],
  [
    [
      ['00', ''],
      ['2', '3'],
    ],
    undefined,
  ],
  [[], '所有免疫数和疫苗数输入不符合规定，请核对后重新输入'],
  [
    [
      ['05', 5],
      ['x', 1],
    ],
    '猪口蹄疫免疫数请输入有效的正整数',
  ],
  [[['', 5]], '猪口蹄疫免疫数请输入有效的正整数'],
  [
    [
      [0, 0],
      [5, '1.5'],
    ],
    '猪瘟疫苗数请输入有效的正整数',
  ],
  [[[5, '0']], '猪口蹄疫免疫数或疫苗数输入不符合规定，请核对后重新输入'],
] as const)('counts of %j', ([counts, problem]) => {
  const grid = builtInGrid()
  for (const [place, [anm_qty, ym_qty]] of counts.entries()) {
    Object.assign(grid[0]?.YmInfo[place] ?? {}, { anm_qty, ym_qty })
  }
  expect(gridProblem(grid)).toBe(problem)
})

async function begin() {
  await startClient()
  await logIn('ym')
  return openView('pages/mianyi_list_main(fyy)')
}

async function choose(farm: string, action: string): Promise<void> {
  await page.getByRole('cell', { name: farm }).click()
  await button(action).last().click()
}

const pigs = page.getByRole('rowgroup', { name: '猪' })

test('a registration keeps a draft for its farm alone, and a tag scanned twice counts once', async () => {
  await begin()
  await choose('白水种猪场', '免疫登记')
  await count('猪瘟', '12', '13')
  await isHeldUpBy('疫苗拍照 不允许为空')
  vi.spyOn(android, 'installed').mockResolvedValue(true)
  vi.spyOn(android, 'start').mockResolvedValue({ animaltag: '151@a,152,151@b,153' })
  await pigs.getByRole('button', { name: '扫描耳标' }).click()
  await expect.element(page.getByText('* 耳标号“151”已存在！')).toBeVisible()
  await button('知道了').click()
  await pigs.getByRole('button', { name: '查看耳标' }).click()
  await button('删除耳标152').click()
  const typed = page.getByPlaceholder('输入15位耳标号')
  await typed.fill('15101230000001')
  await button('关 闭').click()
  await expect.element(page.getByText('耳标号“15101230000001”不符合规范！')).toBeVisible()
  await typed.fill('151012300000001')
  await button('关 闭').click()
  await expect.element(typed).not.toBeInTheDocument()
  await addPhoto()
  await button('返回').last().click()

  await expect.element(page.getByRole('cell', { name: '白水种猪场（未提交）' })).toBeVisible()
  await choose('青山牛场', '免疫登记')
  await expect.element(field('猪瘟免疫数')).toHaveValue('0')
  await button('返回').last().click()
  await choose('白水种猪场', '免疫登记')
  await button('是').click()
  await breakServer({ path: '/api/AppYm/SaveMY', body: '<html>', times: 1 })
  await send()
  await dismiss('请求失败！')
  await send()
  await expect.element(page.getByText('表单提交成功')).toBeVisible()
  const [, sent] = await sentImmunisations()
  expect(sent).toMatchObject({ cp_guid: 'farm-04', ym_sid: 0, del_file_ids: '', my_type: '', file_tbtype: ['0'] })
  expect(sent.parts.join()).toMatch(/^pic0@0@\d{14}@[\d.]+\|[\d.]+@$/)
  expect(sent.anm_type[0]).toMatchObject({
    EbList: ['151', '153', '151012300000001'],
    EbCount: 3,
    YmInfo: [{}, { ym_qty: '13' }, {}],
  })
  expect(storage.get('$fy_myformfarm-04')).toBe('{}')
})

test('a record is changed and deleted from the ledger, and an official only reads it', async () => {
  await begin()
  storage.set('$fy_myformfarm-05', '{"kept":1}')
  await choose('石桥羊场', '查看记录')
  await page.getByRole('cell', { name: '羊', exact: true }).first().click()
  await expect.element(page.getByRole('rowgroup', { name: '羊' })).toHaveAttribute('aria-current', 'true')
  await button('操作').click()
  await button('修改').click()
  await button('删除照片1').click()
  await button('是').click()
  await isHeldUpBy('疫苗拍照 不允许为空')
  await addPhoto()
  await count('小反刍', '77')
  await send()
  await expect.element(page.getByRole('row', { name: '小反刍 77 77' })).toBeVisible()
  await expect.element(button('提交')).not.toBeInTheDocument()
  expect(await sentImmunisations()).toMatchObject([
    { ym_sid: 401, del_file_ids: expect.stringMatching(/^[\da-f]+-0$/) },
  ])
  expect(storage.get('$fy_myformfarm-05')).toBe('{"kept":1}')

  await button('操作').click()
  await button('删除').click()
  await button('是').click()
  expect(await arrivalAt('/api/AppYm/Delete')).toContain('ym_sid=401')
  await vi.waitUntil(() => !findView('mianyi_form_detail(fyy)_info'))

  await openView('pages/mianyi_form_detail(fyy)_jysb', { extras: { data_id: { ym_sid: 402 } } })
  await expect.element(pigs).toBeVisible()
  expect(button('操作').query()).toBeNull()
})

test('a second change begins with the first one, however slowly the record comes anew', async () => {
  await begin()
  await choose('石桥羊场', '查看记录')
  await page.getByRole('cell', { name: '羊', exact: true }).first().click()
  await expect.element(page.getByRole('rowgroup', { name: '羊' })).toBeVisible()
  await breakServer({ path: '/api/AppYm/GetYmDetail', times: 1, delay: 3000 })
  for (const vaccine of ['小反刍', '羊口蹄疫']) {
    await button('操作').click()
    await button('修改').click()
    await count(vaccine, '77')
    await send()
    await expect.element(button('提交')).not.toBeInTheDocument()
  }
  const [, second] = await sentImmunisations()
  expect(JSON.stringify(second).match(/"anm_qty":"?77/g)).toHaveLength(2)
})

test('the tags of a stored record can be changed, whatever it says about its kinds', async () => {
  await begin()
  const anm_type = builtInGrid().map(kind => ({ ...kind, needScanEb: Number(!kind.needScanEb) }))
  const text = JSON.stringify({ ym_sid: 1, anm_type })
  await openView('pages/mianyi_form_detail(fyy)', { extras: { type: 'edit', data_id: text, tableData: text } })
  await expect.element(pigs).toHaveTextContent('(0个耳标)')
  await expect.element(page.getByRole('rowgroup', { name: '禽' })).not.toHaveTextContent('耳标')
})

test('without a network the farms that were tapped are there, and their form opens with the kept grid', async () => {
  const table = await begin()
  await choose('青山牛场', '取消')
  await choose('青山牛场', '免疫登记')
  await expect.element(button('提交')).toBeVisible()
  await button('返回').last().click()
  table?.close()

  network.change(false)
  await openView('pages/mianyi_list_main(fyy)')
  await expect.element(page.getByText('当前无网络，从缓存获取列表')).toBeVisible()
  expect(page.getByRole('cell', { name: /场/ }).all()).toHaveLength(1)
  await choose('青山牛场', '免疫登记')
  await expect.element(field('牛口蹄疫免疫数')).toBeVisible()
})

test('a registration waits for its grid, also when the server answers null', async () => {
  await begin()
  await breakServer({ path: '/api/AppYm/GetAllYm', body: 'null', times: 1 })
  await choose('青山牛场', '免疫登记')
  await dismiss('请求失败！')
  await choose('青山牛场', '免疫登记')
  await expect.element(field('牛口蹄疫免疫数')).toBeVisible()
})

test('the farms stay where the user has scrolled them while they come anew', async () => {
  const farms = Array.from({ length: 20 }, (_, place) => ({ cp_guid: `farm-${place}`, cp_name: `${place}号场` }))
  const title = [{ field: 'cp_name', title: '养殖户' }]
  await breakServer({
    path: '/api/AppYm/GetMain',
    body: JSON.stringify({ status: 1, result: { title, data: farms, PageCount: 2 } }),
  })
  await begin()
  await expect.element(page.getByRole('cell', { name: '19号场' })).toBeInTheDocument()
  const rows = document.querySelector('.officer-farms .table-rows')
  rows?.scrollTo({ top: 40 })
  const before = (await arrived('/api/AppYm/GetMain')).length
  vi.useFakeTimers({ toFake: ['Date'], now: Date.now() + 24 * 60 * 60 * 1000 })
  onTestFinished(() => void vi.useRealTimers())
  document.dispatchEvent(new Event('visibilitychange'))
  await expect.poll(() => arrived('/api/AppYm/GetMain')).toHaveLength(before + 1)
  await new Promise(resolve => setTimeout(resolve, 300))
  expect(rows?.scrollTop).toBe(40)
})
