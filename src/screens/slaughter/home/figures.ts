import type { Count } from '#blocks/menu'
import { isAmong, type Session } from '#requests'

/** From a thousand kilograms on, tonnes. They are rounded as whole numbers, where a half is exact. */
export function weight(kilograms = '0'): [value: string, unit: string] {
  const whole = Math.trunc(Number(kilograms))
  return whole >= 1000 ? [(Math.round(whole / 10) / 100).toFixed(2), '吨'] : [kilograms, '公斤']
}

const unlessZero = (figure = '', unit = ''): string => (Number(figure) ? figure + unit : '')

export const shipped: Count = { field: 'today_chuchang', reads: counts => weight(counts.today_chuchang) }

export const samplesLeft: Count = {
  field: 'fzzw_choujian',
  reads: ({ fzzw_choujian }) => [Number(fzzw_choujian) ? `余${fzzw_choujian}` : fzzw_choujian, '批次'],
}

export const toDeclare: Count = {
  field: 'zaiqian_daizai',
  reads: counts => [unlessZero(counts.zaiqian_daizai, counts.zaiqian_daizai_unit)],
}

/** Carcasses are counted and offal is weighed; both stand in one badge. */
export const toCollect: Count = {
  field: 'disposal_nextdo_tou',
  reads: counts => [
    `${unlessZero(counts.disposal_nextdo_tou, '头')} ${unlessZero(counts.disposal_nextdo_kg, '公斤')}`.trim(),
  ],
}

/** What stands in the pens is counted by the official veterinarian at the plant, or by an operator in his place. */
export const countsStock = ({ cp_guid, tuzai_plant_reltype }: Session): boolean =>
  !!cp_guid && isAmong(tuzai_plant_reltype, [2, 12, 20])
