/*
 * Sets the county's switches for supervision and gives officials the entries for its tasks.
 */
import { addPrivileges, addSwitches } from '../core'

addSwitches({ tongzhi_title: '青河县动物卫生监督检查通知书', FIXDATE: 3, SGCHECK: 0, TASK_STATECHG: 1 })

addPrivileges('officials', {
  list: `
    task_tobe task_doing task_new record_inspect today_task met_check_list task_history inspect_list schedule
  `,
})
