import { addPrivileges } from '../core'

addPrivileges('farmers', {
  side: `
    farm_doc shenbao purchase_mng myfarm trade_mall info truck_monitor lumek whh fenwu law phone_book med_mall case pc_visit
  `,
})

addPrivileges('officials', {
  side: `
    anm_monitor farm_doc shenbao tuzai QOV truck_monitor trade_mall phone_book info law analysis immune lumek whh case
    pc_visit
  `,
})

addPrivileges('everybody', {
  list: `
    manager_info bulletin tuihui bushouli chuli_grid jianyi_fail_grid met_check_list arrive_monitor history_jianyi
    met_analysis truck_add march_start spczgps
  `,
})

addPrivileges('officials', {
  list: `
    counterpart_add jjr_mng farm_doc counterpart_grid farmanm_sum farmdoc_sum farmdoc_hislist
    plotra charts kccx_Q
  `,
})
