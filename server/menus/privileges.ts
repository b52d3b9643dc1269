const words = (text: string): string[] => text.trim().split(/\s+/)

/** Entries for those who keep animals. */
const farmers = words(`
  met_shenbao met_shenbaoEdit met_shenbao_list
  met_product sl_add sy_add met_immune xiaodu zhenliao met_whh baseinfo buy_confirm insurance_list
  met_product_list sl_grid sy_grid met_immune_list xiaodu_list zhenliao_list cgthjl met_whh_list kccx
`)

/** Entries for those who supervise them. */
const officials = words(`
  task_tobe task_doing task_new record_inspect today_task task_history inspect_list schedule
  fzzw_sample wait_shenbao jianyi shenbaoEdit daishouli chuzheng shenbao_audit shenbaoa_audit chuzheng_audit
  today_jianyi call_record shenbao_sumchart caiyang_list shenbao_list handler_info truck_audit
  counterpart_add jjr_mng farm_doc counterpart_grid farmanm_sum farmdoc_sum farmdoc_hislist
  plotra charts kccx_Q
`)

/** Entries of the checkpoints, of vaccination and of manure. */
const services = words(`
  cp_tuzai_qov cp_yangzhi gljcz ddd_list cdjy_zzj cdjy_dycj fzzw_zzj fzzw_choujian jccj glfy_dai glfy glfz_huancun whh
  fzzw_choujian_tofinish fzzw_choujian_tomonth glfy_rizhi today_data glfy_today_data everyday_data jyzhzs
  glfy_everyday_data cdjy_zzj_record cdjy_dycj_record fzzw_zzj_record fzzw_choujian_record jccj_record glfy_record
  whh_record glfy_rizhi_record qov_charts gljy_charts gljy_charts2
  sanhu_input immune_input immune_input_offline ym_inlist ym_outlist ym_wastelist ym_indetail ym_outdetail ym_store
  eb_inlist eb_outlist eb_wastelist eb_indetail eb_outdetail eb_store
  feces_report to_be_collected to_obtain_evidence To_be_put_in_storage farm_outstock fh_instock handler_instock
  handler_outstock fh_outstock planter_instock ycyc farm_add planter_add device_add farm_list handler_list planter_list
  feces_shouji_list feces_ruku_list fout_list fin_list hin_list fhout_list hout_list pin_list ycyc_list device_list
  ev_monitors suminfo
`)

const slaughterhouse = words(`
  cp_tuzai jinchang_dai fzzw_zijian fzzw_zijian_toaudit tz_fzzw_choujian jinchang_do jinchang_confirm jinchang_tuihui
  weijingwu_do jizai_apply jizai_daishen zaiqian_apply zaiqian_daijian tbjy_do roupin_do chuchang_do
  chuchang_quality_do stock_chuchang disposal_do disposal_daishen disposal_selfdo tz_xiaodu tz_xiaodu_toaudit xunlan
  ddd_sq ddd_sqdcs ddd_sqdzs tz_today_data tz_today_data2 fzzw_zijian_record tz_fzzw_choujian_record jinchang_list
  weijingwu_list jizai_list zaiqian_list tbjy_list roupin_list chuchang_list chuchang_quality_list disposal_list
  disposal_selfdo_list tz_xiaodu_list xunlan_list ddd_sqlist ddd_bb tz_everyday_total tz_everyday_total2 tz_charts
`)

const everybody = words(`
  manager_info bulletin tuihui bushouli chuli_grid jianyi_fail_grid met_check_list arrive_monitor history_jianyi
  met_analysis truck_add march_start spczgps
`)

const farmersHome = words(`
  farm_doc shenbao purchase_mng myfarm trade_mall info truck_monitor lumek whh fenwu law phone_book med_mall case pc_visit
`)

const officialsHome = words(`
  anm_monitor farm_doc shenbao tuzai QOV truck_monitor trade_mall phone_book info law analysis immune lumek whh case
  pc_visit
`)

/** Every entry of the menus that a user of this type works with: `side` on the home, `list` behind it. */
export function privilegesOf(userType: string): { side: string[]; list: string[] } {
  if (userType === 'MET') return { side: farmersHome, list: [...everybody, ...farmers] }
  if (userType === 'TRUCK') return { side: [], list: everybody }
  return { side: officialsHome, list: [...everybody, ...officials, ...services, ...slaughterhouse] }
}
