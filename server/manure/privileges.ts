import { addPrivileges } from '../core'

addPrivileges('officials', {
  list: `
    feces_report to_be_collected to_obtain_evidence To_be_put_in_storage farm_outstock fh_instock handler_instock
    handler_outstock fh_outstock planter_instock ycyc farm_add planter_add device_add farm_list handler_list planter_list
    feces_shouji_list feces_ruku_list fout_list fin_list hin_list fhout_list hout_list pin_list ycyc_list device_list
    ev_monitors suminfo
  `,
})
