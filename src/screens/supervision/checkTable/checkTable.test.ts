import { expect, test } from 'vitest'
import type { app } from '#requests'
import { type CheckTable, checkTableOf, type Entered, type Entry, firstGap, hasFailed, isScore } from './checkTable'
import { answersIn, asDraft, asSent } from './joined'

const question = (id: string, row_num: number, more: Partial<app.AnsweredItem> = {}): app.AnsweredItem => ({
  check_item_id: id,
  row_num,
  check_item_name: id,
  item_type: '0',
  photo_rule: 0,
  qr_scan: 0,
  buhege_val: '0',
  buhege_desc: `${id}坏`,
  ...more,
})

const items = [
  question('text', 11, { item_type: '1', buhege_val: '1' }),
  question('strange', 12, { item_type: '7' }),
  question('a', 13),
  question('score', 14, { item_type: '2' }),
  question('b_2', 15, { buhege_val: 1, photo_rule: '2' }),
]

function filled(entered: Record<string, Partial<Entered>> = {}): CheckTable {
  const table = checkTableOf({ groups: [{ check_group_name: '', items }] })
  for (const entry of table.entries) Object.assign(entry, entered[entry.item.check_item_id])
  return table
}

const whole = { text: { answer: '多' }, a: { answer: '1' }, score: { answer: '5' }, b_2: { answer: '0' } }
const photo = {
  path: '_doc/camera/jiancha/b_2_1.jpg',
  size: 9,
  name: '1',
  point: '1|2',
  block: 'b_2',
  type: 'pic' as const,
}

test.for([
  [{}, undefined],
  [{ text: {}, b_2: {} }, '请选择第15项!'],
  [{ text: {}, score: { answer: '0' } }, '请填写第11项!'],
  [{ score: { answer: '5,5' }, b_2: { answer: '1' } }, '第3项填写的分值不符合规范！'],
  [{ b_2: { answer: '1' } }, '请给第15项拍照！'],
  [{ b_2: { answer: '1', photos: [photo] } }, undefined],
] as [Record<string, Partial<Entered>>, string?][])('a table with %j lacks %s', ([entered, message]) => {
  expect(firstGap(filled({ ...whole, ...entered }))?.message).toBe(message)
})

test('a score is above 0 and has two decimals at most', () => {
  const typed = ['0.5', '5', '2.25', '05', '0', '1.234', '-1', '5分', ' ']
  expect(typed.filter(isScore)).toEqual(['0.5', '5', '2.25', '05'])
})

test('findings stand in the order of the form, and go with their answer', () => {
  const table = filled({ text: { answer: '1' }, b_2: { answer: '1' } })
  const a = table.entries[1] as Entry
  a.answer = '0'
  expect(table.findings()).toEqual(['13、a坏', '15、b_2坏'])
  a.answer = '1'
  expect(table.findings()).toEqual(['15、b_2坏'])
})

test.for([
  [0, '0', true],
  [0, '', true],
  ['0', '00', false],
  [1, '0', false],
  [null, null, false],
  [0, null, false],
] as const)('the stored answer %j against the failing %j fails: %s', ([check_res, buhege_val, failed]) => {
  expect(hasFailed(question('a', 1, { item_type: '2', check_res, buhege_val }))).toBe(failed)
})

test.for([
  [`"一", '二' <b>&lt;</b>`, `"一", '二' <b>&lt;</b>`, `"一", '二' <b>&lt;</b>`],
  ['800\n3<br>三', '800\n3<br>三', '800 3<br>三'],
  ['一@_@_#_$#_$二', '一二', '一二'],
  ['一@_#\n_$二', '一@_#\n_$二', '一@_# _$二'],
  ['🐷'.repeat(301), '🐷'.repeat(300), '🐷'.repeat(300)],
])('the remark %#, with all that follows it, stays with its item', ([typed = '', back, sent]) => {
  const table = filled({
    text: { answer: typed },
    score: { answer: '5,5', remark: typed },
    b_2: { answer: '1', remark: '末', photos: [photo] },
  })
  const again = filled()
  again.answers = answersIn(again, asDraft(table))
  expect(again.entries.map(({ answer, remark, photos }) => [answer, remark, photos])).toEqual([
    [back, '', []],
    ['', '', []],
    ['5，5', back, []],
    ['1', '末', [photo]],
  ])
  expect(asSent(again)).toMatchObject({ item_ids: 'text,score,b_2', remarks: [sent, '', sent, '末'].join('@_#_$') })
})

test('photos that were kept with single quotes come back, to the item that their file names', () => {
  const table = filled()
  table.answers = answersIn(table, {
    item_photos: "{'pics':['_doc/camera/jiancha/text_1.jpg','_doc/camera/jiancha/gone_1.jpg']}",
  })
  expect(table.entries.map(({ photos }) => photos.length)).toEqual([1, 0, 0, 0])
})
