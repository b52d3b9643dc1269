import { alert } from '#platform'
import { type Ask, alertFailed, app_truck, type Policy, whenStatus, writing } from '#requests'

/** A short question to the vehicle service, behind a tap. */
export const briefly: Policy = { ...writing, failed: alertFailed }

/** The positioning unit with this id; without one the user has been told why. */
async function get_li_data(ask: Ask, imei: string): Promise<app_truck.PositioningUnit | undefined> {
  const reply = await ask(app_truck.getgpsmodel, [imei], { ...briefly, isRefusal: whenStatus(-1) })
  if (reply === undefined) return undefined
  const unit = app_truck.readUnit(reply)
  if (!unit) void alert('该GPS暂未登记，请登记后再使用！')
  return unit
}

type WithUnit = Record<'imei' | 'serviceid' | 'fromtype', string>

/** Puts a unit into a record, with the service that knows it. One that isn't registered changes nothing. */
export async function takeUnit(ask: Ask, record: WithUnit, imei = record.imei): Promise<boolean> {
  const unit = await get_li_data(ask, imei)
  if (unit) Object.assign(record, { imei, serviceid: unit.serviceid, fromtype: unit.fromtype })
  return !!unit
}

export async function showUnit(ask: Ask, imei: string): Promise<void> {
  const unit = await get_li_data(ask, imei)
  if (!unit) return
  const lines = [
    ['IMEI：', unit.imei],
    ['流量卡号：', unit.sim_no],
    ['设备类型：', unit.fromname],
    ['激活状态：', unit.statename],
    ['激活日期：', unit.begin_date],
    ['到期日期：', unit.end_date],
  ]
  await alert(lines.map(([label, value]) => `${label}${value || '-'}`).join('\n'), { title: 'GPS信息' })
}
