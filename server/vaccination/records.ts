import type { app_fyym } from '#requests'
import { day, picture, stateOf } from '../core'
import { type Farm, firstFarms } from '../counterparts/counterparts'
import { emptyGrid } from './grid'

export interface Immunised extends app_fyym.StoredImmunisation {
  /** Whom the vaccinator met, where he didn't choose the farm from his table. */
  contactor?: string
  town?: string
}

/** One every eight days, the newest first. */
const recordsOf = ({ cp_guid, cp_name, anm_name, stock }: Farm, at: number): Immunised[] =>
  Array.from({ length: 45 }, (_, place) => {
    const anm_type = emptyGrid()
    const [vaccine] = (anm_type.find(kind => kind.anm_type === anm_name) ?? anm_type.at(-1))?.YmInfo ?? []
    const anm_qty = Math.ceil(stock / (2 + (place % 4)))
    Object.assign(vaccine ?? {}, { anm_qty, ym_qty: anm_qty + (place % 3) })
    const my_date = day(-8 * place - 1, '')
    return { ym_sid: at * 100 + place + 1, cp_guid, cp_name, my_date, anm_type, photo_list: [picture('疫苗瓶签')] }
  })

/** What the vaccinators have registered; a farm's newest stands first. */
export const immunisations = stateOf(() => ({ records: firstFarms.flatMap(recordsOf), lastKey: 10_000 }))
