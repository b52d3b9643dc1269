import type { app_fyym } from '#requests'
import { answer, day, forAnyone, lookup, pageOf } from '../core'
import { type Farm, farms } from '../counterparts/counterparts'
import { animalKinds } from '../reference/animals'

/** One every eight days, the newest first. */
const recordsOf = ({ cp_name, anm_name, stock }: Farm): app_fyym.LedgerRow[] =>
  Array.from({ length: 45 }, (_, place) => ({
    ym_sid: place + 1,
    row_index: place + 1,
    my_date: day(-8 * place - 1, ''),
    cp_name,
    anm_type: anm_name,
    anm_qty: Math.ceil(stock / (2 + (place % 4))),
    ym_qty: Math.ceil(stock / (2 + (place % 4))) + (place % 3),
  }))

answer({
  'GET /api/AppYm/GetAnmType': forAnyone<typeof app_fyym.GetAnmType>(() => ({
    resultTable: [animalKinds.map(({ value, text }) => ({ anm_type_id: value, anm_type: text }))],
  })),
  'GET /api/AppYm/GetYmByCpguid': lookup<typeof app_fyym.GetYmByCpguid>(asked => {
    const { value } = asked
    const farm = farms(asked).find(
      ({ cp_guid, cp_name }) => cp_guid === value('cp_guid') || cp_name === value('yzhname'),
    )
    const kind = animalKinds.find(one => one.value === value('anm_type_id'))?.text
    const found = (farm ? recordsOf(farm) : []).filter(
      ({ my_date, anm_type }) =>
        my_date >= value('begindate') &&
        (!value('enddate') || my_date <= value('enddate')) &&
        (!kind || anm_type === kind),
    )
    const sum = (of: (row: app_fyym.LedgerRow) => number): number => found.reduce((total, row) => total + of(row), 0)
    return {
      PageCount: Math.ceil(found.length / Number(value('PageSize'))),
      anm_qty_sum: sum(row => row.anm_qty),
      ym_qty_sum: sum(row => row.ym_qty),
      data: pageOf(found, value('PageIndex'), value('PageSize')),
    }
  }),
})
