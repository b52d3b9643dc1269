/*
 * Registers menu entries for four groups of users under side and list, as names parted by spaces
 * or line breaks. The last call takes an array to give all four groups the same entry.
 */
import { addPrivileges } from '../core'

addPrivileges('farmers', {
  side: 'farm_doc shenbao purchase_mng myfarm trade_mall info lumek whh fenwu law phone_book med_mall case pc_visit',
  list: 'manager_info',
})

addPrivileges('officials', {
  side: `
    anm_monitor farm_doc shenbao tuzai QOV truck_monitor trade_mall phone_book info law analysis immune lumek whh case
    pc_visit
  `,
  list: `
    manager_info met_analysis counterpart_add jjr_mng farm_doc counterpart_grid farmanm_sum farmdoc_sum farmdoc_hislist
    plotra charts kccx_Q
  `,
})

addPrivileges('brokers', { side: 'shenbao info' })
addPrivileges('drug businesses', { list: 'charts kccx' })
addPrivileges(['farmers', 'officials', 'brokers', 'drug businesses'], { list: 'bulletin' })
