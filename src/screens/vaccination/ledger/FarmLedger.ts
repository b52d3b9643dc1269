import { PAGE_SIZE } from '#blocks/list'
import { app_fyym } from '#requests'
import { ledger } from './Ledger'

/** Of a farm in the officer's table, which comes as its row. */
export default ledger<{ data_id: string }>({
  load: (ask, { data_id }, page, period) =>
    ask(app_fyym.GetYmByCpguid, [PAGE_SIZE, page, JSON.parse(data_id).cp_guid, ...period]),
  record: 'pages/mianyi_form_detail(fyy)_info',
})
