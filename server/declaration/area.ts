import { addOptions, addPhotoSlots, addPrivileges, addSwitches } from '../core'

addSwitches({ SBMODE: 1, SBSL: 1, SBTRUCK_CHOOSE: 0, SBINSPECT_FZZW: 1, TNUM_NEED: 0, EB_SELECT: 1 })

addPrivileges('farmers', {
  list: `
    met_shenbao met_shenbaoEdit met_shenbao_list
  `,
})

addPrivileges('officials', {
  list: `
    fzzw_sample wait_shenbao jianyi shenbaoEdit daishouli chuzheng shenbao_audit shenbaoa_audit chuzheng_audit
    arrive_monitor today_jianyi call_record shenbao_sumchart history_jianyi caiyang_list shenbao_list tuihui bushouli
    chuli_grid jianyi_fail_grid handler_info
  `,
})

addPrivileges('brokers', { list: 'jianyi shenbaoEdit history_jianyi' })

addPhotoSlots({
  shenbao: [
    { flag_id: 101, photo_name: '动物现场照片', is_must: 1, present_only: 1 },
    { flag_id: 102, photo_name: '养殖档案', is_must: 1, choose_item: '电子档案/纸质档案' },
    { flag_id: 103, photo_name: '非洲猪瘟检测报告', kind: '猪' },
    { flag_id: 104, photo_name: '其它材料' },
  ],
  fwcy: [{ flag_id: 141, photo_name: '采样照片', kind: '猪' }],
})

addOptions({
  10: ['公路', '铁路', '水路', '航空'],
  12: ['已消毒', '未消毒'],
  88: ['本场自繁自养', '外购', '其它'],
})
