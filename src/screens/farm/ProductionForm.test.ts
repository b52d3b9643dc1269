import { expect, onTestFinished, test } from 'vitest'
import { page } from 'vitest/browser'
import { today } from '#blocks/dates'
import { findView, network, openView } from '#platform'
import { getState, setState } from '#requests'
import { settings } from '#settings'
import { arrivalAt, breakServer } from '#tests/client'
import { enterAsFarmer, field, send } from '#tests/steps/farmForm'
import { button, dismiss, isHeldUpBy, pick } from '#tests/user'

const ADD = '/api/Kestrav/PostAddProduct'
const pigs = (type: string) => page.getByRole('radio', { name: type })

async function openForm(): Promise<void> {
  await openView('pages/scjllr_form')
  await expect.element(field('圈舍号')).toHaveValue('1号舍 (存栏86头/只)')
}

test('births and deaths change the stock of the pen and the figures of the archive', async () => {
  await enterAsFarmer()
  await page.getByText('养殖档案').click()
  await page.getByText('生产录入').click()
  await pick('圈舍号', '2号舍 (存栏344头/只)')
  await expect.element(page.getByText('保育区')).toBeVisible()
  await pigs('育肥猪').click()
  await field('出生').fill('12')
  await field('死淘').fill('2')
  await pick('死淘去向', '深埋')
  await send()

  expect(await arrivalAt(ADD)).toBe(
    'POST iswx=0 userid=user-met farm_guid=farm-01 token=… product_guid= colony_guid=farm-01-pen-2 from_tbname=育肥猪 ' +
      `date=${today()} birth_num=12 import_num=0 export_num=0 dead_num=2 remark= st_remark=深埋`,
  )
  await expect.element(page.getByRole('button', { name: '总存栏' })).toHaveTextContent('870头总存栏86头母猪784头育肥猪')
  await expect.element(page.getByRole('button', { name: /单\s*生产/ })).toHaveTextContent('2单生产')
  await page.getByText('生产录入').click()
  await pick('圈舍号', '2号舍 (存栏354头/只)')
})

test.each([
  ['https://help.example/', 1],
  ['', 0],
])('with help articles at "%s" the form has %i help button', async (helpArticles, buttons) => {
  const before = { ...settings }
  onTestFinished(() => void Object.assign(settings, before))
  Object.assign(settings, { helpArticles })
  await enterAsFarmer()
  setState({ ...getState(), lumek_help: 1 })
  await openForm()
  expect(button('帮助').all()).toHaveLength(buttons)
})

test('the checks come in their order, and births of the same day are no stock to take from', async () => {
  await enterAsFarmer()
  await openForm()
  await isHeldUpBy('变动情况不允许为空')
  await field('出生').fill('10')
  await field('调出').fill('85')
  await field('死淘').fill('2')
  await isHeldUpBy('调出时必须填写调出原因')
  await pick('调出原因', '其他')
  await isHeldUpBy('调出时必须填写调出原因')
  await field('其他原因').fill('检 疫后送人')
  await expect.element(page.getByText('检疫调出请前往「动物检疫」里进行检疫申报！')).toBeVisible()
  await isHeldUpBy('死淘时必须填写死淘去向')
  await pick('死淘去向', '焚烧')
  await isHeldUpBy('调出死淘总数不能大于已选存栏(笼)数')
  await field('死淘').fill('1')
  await isHeldUpBy('猪只圈舍录入生产记录时必须选择母猪或育肥猪')

  await pigs('育肥猪').click()
  await send()
  await dismiss('1号舍该类存栏只有0头！')
  await pigs('母猪').click()
  await send()
  await expect.element(page.getByText('表单提交成功')).toBeVisible()
  expect(await arrivalAt(ADD)).toContain('export_num=85 dead_num=1 remark=检 疫后送人 st_remark=焚烧')
})

test('an empty pen takes births, cattle have no sows, and a reason goes with its count', async () => {
  await enterAsFarmer()
  setState({ ...getState(), anm_fullname: '动物/牛' })
  await openForm()
  expect(pigs('母猪').query()).toBeNull()
  await pick('圈舍号', '4号舍 (存栏0头/只)')
  await field('调出').fill('2')
  await pick('调出原因', '出售')
  await field('调出').clear()
  await expect.element(field('调出原因')).not.toBeVisible()
  await field('出生').fill('5')
  await send()
  expect(await arrivalAt(ADD)).toMatch(
    /pen-4 from_tbname= .* birth_num=5 import_num=0 export_num=0 dead_num=0 remark= /,
  )
})

test('a farm without pens is offered to add one, and finds it chosen', async () => {
  await enterAsFarmer()
  await breakServer({ path: '/api/Kestrav/GetListColony', body: '[]', times: 1 })
  await openView('pages/scjllr_form')
  await isHeldUpBy('圈舍号不允许为空')
  await page.getByText('暂时没有圈舍,点击添加').click()
  await field('圈舍编号：').fill('5号舍')
  await send('完成')
  await expect.element(field('圈舍号')).toHaveValue('1号舍 (存栏86头/只)')
  await expect.element(page.getByText('生产区')).toBeVisible()
})

test('without a network the user is told once, and the form closes', async () => {
  await enterAsFarmer()
  network.change(false)
  await openView('pages/scjllr_form')
  await dismiss('网络无连接，无法查看！')
  await expect.poll(() => findView('scjllr_form')).toBeUndefined()
  expect(page.getByRole('alertdialog').query()).toBeNull()
})

test('who turns back after typing is asked first', async () => {
  await enterAsFarmer()
  await openForm()
  await field('出生').fill('12')
  await button('返回').click()
  await button('继续修改').click()
  await expect.element(field('出生')).toHaveValue('12')
})
