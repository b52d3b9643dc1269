import { addOptions, addPrivileges, addSwitches } from '../core'

addSwitches({ FARMSTOCK: 1, DOCDATE_LMT: 7, TRP_CTT: 0 })

addPrivileges('farmers', {
  list: `
    met_product sl_add sy_add met_immune xiaodu zhenliao met_whh baseinfo buy_confirm insurance_list
    met_product_list sl_grid sy_grid met_immune_list xiaodu_list zhenliao_list cgthjl met_whh_list kccx
  `,
})

addOptions({
  32: ['瓶', '盒', '袋', '支', '公斤'],
  33: ['肌肉注射', '皮下注射', '口服', '滴鼻', '饮水'],
  34: ['毫升', '头份', '羽份', '瓶'],
  35: ['瓶', '桶', '袋', '公斤', '升'],
  39: ['公斤', '吨', '袋'],
  84: ['出售', '转场饲养', '屠宰', '淘汰', '其他'],
  85: ['无害化处理', '深埋', '焚烧', '保险理赔'],
})
