/*
 * Sets up four logins for the manure pages: the plant's handler, a driver, a farmer tied to the
 * first farm and a manager. Other modules compare handler ids with PLANT.belong_id.
 */
import { addAccount } from '../account/accounts'
import { firstFarms } from '../counterparts/counterparts'

export const PLANT = { belong_type: 2, belong_name: '青河粪肥处理中心', belong_id: 'manure-01' }

/**
 * The names must be parted by exactly one space, as split(' ') would turn a double one into an
 * empty entry.
 */
const only = (entries: string) => ({ priv: { side: [], list: entries.split(' ') } })

addAccount('fw', 'FW', '冯粪宝', '粪污处理', { ...PLANT, rolecode: 'HANDLER' })

addAccount('fwsj', 'FW', '田司机', '收集司机', {
  ...PLANT,
  rolecode: 'DRIVER',
  ...only('to_be_collected to_obtain_evidence farm_outstock feces_shouji_list feces_ruku_list suminfo'),
})

addAccount('fwyz', 'FW', '张大山', '养殖户', {
  rolecode: 'FARMER',
  belong_type: 1,
  belong_id: firstFarms[0]?.cp_guid,
  belong_name: firstFarms[0]?.cp_name,
  ...only('feces_report farm_outstock planter_instock planter_list fhout_list ev_monitors suminfo'),
})

addAccount('fwgl', 'FW', '环监管', '粪污监管', {
  rolecode: 'MANAGER',
  ...only(
    'farm_list handler_list planter_list feces_shouji_list feces_ruku_list fout_list fin_list hin_list fhout_list ' +
      'hout_list pin_list ycyc_list device_list ev_monitors suminfo',
  ),
})
