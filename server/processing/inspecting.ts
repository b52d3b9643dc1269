/*
 * Takes in the result of an inspection and moves the declaration on. The sent lists arrive as JSON
 * texts. For a pass they are compared with the questions from checkItems, and the number passed is
 * checked against the number declared. After that the findings, photos and signature are written
 * into the declaration, which goes to the state from stateAfterPassing, or to -4 if it failed.
 */
import type { app } from '#requests'
import { type Asked, answer, keepSignature, Refusal, sentInBlocks, textOf } from '../core'
import { changeOfDeclaration, moveTo } from '../declaration/declarations'
import { checkItems } from './checkItems'
import { stateAfterPassing } from './steps'

interface SentQuestion {
  id?: number
  check_id?: number
  title: string
  value: number | string
  aim_type: 'single' | 'group'
  right_item: number
}

type SentTest = Record<'check_illname' | 'check_way' | 'remark', string> & { check_res: number }

/**
 * A list that is empty or wasn't sent counts as no rows; text that isn't JSON throws.
 */
const listOf = <Row>(asked: Asked, name: string): Row[] => JSON.parse(textOf(asked, name) || '[]')

/** Whether everything that is asked about this kind of animal has been found in order. */
function isInOrder(asked: Asked, kind: string): boolean {
  // Papers and examination are put together, as an answer is found by its id alone, which may come
  // as id or as check_id.
  const answers = [...listOf<SentQuestion>(asked, 'check_items'), ...listOf<SentQuestion>(asked, 'inspect_checks')]
  const tests = listOf<SentTest>(asked, 'lab_checks')
  // It starts from the expected questions, so one left unanswered fails like a wrong answer. The
  // right answer can be 0, as for feeding kitchen waste. A kind without tests passes the last
  // part, because every is true for an empty list.
  return (
    [...checkItems('material', kind), ...checkItems('jianyi', kind)].every(({ id, right_item }) =>
      answers.some(one => (one.id ?? one.check_id) === id && Number(one.value) === right_item),
    ) &&
    checkItems('jiance', kind).every(({ check_item }) =>
      tests.some(test => test.check_illname === check_item && test.check_res === 1),
    )
  )
}

/**
 * Turns the sent lists into the fields of a declaration. The values of the papers become one text
 * such as "1,1,0,1,1,0", in the order of the titles in material.
 */
function findings(asked: Asked): Partial<app.Declaration> {
  const papers = listOf<SentQuestion>(asked, 'check_items')
  return {
    material: papers.map(({ title }) => title),
    inspect_check_items: papers.map(({ value }) => value).join(','),
    inspect_check_list: listOf<SentQuestion>(asked, 'inspect_checks').map(one => ({
      id: one.check_id ?? 0,
      check_item: one.title,
      aim_type: one.aim_type,
      right_item: one.right_item,
      check_res: Number(one.value),
    })),
    lab_check_list: listOf<SentTest>(asked, 'lab_checks').map(({ check_illname, ...test }, id) => ({
      id,
      check_name: check_illname,
      ...test,
    })),
    inspect_photos: sentInBlocks(asked),
  }
}

/**
 * Fields stored under the name by which they are sent, these as numbers and the next ones as
 * texts.
 */
const NUMBERS = ['is_present', 'lab_check', 'yskltl', 'lkdba', 'sdac', 'handle_obj_cnt', 'handle_other_cnt']
const TEXTS = ['audit_reason', 'cz_town', 'handle_way', 'whh_way', 'inform_bill_no']

/** What the declaration had left undecided, by the name under which it is sent. */
const COMPLETED = {
  truck_no: 'deliver_toolno',
  truck_guid: 'truck_guid',
  truck_num: 'truck_num',
  deliver_type: 'deliver_type',
  sb_ernos: 'erbiaonos',
} as const

answer({
  'POST /api/Shenbao/PostInspectShenbaoInfo': changeOfDeclaration([0], (one, asked) => {
    const text = (name: string): string => textOf(asked, name)
    const passed = text('result') === '1'
    // The declaration's own number counts; the one sent fills in only where that is missing or 0.
    const declared = Number(one.shenqing_cnt) || Number(text('num'))
    const pass_num = passed ? Number(text('pass_num')) : 0
    // The refusals all come before the declaration is written to, so a refused inspection leaves
    // its fields as they were.
    if (passed && !isInOrder(asked, one.zhonglei_id ?? '')) return new Refusal('检查结果不符合检疫规定！')
    // With 30 declared, 1 and 30 are accepted, 0 and 31 are not. Text that is no number gives NaN,
    // which fails both comparisons.
    if (passed && !(pass_num > 0 && pass_num <= declared)) return new Refusal('合格数量不正确！')
    const jdysign = keepSignature(asked, 'jdy_sign_base64')
    if (!jdysign) return new Refusal('协检员签字不允许为空！')

    // These answers are added after the earlier ones with photo_type 'cdjianyi' have been dropped,
    // while slots of other types stay. An empty res becomes null, since Number would turn it into
    // 0, a choice of its own.
    const blocks = listOf<app.PhotoSlot & app.PhotoAnswer>(asked, 'photo_choose_res')
    Object.assign(one, {
      ...findings(asked),
      ...Object.fromEntries(NUMBERS.map(name => [name, Number(text(name))])),
      ...Object.fromEntries(TEXTS.map(name => [name, text(name)])),
      res_detail: Number(passed),
      shenqing_cnt: declared,
      pass_num,
      whh_num: Number(text('whh_cnt')),
      jdysign,
      photo_config: [
        ...(one.photo_config ?? []).filter(({ photo_type }) => photo_type !== 'cdjianyi'),
        ...blocks.map(({ res, ...block }) => ({ ...block, choose_val: res === '' ? null : Number(res) })),
      ],
    })
    // A value that was sent replaces the kept one, and an empty one leaves it alone.
    for (const [sent, kept] of Object.entries(COMPLETED)) one[kept] = text(sent) || String(one[kept] || '')
    return moveTo(one, passed ? stateAfterPassing(one) : -4)
  }),
})
