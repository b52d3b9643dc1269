import { dayOf } from '#blocks/dates'
import type { app_fyym } from '#requests'

export const rangeText = ({ MainCode, BeginCode, EndCode }: app_fyym.EarTagRange): string =>
  `${MainCode}${BeginCode}至${MainCode}${EndCode}`

export const VACCINE = { 疫苗名称: 'PdtName', 规格: 'PdtSpecName', 单位: 'Unit' } as const

export const SHELF_LIFE = {
  生产日期: ({ ScDate }: app_fyym.Vaccine) => dayOf(ScDate),
  有效期: ({ YxDate }: app_fyym.Vaccine) => dayOf(YxDate),
}

export const RANGE = { 主标: 'MainCode', 辅标起数: 'BeginCode', 辅标止数: 'EndCode', 耳标范围: rangeText } as const
