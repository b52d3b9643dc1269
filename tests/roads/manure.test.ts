/*
 * Covers manure on its way from farm to plant and from farm to field, and the plant's sensors. In
 * the first test a driver's evidence becomes a delivery that the plant stores and then passes,
 * revokes and returns. The second sends a farm's own outstock to a grower's land. The third looks
 * at a chart of readings when a later query fails. Along the way each form is tried with gaps, and
 * the requests are compared field by field.
 */
import { expect, test } from 'vitest'
import { page } from 'vitest/browser'
import { getLastMonthYestdy, today } from '#blocks/dates'
import { arrivalAt, arrived, breakServer, startClient } from '#tests/client'
import { field } from '#tests/steps/farmForm'
import {
  addPhoto,
  block,
  button,
  dismiss,
  enter,
  goBack,
  isHeldUpBy,
  listed,
  logInAnew,
  pick,
  takePhoto,
  tile,
} from '#tests/user'

const tap = (text: string) => page.getByText(text, { exact: true }).last().click()
/**
 * A chooser opens its list above those already there, so rows are looked for in the last one.
 */
const row = (text: string) => listed.last().getByRole('button', { name: text })
/**
 * Success is told by a message just as a refusal is, so the same helper waits for both. The tests
 * press no 提交 of their own before it.
 */
const isDone = () => isHeldUpBy('上传完成！')
const figure = (label: string) => page.getByRole('button', { name: label })

async function audit(verdict: string): Promise<void> {
  await button(verdict).click()
  await dismiss('状态修改成功')
}

test('a driver gives evidence; the plant stores it, and passes, revokes and returns', async () => {
  await startClient()
  await enter('fwsj')
  await expect.element(tile('待取证')).toHaveTextContent('2')
  // The vehicle is chosen before the evidence is given, because the form takes it over: it stands
  // in 收集车 without being entered there.
  await tap('当前驾驶车辆')
  await button('川A6F102').click()
  await tile('待取证').click()
  await row('王家湾生猪养殖场').click()
  await button('取证').click()
  await expect.element(field('收集车：')).toHaveValue('川A6F102')
  await pick('粪污类别：', '猪粪')
  // The form names one gap at a time, in a fixed order: first the amount and, once that is there,
  // the photo.
  await isHeldUpBy('请填写收集数量')
  await field('收集数量：').fill('3.5')
  await isHeldUpBy('请拍照后上传')
  await addPhoto()
  await isDone()
  const evidence = '//api/fecesshouji/PostEditShouji'
  expect(await arrivalAt(evidence)).toMatch(
    /^POST userid=user-fwsj token=\S+ shouji_id=1 cp_guid=farm-01 longitude=104\.\d+ latitude=30\.\d+ truck_id=2 handler_id=manure-01 shouji_amount=3.5 driver_id=user-fwsj remark=0 del_file_ids=0 poo_type=猪粪 upload_photo_count=1$/,
  )
  // The key of the photo holds 18 digits and then the position, latitude first. In the fields of
  // the request the longitude comes first.
  expect((await arrived(evidence))[0]?.files[0]?.key).toMatch(/^@0@\d{18}@30\.\d+\|104\.\d+$/)
  await expect.element(row('王家湾生猪养殖场')).not.toBeInTheDocument()
  await row('青山牛场').click()
  await button('取消接单').click()
  await button('是').click()
  await expect.element(page.getByText('没有待取证的收集单')).toBeVisible()
  await goBack()
  // One order is done and the other cancelled, so the tile must show its name alone, without a
  // number. The anchors at both ends make sure of that.
  await expect.element(tile('待取证')).toHaveTextContent(/^待取证$/)

  await logInAnew('fw')
  await tile('待入库').click()
  await isHeldUpBy('请选择出库单')
  // The device can't be chosen before a collection is, so the attempt is answered with a message.
  await field('入库设备：').click()
  await dismiss('请先选择出库单')
  await field('收集单：').click()
  await row('王家湾生猪养殖场').click()
  // This collection came with another vehicle, and one delivery takes those of a single vehicle.
  // The click is refused and the choice stays at 共1单.
  await row('何氏蛋鸡场').click()
  await expect.element(page.getByText('只能选择同一车辆')).toBeVisible()
  await button('提交').last().click()
  await expect.element(field('收集单：')).toHaveValue('共1单')
  await isHeldUpBy('请选择入库设备')
  await field('入库设备：').click()
  await row('1号堆肥槽').click()
  await takePhoto('入库照片')
  await isDone()
  // Amount, kind and number plate were never typed in here: they come from the chosen collection,
  // the 3.5 that the driver entered.
  expect(await arrivalAt('//api/fecesruku/posteditruku')).toContain(
    `handler_id=manure-01 ruku_id=0 device_id=1 ruku_date=${today()} from_ids=1 ruku_amount=3.5 remark=0 poo_type=猪粪 chepai_no=川A6F102 param_action=submit del_file_ids=0 upload_photo_count=1`,
  )

  await tap('入库单记录')
  await row('1号堆肥槽').click()
  await expect.element(block('粪污入库信息')).toHaveTextContent('3.5吨')
  await expect.element(button('修改')).toBeVisible()
  await audit('审核通过')
  // What has been passed can neither be returned nor changed. Only after 反审核 is there a 审核退回 to
  // press again.
  await expect.element(button('审核退回')).not.toBeInTheDocument()
  await expect.element(button('修改')).not.toBeInTheDocument()
  await audit('反审核')
  await field('审核意见：').fill('数量不符')
  // Going back with an opinion typed in but not sent raises a question. 继续修改 stays on the view,
  // and the text is still there for the return.
  await goBack()
  await button('继续修改').click()
  await audit('审核退回')
  const audits = (await arrived('//api/FecesRuku/PostAudit')).map(({ values }) => Object.fromEntries(values))
  // The list must match in length and order: passing is sent as type 0, revoking as 2 and
  // returning as 1. The reason belongs to the return, while the first one goes out empty.
  expect(audits).toMatchObject([{ type: 0, audit_reason: '' }, { type: 2 }, { type: 1, audit_reason: '数量不符' }])
  await expect.element(field('审核意见：')).toHaveValue('')
  await tap('收集单详情')
  await expect.element(listed.last()).toHaveTextContent(/王家湾生猪养殖场.*川A6F102/)
  await goBack()
  await expect.element(row('1号堆肥槽')).toHaveTextContent('已退回')
})

test("a farm's outstock is returned to the field", async () => {
  await startClient()
  await enter('fwyz')
  await tile('粪污收集').click()
  // The limit stands in the placeholder and belongs to the allowed range: 52.5 is refused, 52 is
  // accepted.
  await page.getByPlaceholder('小于等于52').fill('52.5')
  await isHeldUpBy('出库量大于暂存池容积')
  await field('出库量/m³：').fill('52')
  await takePhoto('附件信息')
  await isDone()
  expect(await arrivalAt('//api/Inout/PostAddFarmOutstock')).toMatch(
    /^POST farm_id=farm-01 userid=user-fwyz token=\S+ outstock_id=0 longitude=104\S+ latitude=30\S+ handle_type=1 handler_id=0 truck_id=0 driver_id=0 export_date=\S{10} \d\d:\d\d export_type=661 export_amount=52 note=0 del_file_ids=0 poo_type=干粪 upload_photo_count=1$/,
  )
  await expect.element(figure('今日粪肥出库量')).toHaveTextContent('52m³')

  await tile('粪肥还田').click()
  await field('出库单选择：').click()
  await row('CK000002').click()
  await field('种植户选择：').click()
  await row('白水蔬菜合作社').click()
  await expect.element(field('种植户选择：')).toHaveValue('白水蔬菜合作社     45.5亩')
  // The grower has 45.5 亩, and the whole of it may be used.
  await page.getByPlaceholder('还田面积/亩小于等于45.5亩').fill('45.5')
  await takePhoto('附件信息')
  await isDone()
  // The chosen row CK000002 goes out as outstock_id=2, the grower as planter_id=2.
  expect(await arrivalAt('//api/Inout/PostAddPlanterInstock')).toMatch(
    / instock_id=0 outstock_id=2 longitude=104\S+ latitude=30\S+ outstock_from=1 instock_date=\S{10} \d\d:\d\d planter_id=2 back_area=45.5 note=0 product_type=0 product_amount=0 del_file_ids=0 upload_photo_count=1$/,
  )
  await expect.element(figure('今日还田面积')).toHaveTextContent('45.5亩')
  await tap('自建处理出库记录')
  await expect.element(listed.last()).toHaveTextContent('CK000002已还田')
})

test("a sensor's readings are drawn, and stay when the next ones don't come", async () => {
  const path = '/api/Evmonitor/GetHistoryVal'
  const chart = page.getByRole('img', { name: '监测点历史数据（℃）' })
  await startClient()
  await enter('fw')
  await tap('环境监测管理')
  await row('堆体温度').click()
  // Without any choice of dates the chart already covers the time from getLastMonthYestdy(1) until
  // today, the same two days that the request carries.
  await expect.element(chart).toHaveTextContent(`${getLastMonthYestdy(1)} 00:00`)
  expect(await arrivalAt(path)).toContain(`sensorId=101 startdate=${getLastMonthYestdy(1)} enddate=${today()}`)
  // The server is broken only after the first readings are drawn, so the failure hits the second
  // query and there is a chart that could be lost.
  await breakServer({ path, status: 500 })
  await button('确认查询').click()
  await expect.element(page.getByText('加载失败！')).toBeVisible()
  await expect.element(chart).toBeVisible()
})
