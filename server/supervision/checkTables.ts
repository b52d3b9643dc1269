/*
 * Builds the inspection forms that tasks refer to by id. Questions are written in short form, and
 * `table` fills in the defaults and numbers them. The position of an item matters beyond display,
 * because remarks and scores are sent back by place alone.
 */
import type { app } from '#requests'

type Question = Partial<app.TableItem> & { check_item_name: string }

/**
 * By default the answer '0' fails the question; one that asks after something bad, such as
 * discarded carcasses, turns this to '1' through `more`.
 */
const asks = (check_item_name: string, buhege_desc: string, more?: Partial<app.TableItem>): Question => ({
  check_item_name,
  buhege_val: '0',
  buhege_desc,
  ...more,
})

/** Numbers the questions through all groups; an item's id is the prefix and its number. */
function table(prefix: string, name: string, no: string, groups: Record<string, Question[]>): app.CheckTable {
  // Shared by the groups of one form, so numbers run on: the short form has s1 to s6, the long one
  // l1 to l200.
  let row_num = 0
  // The number is raised before the id is built from it, and the question comes last so that its
  // own values win over the defaults.
  const item = (question: Question): app.TableItem => ({
    row_num: ++row_num,
    check_item_id: prefix + row_num,
    item_type: '0',
    photo_rule: 0,
    qr_scan: 0,
    input_desc: '',
    ...question,
  })
  return {
    check_table_name: name,
    check_table_no: no,
    groups: Object.entries(groups).map(([check_group_name, all]) => ({ check_group_name, items: all.map(item) })),
  }
}

/**
 * Ten items for each house. Those at places 0 and 4 get photo rule 3, and only the first has a
 * hint; the last two bring the other item types.
 */
const inEachHouse = (house: number): Question[] => [
  ...['消毒设施', '通风设备', '饮水设备', '饲料存放', '粪污收集', '防鼠防鸟设施', '免疫记录', '用药记录'].map(
    (what, place) =>
      asks(`${house}号舍${what}是否符合要求`, `${house}号舍${what}不符合要求`, {
        photo_rule: place % 4 ? 0 : 3,
        input_desc: place ? '' : '现场查看，并核对最近一个月的记录。',
      }),
  ),
  { check_item_name: `${house}号舍存栏情况`, item_type: '1' },
  { check_item_name: `${house}号舍卫生评分`, item_type: '2' },
]

/** The forms of daily inspections by their id: one with every kind of item, and one of 200. */
export const checkTables: Record<string, app.CheckTable> = {
  'table-short': table('s', '动物防疫日常检查表', 'JC-01', {
    防疫条件: [
      asks('是否取得动物防疫条件合格证', '未取得动物防疫条件合格证', { input_desc: '查看证件原件，核对名称和地址。' }),
      asks('入口消毒设施是否正常使用', '入口消毒设施未正常使用', { photo_rule: 3 }),
      asks('是否发现随意丢弃病死动物', '随意丢弃病死动物', { buhege_val: '1', photo_rule: 2 }),
    ],
    投入品与档案: [
      asks('所用兽药是否可追溯', '所用兽药无法追溯', { qr_scan: 1 }),
      { check_item_name: '当前存栏情况', item_type: '1' },
      { check_item_name: '养殖档案规范程度', item_type: '2', input_desc: '满分10分，最多两位小数。' },
    ],
  }),
  'table-long': table(
    'l',
    '动物防疫条件全面检查表',
    'JC-02',
    Object.fromEntries(Array.from({ length: 20 }, (_, place) => [`${place + 1}号舍`, inEachHouse(place + 1)])),
  ),
}
