import { quickGet, workingArea } from '../core/operation'

/** The first seven digits of ear-tag numbers for a kind of animal in the working area. */
export const GetErnoPrefix = quickGet<{ ernoqz: string }>('Kestrav/GetErnoPrefix').with((anm_name?: string) => ({
  area_id: workingArea(),
  anm_name,
}))
