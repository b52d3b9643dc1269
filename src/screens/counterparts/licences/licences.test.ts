import { expect, test } from 'vitest'
import { page } from 'vitest/browser'
import { findView, openView, storage } from '#platform'
import { arrived, breakServer, logIn, startClient } from '#tests/client'
import { fillForm, sendForm } from '#tests/forms/fill'
import { addPhoto, button } from '#tests/user'
import { isEditable } from './licence'

const UPLOAD = '/api/fileupload/PostAddLicenseInfo'
const entry = (name: string) => page.getByRole('listitem', { name })

test.for([
  [[0, '0', -1, '-1', null, undefined, ''], true],
  [[1, '1', 2, 'x'], false],
] as const)('the audit states %j can be edited: %s', ([states, editable]) => {
  for (const audit_state of states) expect(isEditable({ audit_state })).toBe(editable)
})

async function openFarm(): Promise<void> {
  await logIn('mnt')
  await startClient()
  await openView('pages/cp_detail_info', { extras: { data_id: 'farm-02', task_guid: 'task-7' } })
}

async function told(message: string): Promise<void> {
  await expect.element(page.getByText(message)).toBeVisible()
  await button('确定').click()
}

test('an audited licence is shown, and not changed', async () => {
  await openFarm()
  await entry('营业执照').getByRole('button', { name: '编辑' }).click()
  await told('当前证件已审核，无法修改，请联系管理员撤销后重试!')
  expect(JSON.parse(storage.get('$license') ?? '')).toMatchObject({ license_name: '营业执照', audit_state: 1 })
  await entry('营业执照').getByText('(已上传)').click()
  await expect.element(page.getByText('长期有效')).toBeVisible()
  expect(findView('cp_license_detai')?.extras).toEqual({ data_id: 'farm-02', task_guid: 'task-7' })
})

test.for([
  ['truck', 'farm-02', false],
  ['slsy', 'farm-02', false],
  ['slsy', 'drug-01', true],
  ['met', 'farm-02', true],
  ['met', 'farm-03', false],
  ['gly', 'farm-03', true],
] as const)('%s may change the licences of %s: %s', async ([account, data_id, may]) => {
  await logIn(account)
  await startClient()
  await openView('pages/cp_detail_info', { extras: { data_id } })
  const missing = page.getByRole('listitem').last().getByRole('button', { name: '(未上传)' })
  await expect.element(missing).toBeVisible()
  expect([missing.element().matches(':enabled'), button('编辑').all().length > 0]).toEqual([may, may])
})

test('a licence needs its days, number and picture, outlasts a failure, and can have its picture replaced', async () => {
  await openFarm()
  const edit = entry('动物防疫条件合格证').getByRole('button', { name: '编辑' })
  await edit.click()
  await page.getByLabelText('发证日期').click()
  await button('确认').click()
  await button('提交').click()
  await told('过期日期 不允许为空')
  await page.getByText('长期有效').click()
  await page.getByLabelText('证件编号').fill('动防合字第7号')
  await button('提交').click()
  await told('证件照片 不允许为空')
  await addPhoto()

  await breakServer({ path: UPLOAD, times: 1, body: '<html>' })
  await button('提交').click()
  await button('是').click()
  await told('请求失败！')
  await button('提交').click()
  await button('是').click()
  await expect.element(entry('动物防疫条件合格证')).toHaveTextContent('(已上传)动防合字第7号')

  await edit.click()
  await button('删除照片1').click()
  await button('是').click()
  await addPhoto()
  await button('提交').click()
  await button('是').click()
  await expect.poll(() => findView('cp_license_form')).toBeUndefined()
  const [, first, second] = (await arrived(UPLOAD)).map(({ values }) => Object.fromEntries(values))
  const stored = JSON.parse(storage.get('$license') ?? '').photolist[0]
  const sent = { license_id: 'farm-02-2', valid_date: '9999-12-31', upload_photo_count: '1' }
  expect([first, second]).toMatchObject([
    { ...sent, del_file_ids: '0' },
    { ...sent, del_file_ids: stored.file_id },
  ])
})

test("on a bad network one licence after the other is entered, though their page can't be renewed", async () => {
  await startClient()
  await logIn('gly')
  await openView('pages/cp_detail_info', { extras: { data_id: 'drug-01' } })
  const edit = (name: string) => entry(name).getByRole('button', { name: '编辑' })
  await edit('营业执照').click()
  await expect.element(page.getByLabelText('证件编号')).toBeVisible()
  await fillForm()
  await breakServer({ path: '/api/Counterpart/GetCpInfo', status: 504 })
  await sendForm()
  await edit('兽药经营许可证').click()
  await expect.element(page.getByLabelText('证件编号')).toHaveValue('')
})
