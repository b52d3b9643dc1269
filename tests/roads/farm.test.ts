/*
 * Lets a farmer record one day, then reads the same day as an official. Purchase, pen, births,
 * feed, immunisation and one death build on one another: the feed form offers what was bought, and
 * the stock of the new pen follows from births and death. The tables are read twice, first by the
 * farmer and then, after a new login, by the official.
 */
import { expect, test } from 'vitest'
import { page } from 'vitest/browser'
import { today } from '#blocks/dates'
import { CONFIRM } from '#blocks/form'
import { enterAsFarmer, field, scanVaccine, send, tableRow } from '#tests/steps/farmForm'
import { addPhoto, button, logInAnew, pick } from '#tests/user'

/**
 * The same text can stand in views below, so the last match is taken, which belongs to the view on
 * top.
 */
const tap = (text: string) => page.getByText(text, { exact: true }).last().click()
const goBack = () => button('返回').click()

async function fill(typed: Record<string, string>): Promise<void> {
  for (const [label, text] of Object.entries(typed)) await field(label).fill(text)
}

async function tickNewPen(): Promise<void> {
  await field('圈舍号').click()
  await page.getByRole('checkbox', { name: '5号舍' }).click()
  await button('确定').click()
}

/**
 * Takes the same arguments as send; without any, the button is 提交. Waiting until that button is
 * gone means the form has closed, so the next tap can't land on it.
 */
async function sent(...question: Parameters<typeof send>): Promise<void> {
  await send(...question)
  await expect.element(button(question[0] ?? '提交')).not.toBeInTheDocument()
}

/** Each table, and the row of the day in it. */
const WRITTEN = {
  生产记录: '12 0 0 0',
  '饲料、饲料添加剂记录': '豆粕 20公斤',
  免疫记录: '猪瘟活疫苗（脾淋源） 首免 12',
}

async function read(tables: Record<string, string>, where: string): Promise<void> {
  for (const [table, row] of Object.entries(tables)) {
    await page.getByRole('button', { name: table }).click()
    // A row starts with the day and the place. The farmer's tables name the pen there, the
    // official's name the farm, which is why the place is an argument.
    await expect.element(tableRow(`${today()} ${where} ${row}`)).toBeVisible()
    await goBack()
  }
}

test("a farmer's day stands in his tables and figures, and an official reads it", async () => {
  await enterAsFarmer()
  await tap('采购管理')
  await tap('采购录入')
  await pick('名称', '豆粕')
  await fill({ 数量: '50', 单价: '4.2' })
  await addPhoto()
  await sent()
  await tap('采购记录')
  await expect.element(tableRow('豆粕')).toHaveTextContent('50公斤')
  await goBack()
  await goBack()

  await tap('养殖档案')
  await tap('圈舍列表')
  await button('添加').click()
  await fill({ '圈舍编号：': '5号舍' })
  await sent('完成')
  await expect.element(page.getByRole('button', { name: '5号舍' })).toHaveTextContent('存栏(笼) 0')
  await goBack()

  await tap('生产录入')
  // The choice carries the present stock in its text: 0 here, and 12 in the immunisation form once
  // the twelve births are stored.
  await pick('圈舍号', '5号舍 (存栏0头/只)')
  await page.getByRole('radio', { name: '育肥猪' }).click()
  await fill({ 出生: '12' })
  await sent()

  await tap('饲料、饲料添加剂录入')
  await tickNewPen()
  // The feed comes from the purchase above, with all of its 50 kilos still in stock.
  await expect.element(field('名称')).toHaveValue('豆粕 (库存50公斤)')
  await fill({ 用量: '20' })
  await button('添加').click()
  await sent()

  await tap('免疫录入')
  await tap('首次免疫')
  await pick('圈舍号', '5号舍 (存栏12头/只)')
  await scanVaccine('810010010000000000000007')
  await expect.element(field('疫苗名称：')).toHaveValue('猪瘟活疫苗（脾淋源）')
  await fill({ '免疫日龄：': '1', '免疫剂量：': '1' })
  await sent()
  await goBack()
  // This figure is read before the death is entered. One animal less then shows in both places:
  // the pen goes from 12 to 11, the farm from 872 to 871.
  await expect.element(page.getByRole('button', { name: '总存栏' })).toHaveTextContent('872头总存栏')
  await expect.element(page.getByRole('button', { name: '今日数据' })).toHaveTextContent(/2单生产2单免疫.*3单投入/)

  await tap('生产死亡录入')
  await tickNewPen()
  await fill({ 处理数量: '1', 死亡原因: '弱仔', 处理方式: '深埋' })
  await sent('提交', CONFIRM)
  await tap('圈舍列表')
  await expect.element(page.getByRole('button', { name: '5号舍' })).toHaveTextContent('存栏(笼) 11')
  await expect.element(page.getByText('总存栏 871 头')).toBeVisible()
  await goBack()
  // The farmer finds the death under 生产死亡记录, the official under 无害化处理记录; the text of the row is
  // the same.
  await read({ ...WRITTEN, 生产死亡记录: '1 弱仔 深埋' }, '5号舍')

  await goBack()
  await logInAnew('mnt')
  // The same words lead first to the view with 养殖户查询 and from there to the records. The wait in
  // between keeps the second tap from hitting the first entry again.
  await tap('养殖档案')
  await expect.element(page.getByText('养殖户查询')).toBeVisible()
  await tap('养殖档案')
  await expect.element(page.getByRole('button', { name: '无害化处理记录' })).toHaveTextContent(today())
  await read({ ...WRITTEN, 无害化处理记录: '1 弱仔 深埋' }, '王家湾生猪养殖场')
})
