import { expect, test } from 'vitest'
import { page, userEvent } from 'vitest/browser'
import { openView } from '#platform'
import { app, ask } from '#requests'
import { logIn, photograph, startClient } from '#tests/client'
import { fill, fillFarm, photographFor } from '#tests/steps/counterpartFiling'
import { button, confirmed, enter, input, listed, pick } from '#tests/user'

test('an official files a farm, finds it, adds a licence, changes it and has it rated', async () => {
  await startClient()
  await enter('mnt')
  await button('养殖档案').click()
  await button('监管备案').click()
  await fillFarm('丰收猪场')
  await photographFor('厂区大门', { asksSource: false })
  await photographFor('养殖场布局图')
  await confirmed('完成')

  await page.getByRole('button', { name: '养殖户查询' }).click()
  await page.getByPlaceholder('输入名称、负责人或电话查询').fill('田丰')
  await listed.getByRole('button', { name: '丰收猪场' }).click()
  await expect.element(page.getByTitle('证件未上传')).toBeVisible()
  await button('显示环保信息').click()
  await expect.element(page.getByText('养殖场布局图')).toBeVisible()

  const licence = page.getByRole('listitem', { name: '营业执照' })
  await licence.getByRole('button', { name: '编辑' }).click()
  for (const day of ['发证日期', '过期日期']) {
    await page.getByLabelText(day).click()
    await button('确认').last().click()
  }
  await page.getByLabelText('证件编号').fill('92510100MA7')
  await button('添加照片').click()
  await button('拍照').click()
  await userEvent.upload(page.getByTestId('picture'), await photograph())
  await expect.element(button('删除照片1')).toBeVisible()
  await confirmed('提交')
  await expect.element(licence).toHaveTextContent('(已上传)92510100MA7')

  await button('修改').click()
  await expect.element(input('监管对象简称')).toHaveValue('丰收猪场')
  await fill({ 联系电话: '13833334444' })
  await confirmed('完成')
  await expect.element(page.getByText('联系方式：13833334444')).toBeVisible()
  await expect.element(page.getByText('养殖场布局图')).toBeVisible()

  await page.getByRole('button', { name: '信用评价' }).click()
  await button('立即评分').click()
  await expect.element(page.getByText('90分')).toBeVisible()
  await expect.element(page.getByText('已上传1项')).toBeVisible()
  await button('历史记录').click()
  await expect.element(listed.getByRole('button')).toHaveTextContent('信用评分 90')
})

test('the city files a farm in any of its counties, and its address follows the village', async () => {
  const find = async () => (await ask(app.GetCpList, [20, 1, '丰收猪场']))?.Counterpart[0]
  await startClient()
  await logIn('city')
  await openView('pages/cp_luru_form')
  await fillFarm('丰收猪场', ['平安镇', '平安村'], ['刘官医', '罗检疫'])
  await photographFor('厂区大门', { asksSource: false })
  await confirmed('完成')
  await expect.poll(find).toMatchObject({ address: '青林省安宁市平川县平安镇平安村' })

  await openView('pages/cp_luru_form', { extras: { data_id: (await find())?.cp_guid } })
  await expect.element(input('监管对象简称')).toHaveValue('丰收猪场')
  await pick('所属乡镇村组', '高桥村')
  await confirmed('完成')
  await expect.poll(find).toMatchObject({ address: '青林省安宁市平川县平安镇高桥村' })
})
