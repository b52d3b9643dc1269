/*
 * Adds three SLSY accounts and one SL account on import; orders.ts ties its bills to the cp_guid
 * of slsy and of sl.
 */
import { addAccount } from '../account/accounts'

addAccount('slsy', 'SLSY', '药先生', '兽药经营', { cp_guid: 'drug-01', cp_name: '青河兽药店', org_subtype: 3 })
addAccount('slsy2', 'SLSY', '药新店', '兽药经营', {
  cp_guid: 'drug-02',
  cp_name: '白水兽药店',
  org_subtype: 3,
  agree_app: '',
})
addAccount('slsy3', 'SLSY', '药厂长', '兽药生产', {
  cp_guid: 'drug-03',
  cp_name: '青河动物药业',
  cp_type_id: 27,
  lic_state: 3,
})
addAccount('sl', 'SL', '料先生', '饲料经营', { cp_guid: 'feed-01', cp_name: '青河饲料店' })
