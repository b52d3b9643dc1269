import type { app } from '#requests'
import { type Asked, answer, day, enveloped, Refusal, stateOf } from '../core'
import { farms } from '../counterparts/counterparts'
import { changeStock } from './pens'

type KeptProduction = Required<app.ProductionRecord> & { farm_guid: string }

/** Every farm has had a birth today, which its stock already holds. */
const productions = stateOf(asked =>
  farms(asked).map(
    ({ cp_guid, anm_name }): KeptProduction => ({
      ...{ product_guid: `${cp_guid}-birth`, farm_guid: cp_guid, colony_guid: `${cp_guid}-pen-2`, date: day(0, '') },
      ...{ birth_num: 2, import_num: 0, export_num: 0, dead_num: 0 },
      ...{ from_tbname: anm_name === '猪' ? '育肥猪' : '', remark: '', st_remark: '' },
    }),
  ),
)

/** The production records of the farm that is asked for, the newest first. */
export const productionsOf = (asked: Asked): KeptProduction[] =>
  productions(asked).filter(({ farm_guid }) => farm_guid === asked.value('farm_guid'))

function addProduction(asked: Asked): Refusal | undefined {
  const { value } = asked
  const counts = {
    birth_num: Number(value('birth_num')),
    import_num: Number(value('import_num')),
    export_num: Number(value('export_num')),
    dead_num: Number(value('dead_num')),
  }
  if (!Object.values(counts).every(count => Number.isInteger(count) && count >= 0)) return new Refusal('数量有误！')
  const refusal = changeStock(asked, value('colony_guid'), {
    gained: counts.birth_num + counts.import_num,
    lost: counts.export_num + counts.dead_num,
    areSows: value('from_tbname') === '母猪',
  })
  if (refusal) return refusal
  productions(asked).unshift({
    ...{ product_guid: crypto.randomUUID(), farm_guid: value('farm_guid'), colony_guid: value('colony_guid') },
    ...{ date: value('date'), from_tbname: value('from_tbname'), ...counts },
    ...{ remark: value('remark'), st_remark: value('st_remark') },
  })
  return undefined
}

answer({ 'POST /api/Kestrav/PostAddProduct': enveloped<typeof app.PostAddProduct>(addProduction) })
