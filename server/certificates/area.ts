/*
 * Registers switches and photo slots as soon as the module is loaded; the arrivals read the
 * `arrive_cfm` slots back through `photoSlots`.
 */
import { addPhotoSlots, addSwitches } from '../core'

addSwitches({ CERT_SCAN: 0, CZ_MULTIPLE: 1, CZ_SIGN: 1, TJD_MINLMT: 0 })

addPhotoSlots({
  chuzheng: [
    { flag_id: 121, photo_name: '装车照片', is_must: 1, present_only: 1 },
    { flag_id: 122, photo_name: '车辆消毒照片', choose_item: '已消毒/未消毒' },
  ],
  arrive_cfm: [
    { flag_id: 131, photo_name: '到达现场照片', is_must: 1, present_only: 1 },
    { flag_id: 132, photo_name: '隔离圈舍照片' },
  ],
})
