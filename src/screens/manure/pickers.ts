import { picker } from '#blocks/pickers'

type Id = string | number

declare module '#platform' {
  interface Answers {
    /** A farm, or a storage device. */
    setyzh(id: string, name: string): unknown
    /** Collections that are stored together: their ids with commas between them, and the sum of their amounts. */
    setshuju(
      from_ids: string,
      poo_type: string,
      chepai_no: string,
      amount: number,
      driver_name: string,
      first_name: string,
    ): unknown
    setckd(outstock_id: Id, outstock_code: string): unknown
    setzzh(planter_id: Id, planter_name: string, plant_area: string | number): unknown
  }
}

export const pickCollections = picker('pages/fw/fwbs_drk_choose', 'setshuju')
export const pickDevice = picker('pages/fw/rksb_list_main', 'setyzh')
export const pickFarm = picker('pages/fw/cp_list_main', 'setyzh')
export const scanFarm = picker('pages/fw/barcode_scan', 'scanyzh')
export const pickOutstock = picker('pages/fw/zjclcck_list_main', 'setckd')
export const pickPlanter = picker('pages/fw/zzh_list_main', 'setzzh')
