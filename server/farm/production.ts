/*
 * Keeps the book of births, arrivals, departures and deaths. Each addition goes through
 * `changeStock` first, which updates the pen and the farm's total, and is filed only if that
 * accepts it, so book and stock agree.
 */
import type { app } from '#requests'
import { type Asked, answer, day, enveloped, lookup, Refusal } from '../core'
import { recordBook } from './books'
import { changeStock, penNames } from './pens'

/** Every farm has had a birth today, which its stock already holds. */
export const productions = recordBook<Omit<app.ListedProduction, 'farm_name'>>(({ cp_guid, anm_name }) => [
  {
    product_guid: `${cp_guid}-birth`,
    colony_guid: `${cp_guid}-pen-2`,
    colony_name: '2号舍',
    date: day(0, ''),
    birth_num: 2,
    import_num: 0,
    export_num: 0,
    dead_num: 0,
    from_tbname: anm_name === '猪' ? '育肥猪' : '',
    remark: '',
    st_remark: '',
  },
])

function addProduction(asked: Asked): Refusal | undefined {
  const { value } = asked
  const counts = {
    birth_num: Number(value('birth_num')),
    import_num: Number(value('import_num')),
    export_num: Number(value('export_num')),
    dead_num: Number(value('dead_num')),
  }
  // An empty field becomes 0 and passes; 1.5, -1 and letters are refused. This must come before
  // the stock is changed, because NaN would pass the comparison there and spoil the totals.
  if (!Object.values(counts).every(count => Number.isInteger(count) && count >= 0)) return new Refusal('数量有误！')
  // Births 2, imports 3, exports 1 and deaths 1 become 5 gained and 2 lost. The loss is held
  // against the stock before the gain, so new arrivals can't cover it.
  const refusal = changeStock(asked, value('colony_guid'), {
    gained: counts.birth_num + counts.import_num,
    lost: counts.export_num + counts.dead_num,
    areSows: value('from_tbname') === '母猪',
  })
  if (refusal) return refusal
  productions.add(asked, {
    product_guid: crypto.randomUUID(),
    colony_guid: value('colony_guid'),
    colony_name: penNames(asked),
    date: value('date'),
    from_tbname: value('from_tbname'),
    ...counts,
    remark: value('remark'),
    st_remark: value('st_remark'),
  })
  return undefined
}

// A request that names no pen gets the records of all pens.
answer({
  'POST /api/Kestrav/PostAddProduct': enveloped<typeof app.PostAddProduct>(addProduction),
  'GET /api/Kestrav/GetListProduct': lookup<typeof app.GetListProduct>(asked =>
    productions.page(asked, ({ colony_guid }) => ['', colony_guid].includes(asked.value('colony_guid'))),
  ),
})
