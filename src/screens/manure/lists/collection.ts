import type { app_fw } from '#requests'
import type { Shown } from './manureList'

export const shownCollection = (one: app_fw.CollectionRow): Shown => ({
  title: one.cp_name,
  lines: [
    [`粪污类别：${one.poo_type}`, `数量：${one.shouji_amount ?? 0}吨`],
    [`运载车牌：${one.truck_no}`, one.driver_name],
    [`收集时间：${one.shouji_time}`],
  ],
})

/** Without the dust that adding fractions leaves. */
export const amountOf = (collections: Pick<app_fw.CollectionRow, 'shouji_amount'>[]): number =>
  Number(collections.reduce((sum, { shouji_amount }) => sum + (Number(shouji_amount) || 0), 0).toFixed(6))
