import { expect, test } from 'playwright/test'
import { becomeOlder, LATER, LATER_ON_IPHONES } from './olderPhone'
import { Phone } from './phone'

// 37 pigs of 张大山 are declared for slaughter, and 35 of them get there. Everybody uses the same phone, one after the other.

const CERTIFICATE = '5101009037'
const PLATE = '青A12345'
const PLANT = '青河县定点屠宰场'
const COUNTY = ['青林省', '安宁市', '青河县']
const RESUME = '是否继续编辑？'

const declared = (state: string) => new RegExp(`张大山 ${state}.*申请37/`)

async function declare(phone: Phone): Promise<void> {
  await phone.tap('动物检疫', '检疫申报')
  await phone.pick('动物种类', '动物', '猪', '猪')
  await phone.pick('用途', '屠宰')
  await phone.field('数量').fill('37')
  await phone.pick('到达地点', ...COUNTY)
  await phone.field('点击选择屠宰场').click()
  await phone.list.getByText(PLANT).click()
  await phone.screen.getByPlaceholder('选择采样单').click()
  await phone.row('血液 10份').click()
  await phone.photograph('动物现场照片')
  await phone.block('养殖档案').getByText('电子档案').click()
  await phone.field('备注').fill('明早装车')

  await phone.reloadAndResume(async () => {
    await phone.tap('动物检疫', '检疫申报')
    await phone.answer(RESUME, '是')
  })
  await phone.send()
}

async function accept(phone: Phone): Promise<void> {
  await phone.tap('动物检疫')
  // A line is no button to a browser: this needs a listener that the build once left out.
  await phone.screen.getByRole('button', { name: '待受理' }).press('Enter')
  await phone.row(declared('待受理')).click()
  await phone.field('需要准备的材料').fill('免疫记录')

  await phone.reloadAndStay()
  await phone.tap('受理通过')
  await phone.answer('提交成功！')
  await expect(phone.list).toBeVisible()
}

async function inspect(phone: Phone): Promise<void> {
  async function open(): Promise<void> {
    await phone.tap('动物检疫', '待检疫')
    await phone.row(declared('待检疫')).click()
  }
  await open()
  await phone.screen.getByPlaceholder('运载工具牌号').fill(PLATE)
  await phone.tap('耳标编辑器')
  await phone.screen.getByLabel('耳标中5位').fill('00003')
  await phone.screen.getByLabel('耳标后3位').fill('701')
  await phone.tap('添加', '确定')
  await phone.photograph('群体照片')
  await phone.photograph('个体照片')
  await phone.pick('检测方法', '荧光PCR')
  await phone.block('非洲猪瘟').getByText('合格', { exact: true }).click()
  await phone.screen.getByPlaceholder('检疫合格数量').fill('35')
  await phone.photograph('临栏检疫照片')
  await phone.block('养殖档案查验').getByText('齐全', { exact: true }).click()
  await phone.sign()

  await phone.reloadAndResume(async () => {
    await open()
    await phone.answer(RESUME, '是')
  })
  for (const records of ['点击查看养殖档案', '点击查看防疫记录']) {
    await phone.screen.getByText(records).click()
    await expect(phone.screen.getByText(records)).toBeHidden()
    await phone.tap('返回')
  }
  await phone.send('检疫通过')
  await phone.answer('检疫申报提交成功！')
}

async function certify(phone: Phone): Promise<void> {
  async function open(): Promise<void> {
    await phone.tap('动物检疫', '待出证')
    await phone.list.getByRole('checkbox').first().click()
    await phone.tap('出证（已选1单申报）')
  }
  await open()
  await phone.field('出证编号').fill(CERTIFICATE)
  await phone.screen.getByLabel('出证点').click()
  await phone.page.getByRole('menuitemradio').first().click()
  await phone.photograph('装车照片')

  await phone.reloadAndResume(async () => {
    await open()
    await phone.answer(RESUME, '是')
  })
  await phone.sign()
  await phone.send('出证')
}

async function setOut(phone: Phone): Promise<void> {
  await phone.tap('开始行程')
  await phone.answer('请在启运前核对')
  await phone.tap('点击扫描检疫合格证')
  await phone.field('请输入编码').fill(`https://example.org/${CERTIFICATE}`)
  await phone.tap('确定')
  await phone.answer('货主：张大山', '立即填入')
  await phone.pick('检疫地区', ...COUNTY)
  await phone.pick('乡镇', '青山乡')
  await phone.pick('到达地点', ...COUNTY)
  await phone.field('点击选择屠宰场').click()
  await phone.list.getByText(PLANT).click()
  await phone.photograph('车辆照片（正面）')
  await phone.photograph('车辆照片（侧面）')

  await phone.reloadAndResume(async () => {
    await phone.tap('开始行程')
    await phone.answer(RESUME, '是')
    await phone.answer('请在启运前核对')
  })
  await phone.photograph('清洗消毒情况')
  await phone.photograph('检疫证照片')
  await phone.send()
}

async function checkOnTheRoad(phone: Phone): Promise<void> {
  async function open(): Promise<void> {
    await phone.tap('公路检疫检查')
    await phone.list.getByText('青河东检查站').click()
  }
  await open()
  await phone.screen.getByLabel('检疫证号', { exact: true }).fill(CERTIFICATE)
  await phone.tap('解析')
  await expect(phone.labelled('调运数量')).toHaveValue('35')
  await phone.photograph('检疫证照片', '拍照')
  await phone.screen.getByRole('radio', { name: '是' }).first().click()
  await phone.screen.getByRole('radio').getByText('放行', { exact: true }).click()

  await phone.reloadAndResume(async () => {
    await open()
    await phone.answer(RESUME, '是')
  })
  await phone.sign()
  await phone.tap('提交')
  await phone.answer('提交成功！')
}

async function registerAtTheGate(phone: Phone): Promise<void> {
  await phone.tap('进厂登记')
  await phone.labelled('检疫证号').fill(CERTIFICATE)
  await phone.tap('按证号解析')
  await expect(phone.labelled('货主姓名')).toHaveValue('张大山')
  await phone.screen.getByRole('checkbox', { name: 'B1' }).click()
  const arrival = ['养殖场名称是否相符', '到达时间是否相符', '证物是否相符', '是否到达目的地']
  for (const hasText of ['是否佩戴畜禽标识', '是否耳标齐全', '是否群体健康', ...arrival])
    await phone.screen.locator('.van-field', { hasText }).getByRole('radio', { name: '是' }).click()
  await phone.photograph('动物检疫证照片')
  await phone.photograph('猪只照片', '从相册选择')
  await phone.labelled('当天收购价').fill('8.5')

  await phone.reloadAndResume(() => phone.tap('进厂登记'))
  await phone.sign()
  await phone.tap('提交', '是')
  await phone.answer('有行程未结束，不允许进厂', '知道了')
}

async function confirmArrival(phone: Phone): Promise<void> {
  await phone.tap('动物检疫', '落地监管')
  await phone.row(CERTIFICATE).click()
  await phone.photograph('到达现场照片')

  await phone.reloadAndStay()
  await phone.send()
  await expect(phone.row(CERTIFICATE)).toHaveText(/已确认.*猪35头/)
}

/** What was refused has waited on the phone while others used it, and is signed anew. */
async function letIn(phone: Phone): Promise<void> {
  await phone.tap('进厂登记')
  await phone.answer(RESUME, '是')
  await expect(phone.labelled('当天收购价')).toHaveValue('8.5')
  await phone.sign()
  await phone.send()
}

/** Each part has a picture that was taken before a reload. */
const TRACE = {
  检疫申报资料: /张大山.*青A12345.*青河县定点屠宰场.*151012300003701/,
  检疫检查资料: /猪35头（少于申报数量）/,
  检疫出证资料: CERTIFICATE,
  行程资料: /青A12345.*车师傅.*青河县定点屠宰场.*已结束/,
  屠宰进场资料: /张大山.*B1.*实际数量35 头.*8\.5/,
}

async function trace(phone: Phone): Promise<void> {
  await phone.tap('检疫证号追溯')
  await phone.field('输入合格证查询').fill(CERTIFICATE)
  await phone.tap('查询')
  await expect(await phone.unfold('受理结果资料')).toContainText('刘官医')
  for (const [heading, told] of Object.entries(TRACE)) {
    const part = await phone.unfold(heading)
    await expect(part).toContainText(told)
    await phone.seesPhotoIn(part)
  }
  await (await phone.unfold('公路检查站检查资料')).getByText('青河东检查站').click()
  await expect(phone.block('运输信息')).toContainText(PLATE)
  await phone.seesPhotoIn(phone.screen)
}

const STORY: [account: string, deeds: Record<string, (phone: Phone) => Promise<void>>][] = [
  ['met', { 'the farmer declares': declare }],
  ['mnt', { 'the official accepts': accept, inspects: inspect, certifies: certify }],
  ['truck', { 'the carrier sets out': setOut }],
  ['qov', { 'the checkpoint lets the lorry pass': checkOnTheRoad }],
  ['tz', { 'the slaughterhouse registers it, and has to wait for the end of the trip': registerAtTheGate }],
  ['mnt', { 'the official confirms the arrival': confirmArrival }],
  ['tz', { 'the slaughterhouse lets it in': letIn }],
  ['qov', { 'the trace tells it all': trace }],
]

test('a consignment goes from the farm to the slaughterhouse, and no reload loses any of it', async ({ page }) => {
  const phone = new Phone(page)
  await page.addInitScript(becomeOlder, LATER + LATER_ON_IPHONES)
  await test.step('the client is copied to the phone', () => phone.install())
  for (const [account, deeds] of STORY) {
    await phone.logIn(account)
    for (const [told, deed] of Object.entries(deeds)) {
      await test.step(told, () => deed(phone))
      await phone.goHome()
    }
    await phone.logOut()
  }
  expect(phone.errors).toEqual([])
})
