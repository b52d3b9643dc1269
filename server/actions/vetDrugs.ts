/*
 * Answers the vet-drug questions with a numeric `result`, which is a row count for lists and a
 * code elsewhere. Stock leaves in two steps: GetInfoBySN_v163 looks a package up, and SaveWithPicH
 * marks it used, after which the same lookup refuses it.
 */
import type { Bill } from '../../src/requests/vetDrugs'
import { AREA, areas, towns } from '../county'
import { orders, packageOf, usedPackages, waitingBills } from '../pharmacy'
import { type Actions, type Asked, pageOf } from '../world'
import { type User, userOf } from './account'

/** Answers with a figure that says what became of the question; `lost` is the one for strangers. */
const answered =
  (lost: number, act: (asked: Asked, user: User) => object): Actions[string] =>
  asked => {
    const user = userOf(asked)
    // The empty message comes first so that `act` can replace it.
    return user ? { message: '', ...act(asked, user) } : { result: lost, message: '登录状态失效，请重新登录！' }
  }

/** Rows that match and hold the keyword somewhere, a page of them at a time. */
function pageWith<Row extends object>({ value }: Asked, rows: Row[], matches: (row: Row) => boolean): object {
  const found = rows.filter(row => matches(row) && Object.values(row).join(' ').includes(value('keyword')))
  // `result` counts all matches before paging, and the page sits in an outer array as the only
  // table.
  return { result: found.length, resultTable: [pageOf(found, value('PageIndex'), value('PageSize'))] }
}

/** The vet-drug business: its terms of use, orders and stock. */
export const vetDrugs: Actions = {
  'POST /api/SyUser/AgreeAppXieYi': answered(-9, (_, user) => {
    user.agree_app = '1'
    return { result: 1 }
  }),
  'GET /api/System/GetAreaTreeComboOnlySys': () => areas,
  'GET /api/System/GetAreaTownTreeCombo': ({ value }) => (value('area_id') === AREA.county ? towns : []),
  'GET /api/SyOrder/GetGridList': answered(-101, asked => {
    const status = asked.value('order_status')
    // The status is turned into text to match the parameter; a blank one lets every order through.
    return pageWith(asked, orders(asked), row => !status || String(row.order_status) === status)
  }),
  'GET /api/SyOrder/GetListWaitFaHuo': answered(-9, asked =>
    pageWith(asked, waitingBills(asked), ({ InType }) => InType === asked.value('InType')),
  ),
  'GET /api/AppBaseData/GetInfoBySN_v163': asked => {
    const item = packageOf(asked.value('sn'))
    if (!item) return { result: 0, message: '未查询到该追溯码的信息！' }
    // This tests the `SN` of the package found, the same key that saving adds, and not the text
    // sent.
    if (usedPackages(asked).has(item.SN)) return { result: -1, message: '该追溯码已出库！' }
    return { result: 1, message: '', resultTable: [[item]] }
  },
  'POST /api/SyStock/SaveWithPicH': answered(-9, asked => {
    // The lines arrive as JSON text; if it can't be parsed, this throws before any package is
    // marked.
    const lines: Bill['detailData'] = JSON.parse(asked.value('detailData'))
    for (const { SN } of lines.flatMap(({ TM }) => TM)) usedPackages(asked).add(SN)
    return { result: 1 }
  }),
}
