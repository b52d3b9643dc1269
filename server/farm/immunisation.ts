/*
 * Keeps immunisations as courses of stages, where each stage is a record of its own. A request
 * without `immune_pguid` begins a course, and one with it adds the next stage, numbered by the
 * stages already kept. The vaccine leaves the store before the stage is filed. The head lookup
 * takes pen and vaccine from the last stage and tells which stage comes next.
 */
import type { app } from '#requests'
import { type Asked, answer, day, drawn, enveloped, lookup, Refusal, sentPictures, textOf } from '../core'
import { recordBook } from './books'
import { namedPens, pensOf, stockOf } from './pens'
import { exact, purchasesOf, takeFromStore } from './store'

/** The stages of one immunisation have the same `immune_pguid`. */
type KeptStage = app.ImmunisationStage & { immune_pguid: string; colony_guid: string }

/**
 * Order 1 is at index 0, so 2 gives 二免. From 4 on the name is made from the number, as in 第4次.
 */
const stageName = (order: number): string => ['首免', '二免', '三免'][order - 1] ?? `第${order}次`

/**
 * The number of animals uses the same share and rounding as pen 2 in `firstPens`: a stock of 50
 * gives 20 in both.
 */
export const immunisations = recordBook<KeptStage>(({ cp_guid, stock }) => [
  {
    immune_pguid: `${cp_guid}-immune`,
    colony_guid: `${cp_guid}-pen-2`,
    immune_order: 1,
    immune_order_name: stageName(1),
    date: day(0, ''),
    colony_name: '2号舍',
    colony_area: '保育区',
    immune_day_age: 30,
    immune_num: Math.round(stock * 0.4),
    immune_person: '场内兽医',
    immune_method: '肌肉注射',
    immune_name: '口蹄疫O型灭活疫苗',
    immune_amount: 2,
    immune_unit: '毫升',
    factory: '中原生物制品厂',
    batch_no: 'A2301',
    photo_list: [{ photo_guid: `${cp_guid}-vaccine`, photo_url: drawn('疫苗照片') }],
  },
])

/**
 * `filter` makes a new array, so the sorting doesn't disturb the book. An empty guid matches
 * nothing, since each kept stage has one.
 */
const stagesOf = (asked: Asked): KeptStage[] =>
  immunisations
    .of(asked)
    .filter(({ immune_pguid }) => immune_pguid === asked.value('immune_pguid'))
    .sort((one, other) => one.immune_order - other.immune_order)

/** A vaccine that the farm has bought leaves its store: by the amount given, or else one dose for each animal. */
function takeVaccine(asked: Asked, stage: app.ImmunisationStage): Refusal | undefined {
  // The purchase is found by its goods: a vaccine with stock left, whose name is part of the
  // stage's vaccine name, and whose unit is that of the stage or one of the two dose units. The
  // first match has to supply the whole amount.
  const bought = purchasesOf(asked).find(
    ({ goods_type, goods_name, goods_unit, stock_left }) =>
      goods_type === '疫苗' &&
      stock_left > 0 &&
      stage.immune_name.includes(goods_name) &&
      [stage.immune_unit, '头份', '羽份'].includes(goods_unit),
  )
  // For 20 animals at 2 毫升, a purchase counted in 毫升 loses 40 and one counted in 头份 loses 20.
  // Without a match the `buy_id` is undefined, so nothing is deducted, but the number must still
  // be above 0.
  const each = bought?.goods_unit === stage.immune_unit ? Number(stage.immune_amount) : 1
  return takeFromStore(asked, { buy_id: bought?.buy_id, amount: exact(each * Number(stage.immune_num)) })
}

function addStage(asked: Asked): Refusal | undefined {
  const text = (name: string): string => textOf(asked, name)
  const [pen] = namedPens(asked)
  const earlier = stagesOf(asked)
  if (!pen) return new Refusal('圈舍不存在！')
  // A guid that no stage has is refused, so a course can't begin under an id chosen by the caller.
  if (text('immune_pguid') && !earlier.length) return new Refusal('免疫记录不存在！')
  if (Number(text('immune_num')) > pen.cunlan_num) return new Refusal('免疫数量不能大于存栏量！')
  // Two stages already kept make this one the third.
  const immune_order = earlier.length + 1
  const stage: KeptStage = {
    immune_pguid: text('immune_pguid') || crypto.randomUUID(),
    // The animals may have been moved since the stage before.
    colony_guid: pen.colony_guid,
    immune_order,
    immune_order_name: stageName(immune_order),
    date: text('date'),
    colony_name: pen.colony_name,
    colony_area: pen.colony_area,
    immune_day_age: text('immune_day_age'),
    immune_num: text('immune_num'),
    immune_person: text('immune_person'),
    immune_method: text('immune_method'),
    immune_name: text('immune_name'),
    immune_amount: text('immune_amount'),
    immune_unit: text('immune_unit'),
    factory: text('factory_name'),
    batch_no: text('batch_no'),
    photo_list: sentPictures(asked).map(({ file_id, file_path }) => ({
      photo_guid: String(file_id),
      photo_url: file_path,
    })),
  }
  const refusal = takeVaccine(asked, stage)
  if (!refusal) immunisations.add(asked, stage)
  return refusal
}

answer({
  'GET /api/Kestrav/getModelImmunehead': lookup<typeof app.getModelImmunehead>(asked => {
    const list = stagesOf(asked)
    // For a course without stages the empty object leaves vaccine and pen undefined, and the next
    // order is 1. A pen that has since been deleted gives undefined fields in the same way.
    const { immune_name, colony_guid } = list.at(-1) ?? {}
    const { colony_name, colony_area, cunlan_num } = pensOf(asked).find(pen => pen.colony_guid === colony_guid) ?? {}
    return {
      total_cunlan_num: stockOf(asked).all_cnt,
      colony_name,
      colony_area,
      cunlan_num,
      immune_name,
      list,
      next_immune_order: list.length + 1,
      next_immune_order_name: stageName(list.length + 1),
    }
  }),
  'POST /api/Kestrav/PostAddImmune': enveloped<typeof app.PostAddImmune>(addStage),
  'GET /api/Kestrav/GetListImmunehead': lookup<typeof app.GetListImmunehead>(asked => immunisations.page(asked)),
})
