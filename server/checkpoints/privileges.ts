/*
 * Hands one whitespace-separated text of names to addPrivileges, under a single key for two
 * groups, as a side effect of loading; nothing is exported.
 */
import { addPrivileges } from '../core'

addPrivileges(['checkpoints', 'officials'], {
  list: `
    cp_tuzai_qov cp_yangzhi gljcz ddd_list cdjy_zzj cdjy_dycj fzzw_zzj fzzw_choujian jccj glfy_dai glfy glfz_huancun whh
    fzzw_choujian_tofinish fzzw_choujian_tomonth glfy_rizhi today_data glfy_today_data everyday_data jyzhzs
    glfy_everyday_data cdjy_zzj_record cdjy_dycj_record fzzw_zzj_record fzzw_choujian_record jccj_record glfy_record
    task_new_qov_hidden whh_record glfy_rizhi_record qov_charts gljy_charts gljy_charts2
  `,
})
