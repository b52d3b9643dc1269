import type { Check } from '#blocks/form'
import type { app_fw } from '#requests'

export const NO_POOL = '请去PC端填写暂存池容积'

/** A limit that isn't known stops nothing. */
const exceeds = (amount: string, limit: unknown): boolean => Number(amount) > Number.parseFloat(String(limit))

interface Outstock extends Pick<app_fw.SentOutstock, 'farm_id' | 'export_amount' | 'handle_type' | 'truck_id'> {
  /** The volume of that farm's pool. */
  limit: string
}

export const outstockChecks = (record: Outstock, tellNoLimit?: (message: string) => unknown): Check[] => [
  [() => !record.farm_id, '请选择养殖场'],
  [() => !record.limit, NO_POOL, tellNoLimit],
  [() => !record.export_amount, '请填写出库量'],
  [() => exceeds(record.export_amount, record.limit), '出库量大于暂存池容积'],
  [() => record.handle_type === 2 && !record.truck_id, '请先去首页选择收集车'],
]

interface Return extends Omit<app_fw.SentReturn, 'longitude' | 'latitude' | 'instock_date' | 'remark'> {
  plant_area: string | number
}

export const returnChecks = (record: Return, stock: () => unknown): Check[] => [
  [() => record.outstock_from === 1 && !record.outstock_id, '请选择出库单'],
  [() => record.outstock_from === 2 && !record.product_amount, '请填写成品出库数量'],
  [() => record.outstock_from === 2 && !record.product_type, '请选择成品出库种类'],
  [() => !record.planter_id, '请选择种植户'],
  [() => !record.back_area, '请填写还田面积'],
  [() => exceeds(record.product_amount, stock()), '成品出库数量应小于等于库存'],
  [() => exceeds(record.back_area, record.plant_area), '还田面积应小于等于种植户面积'],
]
