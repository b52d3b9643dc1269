import { type app_qov, codeOf } from '#requests'

export const FARM = 1
const PLANT = 2

export const KINDS: Record<string, string> = { [FARM]: '养殖企业', [PLANT]: '屠宰企业' }

export const isFarm = ({ ddd_type }: app_qov.Filing): boolean => codeOf(ddd_type) === FARM
export const isPlant = ({ ddd_type }: app_qov.Filing): boolean => codeOf(ddd_type) === PLANT
export const kindOf = ({ ddd_type }: app_qov.Filing): string => KINDS[String(ddd_type)] ?? ''
export const addressOf = ({ ddd_area, ddd_addr }: app_qov.Filing): string => [ddd_area, ddd_addr].join('')
