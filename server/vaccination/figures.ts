/*
 * Adds up the immunisations of the area by vaccine, for today and for each day with records. Both
 * answers use `figuresOn`, which sums animals and doses for one date from records already limited
 * to the area.
 */
import type { app_fyym } from '#requests'
import { type Asked, answer, day, enveloped } from '../core'
import { here } from '../counterparts/here'
import { pageFor } from './page'
import { type Immunised, immunisations } from './records'

/** In the order of the vaccines' keys. */
const VACCINES = ['zhu_kty', 'zhu_zw', 'zhu_leb', 'niu_kty', 'yang_kty', 'yang_xfc', 'qin_qlg', 'qin_xcy']

const recordsHere = (asked: Asked): Immunised[] => here(asked, immunisations(asked).records)

/** How many animals got which vaccine on a day, and how much of it. */
function figuresOn(date: string, records: Immunised[]): app_fyym.ImmunisationFigures {
  // Starting from zeros gives every vaccine both fields, even on a day without records.
  const figures = Object.fromEntries(
    VACCINES.flatMap(vaccine => [
      [`${vaccine}_anm`, 0],
      [`${vaccine}_ym`, 0],
    ]),
  )
  const given = records.filter(({ my_date }) => my_date === date).flatMap(({ anm_type }) => anm_type)
  for (const entry of given.flatMap(({ YmInfo }) => YmInfo)) {
    for (const count of ['anm', 'ym'] as const) {
      // `ym_type_id` counts from 1: id 5 picks "yang_kty" and adds to `yang_kty_anm` and
      // `yang_kty_ym`.
      const field = `${VACCINES[entry.ym_type_id - 1]}_${count}`
      figures[field] = (figures[field] ?? 0) + Number(entry[`${count}_qty`])
    }
  }
  return figures as app_fyym.ImmunisationFigures
}

answer({
  'GET /api/AppYm/GetTodayData': enveloped<typeof app_fyym.GetTodayData>(asked =>
    figuresOn(day(0, ''), recordsHere(asked)),
  ),
  'GET /api/appym/GetHistoryData': enveloped<typeof app_fyym.GetHistoryData>(asked => {
    const records = recordsHere(asked)
    // The set leaves each day once, and the newest comes first.
    const days = [...new Set(records.map(({ my_date }) => my_date ?? ''))].sort().reverse()
    return pageFor(
      asked,
      days.map(dateno => ({ dateno, ...figuresOn(dateno, records) })),
    )
  }),
})
