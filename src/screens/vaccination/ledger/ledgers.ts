import { PAGE_SIZE } from '#blocks/list'
import { hosting } from '#blocks/page'
import { link } from '#platform'
import { app_fyym } from '#requests'
import { ledger } from './Ledger'

/** Of a farm in the officer's table, which comes as its row. */
export const ofFarm = ledger<{ data_id: string }>({
  load: (ask, { data_id }, page, period) =>
    ask(app_fyym.GetYmByCpguid, [PAGE_SIZE, page, JSON.parse(data_id).cp_guid, ...period]),
  record: 'pages/mianyi_form_detail(fyy)_info',
})

/** Others ask that ledger to load again under this id. */
export const ofFarmHost = hosting<{ data_id: string }>(extras => ({
  title: '免疫记录',
  ...link('pages/history_listsub', { id: 'history_listsub1', extras }),
}))

/** Of somebody whose animals are declared, and of whom only the name and the town are known. */
export const ofHolder = ledger<{ yzhname: string; town: string }>({
  load: (ask, { yzhname, town }, page, period) =>
    ask(app_fyym.GetYmByCpguid_jysb, [PAGE_SIZE, page, yzhname, town, ...period]),
  record: 'pages/mianyi_form_detail(fyy)_jysb',
})
