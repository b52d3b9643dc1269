/*
 * Plays one official's shift at a road checkpoint through the client's own screens. Every step
 * starts on the view where the last one ended, so their order matters. A first lorry is checked
 * and put aside, a second is checked and submitted, and the client is then restarted. After that
 * the first check is finished from the cache, and both are looked up in the records, the daily
 * report and the trace. The work log closes the shift.
 */
import { expect, test } from 'vitest'
import { page } from 'vitest/browser'
import { restartClient, startClient } from '#tests/client'
import {
  certificateNumber,
  certificatePhotos,
  judge,
  photographCertificate,
  plate,
  readCertificate,
} from '#tests/steps/roadCheck'
import { block, button, enter, listed, pick, sign, submitRecord, tile } from '#tests/user'

/** An official issued it, and its pigs are on the road. */
const CERTIFICATE = '5101001235'
/** Sheep from another province, whose certificate this server doesn't know. */
const FOREIGN = '6201004711'

/** Turns back so many times, each time from the view on top. */
async function back(...titles: string[]): Promise<void> {
  // Titles are given from the top view downwards. Several views can stand in the document at once,
  // each with its own 返回, so the last button is pressed. Waiting until the heading is gone keeps
  // the next round from pressing on a view that is still closing.
  for (const title of titles) {
    const heading = page.getByRole('heading', { name: title, exact: true, level: 1 })
    await expect.element(heading).toBeVisible()
    await button('返回').last().click()
    await expect.element(heading).not.toBeInTheDocument()
  }
}

async function beginAndPutAside(): Promise<void> {
  await tile('公路检疫检查').click()
  await listed.getByText('青河东检查站').click()
  await readCertificate(CERTIFICATE)
  await photographCertificate()
  // Nothing is submitted here: the check goes to 公路检疫缓存, where finishTheFirst picks it up after
  // the restart.
  await button('暂存').click()
  await back('公路检疫检查')
}

async function checkAnotherLorry(): Promise<void> {
  await listed.getByText('青河东检查站').click()
  await pick('检疫证号类型', '动物A')
  await certificateNumber.fill(FOREIGN)
  await plate.fill('甘A66001')
  // The server can't supply anything for this certificate, so the load is typed by hand. findBoth
  // expects the same values again, 羊 85 只.
  const load = { '动物/产品种类': '羊', 调运数量: '85', 单位: '只', 起运地: '临江市', 到达地: '安宁市' }
  for (const [label, text] of Object.entries(load)) await page.getByLabelText(label, { exact: true }).fill(text)
  await photographCertificate()
  await judge('扣留')
  await submitRecord()
}

async function finishTheFirst(): Promise<void> {
  // The count of 1 shows that the check put aside outlived the restart; it must drop to 0 once
  // that check is submitted.
  await expect.element(tile('公路检疫缓存')).toHaveTextContent('1')
  await tile('公路检疫缓存').click()
  await page.getByText(CERTIFICATE).click()
  await expect.element(plate).toHaveValue('A23456')
  // This looks once and doesn't wait, so it has to follow the line that waits for the plate.
  expect(certificatePhotos.all()).toHaveLength(1)
  await judge()
  await submitRecord()
  await expect.element(tile('公路检疫缓存')).toHaveTextContent('0')
}

async function findBoth(): Promise<void> {
  await tile('公路检疫监督检查记录').click()
  const checks = listed.getByRole('button', { name: '录入' })
  // The lorry begun first stands on top because it was submitted last, after the restart.
  await expect.element(checks.nth(0)).toHaveTextContent(/检查站放行5101001235 动物B猪 60 头青A23456/)
  await expect.element(checks.nth(1)).toHaveTextContent(/检查站扣留6201004711 动物A羊 85 只甘A66001/)
  await back('公路检疫监督检查记录')

  await tile('公路检疫统计报表').first().click()
  await tile('公路监督检查日报表').click()
  // The digits after the head count follow the verdict: 1100 for the lorry let through, 1001 for
  // the one detained.
  await expect.element(page.getByRole('row', { name: '60头' })).toHaveTextContent('猪60头1100')
  await expect.element(page.getByRole('row', { name: '85只' })).toHaveTextContent('羊85只1001')
  await back('公路监督检查日报表', '公路检疫统计报表')

  await tile('检疫证号追溯').click()
  await page.getByPlaceholder('输入合格证查询').fill(CERTIFICATE)
  await button('查询').click()
  await button('公路检查站检查资料').click()
  await block('公路检查站检查资料').getByText('青河东检查站').click()
  await expect.element(block('运输信息')).toHaveTextContent('青A23456')
  await back('公路检疫检查详情')
  await button('返回').last().click()
}

async function writeTheLog(): Promise<void> {
  await tile('工作日志').click()
  await listed.getByText('青河东检查站').click()
  await page.getByPlaceholder('请填写').last().fill('检查两车，扣留一车')
  await sign()
  await submitRecord()
  await tile('工作日志记录').click()
  await listed.getByText('青河东检查站').first().click()
  await expect.element(page.getByText('检查两车，扣留一车')).toBeVisible()
}

test('a shift at a checkpoint: two lorries with an interruption, the records of both, and the work log', async () => {
  await startClient()
  await enter('qov')
  await beginAndPutAside()
  await checkAnotherLorry()
  await restartClient()
  await finishTheFirst()
  await findBoth()
  await writeTheLog()
})
