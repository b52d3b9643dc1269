import { addAccount } from '../account/accounts'

addAccount('fw', 'FW', '冯粪宝', '粪污处理', {
  belong_type: 2,
  belong_name: '青河粪肥处理中心',
  belong_id: 'manure-01',
})
