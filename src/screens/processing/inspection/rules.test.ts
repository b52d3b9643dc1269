import { expect, test } from 'vitest'
import { required } from '#blocks/form'
import type { Photo } from '#blocks/photos'
import type { app } from '#requests'
import { inspectionChecks } from './checks'
import { clinicalQuestions, conforms, type Findings, type LabTest, materialQuestions } from './findings'
import { get_form_data, goOn, type Handling, type Inspecting, ifshouli, newInspecting } from './inspecting'

const item = (right_item: unknown) => ({ id: 1, check_item: '问', aim_type: 'group', right_item }) as app.CheckItem
const answered = (right: unknown, value: string) => [{ ...item(right), value }]
const lab = (check_way: string, check_res: string): LabTest => ({
  check_illname: '病',
  check_way,
  check_res,
  remark: '',
})

const inOrder = (): Findings => ({
  material: materialQuestions([item(1), item(0), item('1')]),
  clinical: clinicalQuestions([item(1), item(0)]),
  tests: [lab('PCR', '1')],
})

test.for<[string, Findings, boolean]>([
  ['untouched answers', {}, true],
  ['nothing to ask', { material: [], clinical: [], tests: [] }, true],
  ['the right answer, tapped', { material: answered(0, '0'), clinical: answered(1, '1') }, true],
  ['a clinical question without a right answer', { clinical: clinicalQuestions([item(null)]) }, true],
  ['the same, answered yes', { clinical: clinicalQuestions([item(null)]).map(one => ({ ...one, value: '1' })) }, false],
  ['a paper without a right answer', { material: materialQuestions([item(null)]) }, false],
  ['a wrong paper', { material: answered(0, '1') }, false],
  ['a wrong clinical answer', { clinical: answered(1, '0') }, false],
  ['one failed test of two', { tests: [lab('PCR', '1'), lab('PCR', '0')] }, false],
  ['a test without a method', { tests: [lab('', '1')] }, false],
  ['a test without a result', { tests: [lab('PCR', '')] }, false],
  ['papers that did not come', { material: undefined }, false],
  ['clinical questions that did not come', { clinical: undefined }, false],
  ['tests that did not come', { tests: undefined }, false],
])('whether the animals pass: %s', ([, found, passes]) => {
  expect(conforms({ ...inOrder(), ...found })).toBe(passes)
})

/** What stops an inspection of five ducks that is complete but for the change. */
function problem(
  change: (record: Inspecting) => unknown,
  shenqing_cnt = 5,
  seen = { archive: true, immunisations: true },
) {
  const declared = {
    shenbao_guid: 'one',
    audit_state: 0,
    shenqing_cnt,
    zhonglei: '动物/鸭',
    deliver_toolno: '川A12345',
  }
  const record = { ...newInspecting(declared), ...inOrder() }
  record.herdPhotos.taken.push({ block: '94' } as Photo)
  record.singlePhotos.taken.push({ block: '95' } as Photo)
  record.signature.image = 'signed'
  change(record)
  const [, message] =
    inspectionChecks(record, declared, seen)
      .filter(check => check !== required)
      .find(([fails]) => fails()) ?? []
  return typeof message === 'function' ? message() : message
}

const set = (values: Partial<Inspecting>) => (record: Inspecting) => Object.assign(record, values)
const block = { flag_id: 7, photo_name: '档案', is_must: 1, choose_item: '有/无' }

test.for<[string | undefined, (record: Inspecting) => unknown]>([
  [undefined, () => {}],
  ['检查项目还未加载，请重新加载', set({ clinical: undefined })],
  ['群体照片 不允许为空', record => record.herdPhotos.taken.pop()],
  ['个体照片 不允许为空', record => record.singlePhotos.taken.pop()],
  ['请完整填写实验室检测', set({ tests: [lab('', '1')] })],
  ['合格数不能大于申请数量', set({ pass_num: '6' })],
  ['合格数不能为0', set({ pass_num: '0' })],
  ['请选择 档案 的选项', record => record.photos.blocks.push(block)],
  ['档案 不允许为空', record => Object.assign(record.photos, { blocks: [block], answers: { 7: '0' } })],
  [undefined, record => set({ is_present: '0' })(record).photos.blocks.push(block)],
  ['请协检员签字', record => Object.assign(record.signature, { image: '' })],
])('an inspection is stopped by %s', ([told, change]) => {
  expect(problem(change)).toBe(told)
})

test('both records of the farm have to be looked at', () => {
  expect(problem(() => {}, 5, { archive: false, immunisations: true })).toBe('养殖档案还未查看')
  expect(problem(() => {}, 5, { archive: true, immunisations: false })).toBe('防疫记录还未查看')
})

const failing = (handling: Partial<Handling>) => (record: Inspecting) => {
  record.tests = [lab('PCR', '0')]
  record.photos.blocks.push(block)
  Object.assign(record.handling, { handle_obj_cnt: '3', handle_way: '隔离' }, handling)
}

test.for<[Partial<Handling>, string | undefined]>([
  [{}, undefined],
  [{ handle_obj_cnt: '' }, '法定检疫对象数量和其他数量不能同时为空'],
  [{ handle_obj_cnt: '0' }, '法定检疫对象数量不能为0'],
  [{ handle_other_cnt: '0' }, '其他数量不能为0'],
  [{ handle_obj_cnt: '10' }, '法定检疫对象数量大于申报数量'],
  [{ handle_other_cnt: '6' }, '其他数量不能大于申报数量'],
  [{ handle_other_cnt: '3' }, '法定检疫对象数量和其他数量之和不能大于申报数量'],
  [{ handle_other_cnt: '2' }, undefined],
  [{ handle_way: '' }, '一般处理和无害化处理不能同时为空'],
  [{ whh_way: '焚烧' }, '无害化处理数量不能为空'],
  [{ whh_way: '焚烧', whh_cnt: '0' }, '无害化处理数量不能为0'],
  [{ whh_way: '焚烧', whh_cnt: '6' }, '无害化处理数量大于申报数量'],
])('five animals fail and are handled with %j', ([handling, told]) => {
  expect(problem(failing(handling))).toBe(told)
})

test('an undecided number does not hold up animals that fail, and a typed one is what counts', () => {
  expect(problem(failing({}), 0)).toBeUndefined()
  const typed = (record: Inspecting) => Object.assign(set({ pass_num: '9' })(record).completion, { num: '8' })
  expect(problem(typed, 0)).toBe('合格数不能大于申请数量')
})

const cattle: app.Declaration = {
  shenbao_guid: 'one',
  audit_state: 0,
  zhonglei: '动物/牛',
  zhonglei_id: '21',
  shenqing_cnt: 5,
  deliver_type: '铁路',
  deliver_toolno: 'K817',
  erbiaonos: '2',
}

test('what the form hides is not sent: a handling with a pass, or anything in place of what was declared', () => {
  const record = { ...newInspecting(cattle), ...inOrder() }
  Object.assign(record.handling, { whh_way: '焚烧', whh_cnt: '3' })
  Object.assign(record.completion, { deliver_type: '公路', truck_no: '川A12345', num: '9', sb_ernos: '1' })
  const sent = () => get_form_data(record, cattle, { longitude: '', latitude: '' })
  expect(sent()).toMatchObject({ result: '1', whh_way: '', whh_cnt: '' })
  expect(sent()).toMatchObject({ deliver_type: '铁路', truck_no: '', num: '', sb_ernos: '' })
  record.tests = [lab('PCR', '0')]
  expect(sent()).toMatchObject({ result: '0', whh_way: '焚烧', whh_cnt: '3' })
  const poultry = { ...cattle, zhonglei: '动物/鸡', iset: 1, deliver_type: '', deliver_toolno: '' }
  expect(get_form_data(record, poultry, { longitude: '', latitude: '' }).deliver_type).toBe('')
})

test('a draft from where animals may be inspected elsewhere asks for the pictures of the farm all the same', () => {
  const record = { ...newInspecting(cattle), ...inOrder(), is_present: '0' }
  goOn(record)
  expect(ifshouli(record)).toBe(true)
})
