import { afterEach, expect, test } from 'vitest'
import { page } from 'vitest/browser'
import { findView } from '#platform'
import { getState } from '#requests'
import { settings } from '#settings'
import { arrivalAt, arrived, breakServer, startClient } from '#tests/client'
import { fill, photographFor } from '#tests/steps/counterpartFiling'
import { button, input, listed, pick } from '#tests/user'

const { edition } = settings
afterEach(() => {
  settings.edition = edition
})

async function provePhone(who: string, where: typeof edition = 'MERIX'): Promise<void> {
  settings.edition = where
  await startClient()
  if (where === 'KORPA') {
    await input('请选择省份').click()
    await button('东河省').click()
  }
  await button('注册').click()
  await page.getByText(who, { exact: true }).click()
  await fill({ 手机号: '13800000009', 短信验证码: '1234' })
  await button('下一步').click()
}

async function isRefused(message: string): Promise<void> {
  await button('完成注册').click()
  await expect.element(page.getByRole('alertdialog')).toHaveTextContent(message)
  await button('确定').click()
}

test('a broker signs up from the login form, and logs in with the password that he is told', async () => {
  await provePhone('动物经纪人')
  await fill({ 监管对象简称: '高经纪', 以工商营业执照名称为准: '高氏畜禽经纪部' })
  await isRefused('所在省 不允许为空')
  await pick('所在省', '青林省', '安宁市', '青河县')
  await fill({ 营业执照上的法定代表人: '高远', 联系人: '高远', 身份证号: '5101001980010100' })
  await isRefused('身份证 必须为15位或18位')
  await fill({ 身份证号: '' })
  await photographFor('身份证')
  await button('完成注册').click()
  await button('是').click()

  const told = page.getByText('注册成功，账号的初始密码是')
  await expect.element(told).toBeVisible()
  const password = told.element().textContent?.split('是')[1] ?? ''
  await button('确定').click()
  const [sent] = await arrived('/api/Counterpart/PostAddCounterpart_self')
  expect(Object.fromEntries(sent?.values ?? [])).toMatchObject({
    area_id: '00000000-0000-0000-0001-000000000100',
    cp_type: '19',
    upload_photo_count: '1',
  })
  await expect.element(input('请输入账号')).toHaveValue('13800000009')
  await fill({ 请输入密码: password })
  await button('登录').click()
  await expect.element(page.getByRole('tab', { name: '首页' })).toBeVisible()
  expect(getState()).toMatchObject({ username: '高远', rolecode: 'JJR' })
  // What others have declared isn't his to change.
  await button('动物检疫').click()
  await button('申报修改').click()
  await expect.element(listed).toHaveTextContent(/^暂无/)
})

test.for([
  ['DUNAV', '东平市', '河口县'],
  ['BELTO', '港南区'],
  ['KORPA', '东平市', '河口县'],
] as const)('a carrier finds the areas of his own province in the edition %s', async ([where, ...areas]) => {
  await provePhone('承运人', where)
  await pick('所在地区', ...areas)
  await expect.element(page.getByLabelText('所在地区')).toHaveValue(areas.join())
})

test('a carrier for whose province the server has no areas is told so', async () => {
  await breakServer({ path: '/api/System/GetAreaTreeCombo', body: '[]' })
  await provePhone('承运人')
  await page.getByText('点击此处重新获取地区选项').click()
  await expect.element(page.getByText('暂无可选项！')).toBeVisible()
  await expect.element(input('所在地区')).toBeVisible()
})

test('a carrier who chooses the whole of a city has its area', async () => {
  await provePhone('承运人')
  const whole = [{ value: 'city-1', text: '安宁市', children: [{ value: '', text: '全部' }] }]
  await breakServer({ path: '/api/System/GetAreaTreeCombo', body: JSON.stringify(whole) })
  await page.getByText('点击此处重新获取地区选项').click()
  await expect.element(page.getByText('获取地区选项成功！')).toBeVisible()
  await pick('所在地区', '安宁市', '全部')
  await fill({ 联系人: '路通', 身份证号: '510100198001010011', 设置密码: 'abcdef', 重复密码: 'abcdef' })
  await pick('性别', '男')
  await button('完成注册').click()
  await button('是').click()
  expect(await arrivalAt('/api/Truck/PostAddUser_self')).toContain(' area_id=city-1 ')
})

test('a carrier signs up and arrives logged in, also with a blank behind his password', async () => {
  await provePhone('承运人')
  await fill({ 联系人: '路通', 身份证号: '510100800101001', 设置密码: 'abcde ', 重复密码: 'abcde ' })
  await pick('所在地区', '安宁市', '青河县', '城关镇')
  await isRefused('请输入正确的身份证号')
  await fill({ 身份证号: '51010019800101001x' })
  await isRefused('性别 不允许为空')
  await pick('性别', '男')
  await isRefused('密码不能少于6位')
  await fill({ 设置密码: 'a"b\\cde ', 重复密码: 'a"b\\cde' })
  await isRefused('密码两次输入不一致，请重新输入')
  await fill({ 重复密码: 'a"b\\cde ' })
  await button('完成注册').click()
  await button('是').click()
  await button('确定').click()
  await expect.element(page.getByRole('tab', { name: '首页' })).toBeVisible()
  expect(getState()).toMatchObject({ username: '路通', userType: 'TRUCK' })
  expect(findView('user-Register')).toBeUndefined()
})
