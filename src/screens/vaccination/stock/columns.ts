import { dayOf } from '#blocks/dates'
import type { Column } from '#blocks/list'
import type { app_fyym } from '#requests'

type Text = ReturnType<Column<unknown>['of']>

/** Columns by their headings, each a field of the row or what is made of it. */
export const columns = <Row>(fields: NoInfer<Record<string, keyof Row | Column<Row>['of']>>): Column<Row>[] =>
  Object.entries(fields).map(([label, field]) => ({
    label,
    of: typeof field === 'function' ? field : row => row[field] as Text,
  }))

export const rangeText = ({ MainCode, BeginCode, EndCode }: app_fyym.EarTagRange): string =>
  `${MainCode}${BeginCode}至${MainCode}${EndCode}`

export const VACCINE = { 疫苗名称: 'PdtName', 规格: 'PdtSpecName', 单位: 'Unit' } as const

export const SHELF_LIFE = {
  生产日期: ({ ScDate }: app_fyym.Vaccine) => dayOf(ScDate),
  有效期: ({ YxDate }: app_fyym.Vaccine) => dayOf(YxDate),
}

export const RANGE = { 主标: 'MainCode', 辅标起数: 'BeginCode', 辅标止数: 'EndCode', 耳标范围: rangeText } as const
