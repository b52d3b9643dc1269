import { beforeEach, expect, test } from 'vitest'
import { page, userEvent } from 'vitest/browser'
import { findView, openView } from '#platform'
import { answerNow, arrived, breakServer, logIn, photograph, setSwitches, startClient } from '#tests/client'
import { block, button, dismiss, pick, said, sign, takePhoto } from '#tests/user'
import { auditCodes } from './applications'

const [SAVE, AUDIT] = ['/api/QOV/PostSaveDDDSQ', '/api/QOV/PostAuditDDDSQ']

async function openDetail(account: string, place: number): Promise<void> {
  await logIn(account)
  await openView('tzpages/cp_basq_detail', { extras: { ddd_guid: `application-${place}` } })
  await expect.element(block('申请单位')).toBeVisible()
}

beforeEach(startClient)

test.for([
  [0, 1, 3],
  ['1', 2, 4],
  [2, '', ''],
  [null, '', ''],
] as const)('in state %s a pass is %s and a failure %s', ([state, pass, fail]) =>
  expect(auditCodes(state)).toEqual({ pass, fail }),
)

test('provinces that fail late cost nothing that was typed, and can be asked for again', async () => {
  await logIn('tz')
  await breakServer({ path: '/api/system/GetProviceComboToZN', status: 502, held: true, times: 1 })
  await openView('tzpages/form_dddba')
  await page.getByLabelText('养殖场名称').fill('远山猪场')
  await answerNow()
  await button('知道了').click()
  await pick('养殖场省份', '北原省')
  await expect.element(page.getByLabelText('养殖场名称')).toHaveValue('远山猪场')
})

test('a new application tells all that is missing, and goes whole after a failure', async () => {
  await logIn('tz')
  await openView('tzpages/form_dddba')
  await button('提交').click()
  await said(
    '* 请填写 养殖场名称！ * 请选择 养殖场省份！ * 请填写 企业地址！ * 请上传备案表照片！ * 请上传动物防疫合格证照片！ * 请申请人签名！',
  )
  await button('确定').click()
  await page.getByLabelText('养殖场名称').fill('远山猪场')
  await pick('养殖场省份', '北原省')
  await page.getByLabelText('企业地址').fill('远山村')
  for (const [name, source, count] of [
    ['备案表照片', '从相册选择', 2],
    ['动物防疫合格证照片', '拍照', 1],
  ] as const) {
    await block(name).getByRole('button', { name: '添加照片' }).click()
    await button(source).click()
    await userEvent.upload(page.getByTestId('picture'), Array(count).fill(await photograph(80, 60)))
    await expect.element(block(name).getByRole('button', { name: `查看照片${count}` })).toBeVisible()
  }
  await sign()
  await breakServer({ path: SAVE, status: 500, times: 1 })
  await button('提交').click()
  await dismiss('请求出错！500')
  await button('提交').click()
  await said('提交成功！')

  const sent = (await arrived(SAVE)).at(-1)
  const values = sent?.values.filter(([name]) => name !== 'token') ?? []
  expect(
    values
      .slice(0, -4)
      .map(pair => pair.join('='))
      .join(' '),
  ).toBe(
    'userid=user-tz cp_guid=plant-01 ddd_guid=0 upload_photo_count=3 del_file_ids=0 ddd_docsn=0 ddd_name=远山猪场 ' +
      'ddd_areaid=00000000-0000-0000-0000-000000000002 ddd_addr=远山村 ddd_contact=0 ddd_telno=0 ddd_renzheng=0 ' +
      'ddd_niannum=0 ddd_auditorg=0',
  )
  expect(values.slice(-4).map(([name]) => name)).toEqual([
    'sq_sign_base64',
    'sq_sign_time',
    'sq_sign_lon',
    'sq_sign_lat',
  ])
  expect(sent?.files.map(({ key }) => key.replace(/\d{14}\w{4}@[\d.]+\|[\d.]+@$/, ''))).toEqual([
    '@0@gallery@0@',
    '@0@gallery@0@',
    '@3@camera@0@',
  ])
})

test('a failed application is mended: stored photos count, removed ones are named, and it is signed anew', async () => {
  await setSwitches({ CONFIG_DDDXC: 0 })
  await openDetail('tz', 3)
  await said('备案表未盖章')
  await expect.element(button('通过')).not.toBeInTheDocument()
  await button('修改').click()
  await expect.element(page.getByLabelText('养殖场名称')).toHaveValue('河套牧业')
  await block('备案表照片').getByRole('button', { name: '删除照片1' }).click()
  await said('您确定要删除这张照片吗？')
  await button('是').click()
  await button('提交').click()
  await said('* 请上传备案表照片！ * 请申请人签名！')
  await button('确定').click()
  await takePhoto('备案表照片')
  await sign()
  await button('提交').click()
  await button('确定').click()

  await said('待初审')
  await expect.poll(() => page.getByRole('button', { name: '查看照片' }).all()).toHaveLength(2)
  expect(Object.fromEntries((await arrived(SAVE))[0]?.values ?? [])).toMatchObject({
    ddd_guid: 'application-3',
    upload_photo_count: '1',
    del_file_ids: "'seed-0'",
  })
})

test('an audit needs the signature before the reason is typed, and keeps it when the server says no', async () => {
  await openDetail('mnt', 2)
  await expect.element(button('修改')).not.toBeInTheDocument()
  await button('不通过').click()
  await said('请先签字后再提交')
  await button('确定').click()
  await sign()
  await button('返回').last().click()
  await button('继续修改').click()
  await button('不通过').click()
  await button('取消').click()
  expect(await arrived(AUDIT)).toEqual([])

  await breakServer({ path: AUDIT, body: '{"status":0,"msg":"稍后再试"}', times: 1 })
  await button('通过').click()
  await said('稍后再试')
  await button('知道了').click()
  await button('不通过').click()
  await page.getByRole('textbox').last().fill('证件过期')
  await button('确定').click()
  await expect.poll(() => findView('cp_basq_detail')).toBeUndefined()
  expect((await arrived(AUDIT)).map(({ values }) => Object.fromEntries(values))).toMatchObject([
    { audit_state: '2', audit_remark: '' },
    { audit_state: '4', audit_remark: '证件过期' },
  ])
})

test('an audit that is answered with nothing has lost its login', async () => {
  await openDetail('mnt', 1)
  await sign()
  await breakServer({ path: AUDIT, body: 'null' })
  await button('通过').click()
  await said('登录状态失效，请重新登录！')
})
