/*
 * Follows one declaration of 37 piglets from the farmer to the trace. The farmer declares them, a
 * second account accepts, inspects, certifies and confirms the arrival, and a third reads the
 * whole story back. The steps share the server's state: each one looks for the declaration in the
 * state in which the step before has left it. The certificate number typed in at issue is what
 * arrival and trace search by.
 */
import { expect, test, vi } from 'vitest'
import { page } from 'vitest/browser'
import { files, runtime } from '#platform'
import { restartClient, startClient } from '#tests/client'
import {
  completeDeclaration,
  enterLabTest,
  fillCertificate,
  fillFarmBlocks,
  lookAtFarmRecords,
  photographAnimals,
} from '#tests/steps/quarantineInspection'
import { block, button, enter, listed, logInAnew, pick, readPart, sign, takePhoto, tile } from '#tests/user'

const CERTIFICATE = '5101009037'

/**
 * Finds this test's declaration by owner, present state and the 37 animals that declare enters. A
 * row that still shows an earlier state doesn't match, so a click waits until the declaration has
 * moved on.
 */
const ours = (state: string) => listed.getByRole('button', { name: new RegExp(`张大山 ${state}.*申请37/`) })

async function send(name: string, told: string): Promise<void> {
  await button(name).click()
  await button('是').click()
  await expect.element(page.getByText(told)).toBeVisible()
}

async function backToMenu(): Promise<void> {
  // A finished step leads back to the list by itself. Without this wait, 返回 could be pressed on
  // the form that is still closing.
  await expect.element(listed).toBeVisible()
  await button('返回').click()
}

async function declare(): Promise<void> {
  await button('动物检疫').click()
  await button('检疫申报').click()
  await pick('动物种类', '动物', '猪', '仔猪')
  await pick('用途', '饲养')
  await page.getByPlaceholder('数量').fill('37')
  await pick('到达地点', '青林省', '安宁市', '青河县')
  await page.getByPlaceholder('填写具体地址').fill('东街1号')
  await page.getByPlaceholder('选择采样单').click()
  await listed.getByRole('button', { name: '血液 10份' }).click()
  await takePhoto('动物现场照片')
  await block('养殖档案').getByText('电子档案').click()

  // The restart comes before the form is sent, so the number and the photo can only come back from
  // the draft. The first 是 below takes up that draft, the second confirms the submission.
  await restartClient()
  await button('动物检疫').click()
  await button('检疫申报').click()
  await button('是').click()
  await expect.element(page.getByPlaceholder('数量')).toHaveValue('37')
  await expect.element(block('动物现场照片').getByRole('button', { name: '查看照片1' })).toBeVisible()
  await button('提交').click()
  await button('是').click()
  await expect.element(page.getByText('申报表单上传成功！')).toBeVisible()
}

async function accept(): Promise<void> {
  await tile('待受理').click()
  await ours('待受理').click()
  await page.getByPlaceholder('需要准备的材料').fill('免疫记录')
  await button('受理通过').click()
  await button('确定').click()
  await backToMenu()
}

async function inspect(): Promise<void> {
  await tile('待检疫').click()
  await ours('待检疫').click()
  await completeDeclaration()
  await lookAtFarmRecords()
  await photographAnimals()
  await enterLabTest('合格')
  // Two fewer than the 37 declared: the arrival then shows 猪35头, and the trace adds that this is
  // less than was declared.
  await page.getByPlaceholder('检疫合格数量').fill('35')
  await fillFarmBlocks()
  await sign()
  await send('检疫通过', '检疫申报提交成功！')
  await button('确定').click()
  await backToMenu()
}

async function issue(): Promise<void> {
  await fillCertificate(CERTIFICATE)
  await send('出证', '表单提交成功')
  await backToMenu()
}

async function confirmArrival(): Promise<void> {
  // A locator is looked up anew at each use, so the same constant finds the row before the
  // confirmation and again afterwards with its new text.
  const shipment = listed.getByRole('button', { name: CERTIFICATE })
  await tile('落地监管').click()
  await shipment.click()
  await takePhoto('到达现场照片')
  await button('提交').click()
  await button('是').click()
  await expect.element(shipment).toHaveTextContent(/已确认.*猪35头/)
}

async function changeTo(account: string): Promise<void> {
  await button('返回').click()
  await logInAnew(account)
}

test('animals are declared, accepted, inspected, certified and arrive, and the trace tells it all', async () => {
  await startClient()
  await enter('met')
  await declare()

  await changeTo('mnt')
  await button('动物检疫').click()
  await accept()
  await inspect()
  await issue()
  await confirmArrival()

  // confirmArrival ends on a list, two views above the start. This press leaves the list, and the
  // one in changeTo leaves the menu.
  await button('返回').click()
  await changeTo('qov')
  await page.getByText('检疫证号追溯').click()
  await page.getByPlaceholder('输入合格证查询').fill(CERTIFICATE)
  await button('查询').click()
  // The values are joined into one text, so a single pattern checks both that they are there and
  // in which order they come.
  expect(Object.values(await readPart('检疫申报资料')).join()).toMatch(
    /张大山.*川A37037.*仔猪.*东街1号.*151012300003701/,
  )
  expect(await readPart('受理结果资料')).toMatchObject({ 受理人: '刘官医' })
  expect(await readPart('检疫检查资料')).toMatchObject({
    是否检查合格: '是',
    符合检疫合格数量: '猪35头（少于申报数量）',
  })
  await expect.element(block('检疫检查资料').getByRole('button', { name: '查看照片1' })).toBeVisible()
  await expect.element(block('检疫检查资料').getByAltText('签名')).toBeVisible()
  expect(await readPart('检疫出证资料')).toMatchObject({ 出证编号: CERTIFICATE })

  // The call that would open the file is replaced and answers true, so nothing opens outside the
  // test. Its first argument is the path of the download, which is read back below: a PDF file
  // begins with %PDF.
  const opened = vi.spyOn(runtime, 'openFile').mockResolvedValue(true)
  await button('下载 非洲猪瘟检测报告.pdf').click()
  await vi.waitFor(() => expect(opened).toHaveBeenCalledOnce())
  expect(await (await files.read(opened.mock.calls[0]?.[0] ?? ''))?.text()).toMatch(/^%PDF/)
})
