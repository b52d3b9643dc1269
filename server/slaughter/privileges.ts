import { addPrivileges } from '../core'

addPrivileges('officials', {
  list: `
    cp_tuzai jinchang_dai fzzw_zijian fzzw_zijian_toaudit tz_fzzw_choujian jinchang_do jinchang_confirm jinchang_tuihui
    weijingwu_do jizai_apply jizai_daishen zaiqian_apply zaiqian_daijian tbjy_do roupin_do chuchang_do
    chuchang_quality_do stock_chuchang disposal_do disposal_daishen disposal_selfdo tz_xiaodu tz_xiaodu_toaudit xunlan
    ddd_sq ddd_sqdcs ddd_sqdzs tz_today_data tz_today_data2 fzzw_zijian_record tz_fzzw_choujian_record jinchang_list
    weijingwu_list jizai_list zaiqian_list tbjy_list roupin_list chuchang_list chuchang_quality_list disposal_list
    disposal_selfdo_list tz_xiaodu_list xunlan_list ddd_sqlist ddd_bb tz_everyday_total tz_everyday_total2 tz_charts
  `,
})
