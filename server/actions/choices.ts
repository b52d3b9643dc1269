/*
 * Offers farms, and the sampling sheets of a chosen farm, to signed-in users. Rows are filtered
 * first and cut into pages last; the sheets are worked out anew for each question from the farm's
 * id.
 */
import type { SamplingSheet } from '../../src/requests/app'
import { kindOf } from '../animals'
import { type Farm, farms } from '../county'
import { type Actions, day, pageOf } from '../world'
import { lookup } from './account'

/**
 * Places 0, 1 and 2 give counts of 5, 10 and 15, and only the first is a swab. The ids stay the
 * same for a farm while the dates move with the day.
 */
const sheetsOf = ({ cp_guid }: Farm): SamplingSheet[] =>
  [2, 9, 30].map((age, place) => ({
    inspect_guid: `sheet-${cp_guid}-${place + 1}`,
    fzzw_sysno: `CY${day(-age, '').replaceAll('-', '')}${cp_guid.slice(-2)}`,
    jianyi_date: day(-age, ''),
    caiyang_leixing: place ? '血液' : '口鼻拭子',
    jiance_num: 5 * (place + 1),
    jiance_organ_name: '青河县动物疫病预防控制中心',
  }))

/** What the pickers of the declaration forms offer. */
export const choices: Actions = {
  'GET /api/Counterpart/GetCpList_v133': lookup(({ value }) => {
    const kind = kindOf(value('anm_type_id'))
    // An empty town or search text is contained in every string, so it filters nothing.
    const found = farms.filter(
      farm =>
        (!kind || farm.anm_name === kind) &&
        farm.town.includes(value('town')) &&
        [farm.cp_name, farm.responsor, farm.telno].some(text => text.includes(value('search'))),
    )
    const rows = found.map(farm => ({ ...farm, cp_type_name: farm.iset ? '散养户' : '养殖场' }))
    // `total` counts every match, not just the page: 23 matches at ten a page still give 23.
    return { Counterpart: pageOf(rows, value('PageIndex'), value('PageSize')), total: rows.length }
  }),
  'GET /api/Shenbao/GetCaiyangList': lookup(({ value }) => {
    const farm = farms.find(({ cp_guid }) => cp_guid === value('cp_guid'))
    return { list: pageOf(farm ? sheetsOf(farm) : [], value('PageIndex'), value('PageSize')) }
  }),
}
