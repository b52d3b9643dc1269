/*
 * Keeps the books of disinfections and treatments and adds to them from requests. Both additions
 * work on one pen, take the goods used from the store and file the record last, so a refusal at
 * any step leaves no record and no deduction. The number of animals in the pen stays the same.
 */
import type { app } from '#requests'
import { type Asked, answer, day, enveloped, lookup, Refusal, textOf } from '../core'
import { recordBook } from './books'
import { namedPens } from './pens'
import { takeFromStore } from './store'

export const disinfections = recordBook<Omit<app.ListedDisinfection, 'farm_name'>>(({ cp_guid }) => [
  {
    date: day(0, ''),
    colony_guid: `${cp_guid}-pen-4`,
    colony_name: '4号舍',
    xiaodu_drug: '戊二醛溶液',
    xiaodu_amount: 1,
    xiaodu_unit: '瓶',
    xiaodu_method: '喷雾',
  },
])

export const treatments = recordBook<Omit<app.ListedTreatment, 'farm_name'>>(({ cp_guid }) => [
  {
    date: day(-3, ''),
    colony_guid: `${cp_guid}-pen-2`,
    colony_name: '2号舍',
    ill_name: '腹泻',
    ill_num: 2,
    drug_name: '氟苯尼考粉',
    cure_method: '拌料',
    cure_result: '痊愈',
    zhenliao_person: '场内兽医',
  },
])

function addDisinfection(asked: Asked): Refusal | undefined {
  const text = (name: string): string => textOf(asked, name)
  // `namedPens` filters the farm's own list, so if several pens are named, the first in the farm's
  // order is used, not the first in the request.
  const [pen] = namedPens(asked)
  if (!pen) return new Refusal('圈舍不存在！')
  const refusal = takeFromStore(asked, { buy_id: text('buy_id'), amount: text('xiaodu_amount') })
  if (refusal) return refusal
  // Guid and name are copied from the stored pen, so renaming the pen later leaves this record as
  // it was.
  disinfections.add(asked, {
    date: text('date'),
    colony_guid: pen.colony_guid,
    colony_name: pen.colony_name,
    remark: text('remark'),
    xiaodu_drug: text('xiaodu_drug'),
    xiaodu_amount: text('xiaodu_amount'),
    xiaodu_unit: text('xiaodu_unit'),
    xiaodu_method: text('xiaodu_method'),
  })
  return undefined
}

function addTreatment(asked: Asked): Refusal | undefined {
  const text = (name: string): string => textOf(asked, name)
  const [pen] = namedPens(asked)
  if (!pen) return new Refusal('圈舍不存在！')
  // The limit is the pen's present stock: in a pen of 8, 8 sick animals pass and 9 don't.
  if (Number(text('ill_num')) > pen.cunlan_num) return new Refusal('发病数量不能大于存栏量！')
  const drugs: app.GivenDrug[] = JSON.parse(text('drug_detail') || '[]')
  // A treatment without drugs takes nothing and is still filed. A drug without a `buy_id` isn't
  // deducted, but its amount must be above 0 all the same.
  const refusal = takeFromStore(asked, ...drugs)
  if (refusal) return refusal
  // The drugs are joined into two texts in the same order, so the second method belongs to the
  // second drug.
  treatments.add(asked, {
    date: text('date'),
    colony_guid: pen.colony_guid,
    colony_name: pen.colony_name,
    ernos: text('ernos'),
    ill_name: text('ill_name'),
    ill_num: text('ill_num'),
    cure_result: text('cure_result'),
    zhenliao_person: text('zhenliao_person'),
    drug_name: drugs.map(({ drug_name, amount, unit }) => `${drug_name} ${amount}${unit}`).join('、'),
    cure_method: drugs.map(({ cure_method }) => cure_method).join('、'),
  })
  return undefined
}

answer({
  'POST /api/Kestrav/PostAddXiaodu': enveloped<typeof app.PostAddXiaodu>(addDisinfection),
  'GET /api/Kestrav/GetListXiaodu': lookup<typeof app.GetListXiaodu>(asked => disinfections.page(asked)),
  'POST /api/Kestrav/PostAddZhenliao_0110': enveloped<typeof app.PostAddZhenliao_0110>(addTreatment),
  'GET /api/Kestrav/GetListZhenliao': lookup<typeof app.GetListZhenliao>(asked => treatments.page(asked)),
})
