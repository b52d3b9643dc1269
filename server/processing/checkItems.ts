/*
 * Holds the questions of an inspection and hands them out by type: papers, examination of the
 * animals, or laboratory tests. The first two are the same for every kind of animal, while the
 * tests follow from the diseases listed for the kind.
 */
import type { app } from '#requests'
import { answer, lookup } from '../core'
import { kindOf } from '../reference/animals'

type Item = Omit<app.CheckItem, 'id'>

/**
 * Ids count up from first, so the examination has 11 to 15. The ranges mustn't overlap, because
 * answers to papers and examination are matched by id in one common list.
 */
const numbered = (first: number, items: Item[]): app.CheckItem[] =>
  items.map((item, place) => ({ id: first + place, ...item }))

const papers = numbered(1, [
  { check_item: '是否建立养殖档案', right_item: 1 },
  { check_item: '是否佩戴畜禽标识', right_item: 1 },
  { check_item: '是否用餐厨剩余物饲喂', right_item: 0 },
  { check_item: '饲养场6个月内未发生疫病', right_item: 1 },
  { check_item: '是否进行强制免疫', right_item: 1 },
  { check_item: '是否使用未经批准的兽药', right_item: 0 },
])

const examination = numbered(11, [
  { check_item: '精神状况是否正常', right_item: 1, aim_type: 'group' },
  { check_item: '呼吸、运动是否正常', right_item: 1, aim_type: 'group' },
  { check_item: '饮水、采食和排泄物是否正常', right_item: 1, aim_type: 'group' },
  { check_item: '体温是否正常', right_item: 1, aim_type: 'single' },
  { check_item: '皮肤、可视黏膜是否有出血或水疱', right_item: 0, aim_type: 'single' },
])

const DISEASES: Record<string, string[]> = {
  猪: ['非洲猪瘟'],
  牛: ['口蹄疫', '布鲁氏菌病'],
  羊: ['小反刍兽疫', '布鲁氏菌病'],
  鸡: ['高致病性禽流感'],
}

/** What an inspection asks about a kind of animal. */
export function checkItems(check_type: string, anm_id: string): app.CheckItem[] {
  // A breed's id leads to its kind: one of 牛 gives two tests, 21 and 22. An unknown id or a kind
  // without listed diseases gives none.
  const tests = (DISEASES[kindOf(anm_id) ?? ''] ?? []).map(check_item => ({ check_item }))
  return { material: papers, jianyi: examination, jiance: numbered(21, tests) }[check_type] ?? []
}

answer({
  'GET /api/Shenbao/GetSbCheckItemList': lookup<typeof app.GetSbCheckItemList>(({ value }) =>
    checkItems(value('check_type'), value('anm_id')),
  ),
})
