import type { app_fyym } from '#requests'
import { type Asked, answer, day, enveloped, invented } from '../core'
import { pageFor } from './page'
import { immunisations } from './records'

function inventedOn(asked: Asked, date: string): app_fyym.ImmunisationFigures {
  const heads = (vaccination: string, upTo: number): number =>
    invented({ ...asked, values: [] }, upTo, asked.value('areaid'), date, vaccination)
  const [pigs, cattle, sheep, poultry] = [heads('zhu', 90), heads('niu', 30), heads('yang', 60), heads('qin', 400)]
  return {
    ...{ zhu_kty_anm: pigs, zhu_kty_ym: pigs + 2, zhu_zw_anm: pigs, zhu_zw_ym: pigs, zhu_leb_anm: 5, zhu_leb_ym: 5 },
    ...{ niu_kty_anm: cattle, niu_kty_ym: cattle * 2, yang_kty_anm: sheep, yang_kty_ym: sheep, yang_xfc_ym: sheep },
    ...{ qin_qlg_anm: poultry, qin_qlg_ym: poultry + 10, qin_xcy_anm: poultry, qin_xcy_ym: poultry },
  }
}

/** In the order of the vaccines' keys. */
const VACCINES = ['zhu_kty', 'zhu_zw', 'zhu_leb', 'niu_kty', 'yang_kty', 'yang_xfc', 'qin_qlg', 'qin_xcy']

/** The invented figures of the colleagues, and what has really been registered. */
function figuresOn(asked: Asked, date: string): app_fyym.ImmunisationFigures {
  const figures: Record<string, unknown> = { ...inventedOn(asked, date) }
  const registered = immunisations(asked).records.filter(({ my_date }) => my_date === date)
  for (const entry of registered.flatMap(record => record.anm_type).flatMap(kind => kind.YmInfo)) {
    for (const count of ['anm', 'ym'] as const) {
      const field = `${VACCINES[entry.ym_type_id - 1]}_${count}`
      figures[field] = Number(figures[field] ?? 0) + Number(entry[`${count}_qty`])
    }
  }
  return figures as app_fyym.ImmunisationFigures
}

answer({
  'GET /api/AppYm/GetTodayData': enveloped<typeof app_fyym.GetTodayData>(asked => figuresOn(asked, day(0, ''))),
  'GET /api/appym/GetHistoryData': enveloped<typeof app_fyym.GetHistoryData>(asked => {
    const days = Array.from({ length: 45 }, (_, ago) => day(-ago, ''))
    return pageFor(
      asked,
      days.map(dateno => ({ dateno, ...figuresOn(asked, dateno) })),
    )
  }),
})
