/*
 * Registers the entries for the manure plants, as names in one string parted by spaces and line
 * breaks.
 */
import { addPrivileges } from '../core'

addPrivileges('manure plants', {
  list: `
    to_be_collected to_obtain_evidence To_be_put_in_storage handler_instock handler_outstock planter_instock ycyc
    farm_add planter_add device_add farm_list handler_list planter_list feces_shouji_list feces_ruku_list fout_list
    hin_list hout_list pin_list ycyc_list device_list ev_monitors suminfo
  `,
})
