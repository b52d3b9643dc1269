/*
 * Deals out the entries of the slaughter pages by role. Plants get the entries for doing and
 * applying, resident vets those for auditing and confirming, and the lists to read go to both and
 * to officials.
 */
import { addPrivileges } from '../core'

addPrivileges('plants', {
  list: `
    fzzw_zijian jinchang_tuihui weijingwu_do jizai_apply zaiqian_apply roupin_do chuchang_do chuchang_quality_do
    stock_chuchang disposal_do disposal_selfdo tz_xiaodu ddd_sq
  `,
})

addPrivileges('resident vets', {
  list: `
    fzzw_zijian_toaudit tz_fzzw_choujian jinchang_confirm jizai_daishen zaiqian_daijian tbjy_do disposal_daishen
    tz_xiaodu_toaudit
  `,
})

// Work that either side may enter; a name given to several roles stands here once instead of in
// each role's list.
addPrivileges(['plants', 'resident vets'], { list: 'jinchang_dai jinchang_do xunlan' })

addPrivileges('officials', { list: 'cp_tuzai ddd_sqdcs ddd_sqdzs' })

addPrivileges(['plants', 'resident vets', 'officials'], {
  list: `
    tz_today_data tz_today_data2 fzzw_zijian_record tz_fzzw_choujian_record jinchang_list weijingwu_list jizai_list
    zaiqian_list tbjy_list roupin_list chuchang_list chuchang_quality_list disposal_list disposal_selfdo_list
    tz_xiaodu_list xunlan_list ddd_sqlist ddd_bb tz_everyday_total tz_everyday_total2 tz_charts
  `,
})
