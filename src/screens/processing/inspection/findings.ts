import { type app, codeOf } from '#requests'

/** A question of a check list. */
export interface Question extends app.CheckItem {
  /** 1 yes, 0 no; it begins as the right answer, and is a text once the inspector has changed it. */
  value: number | string
}

export interface LabTest {
  check_illname: string
  check_way: string
  /** "1" passed, "0" failed, empty until chosen. */
  check_res: string
  /** Number of the report. */
  remark: string
}

/** What the inspector found. A list that hasn't come from the server yet is absent; an empty one asks nothing. */
export interface Findings {
  material?: Question[]
  clinical?: Question[]
  tests?: LabTest[]
}

export const materialQuestions = (items: app.CheckItem[]): Question[] =>
  items.map(item => ({ ...item, value: codeOf(item.right_item) ?? 0 }))

/** Here a question without a right answer expects no; among the papers it can never be answered rightly. */
export const clinicalQuestions = (items: app.CheckItem[]): Question[] =>
  materialQuestions(items.map(item => ({ ...item, right_item: codeOf(item.right_item) ?? 0 })))

export const labTests = (items: app.CheckItem[]): LabTest[] =>
  items.map(({ check_item }) => ({ check_illname: check_item, check_way: '', check_res: '', remark: '' }))

/** The clinical questions about the herd, or about single animals. */
export const transferList = (questions: Question[] | undefined, aim: 'group' | 'single'): Question[] =>
  (questions ?? []).filter(({ aim_type }) => aim_type === aim)

export const isRight = ({ value, right_item }: Question): boolean =>
  codeOf(right_item) !== undefined && codeOf(value) === codeOf(right_item)

export const areRight = (questions?: Question[]): boolean => !!questions?.every(isRight)

export const areFilled = (tests?: LabTest[]): boolean => !!tests?.every(test => test.check_way && test.check_res)

export const arePassed = (tests?: LabTest[]): boolean =>
  areFilled(tests) && !!tests?.every(({ check_res }) => check_res === '1')

/** The result of the inspection. It is stored nowhere, so that it can't differ from the answers. */
export const conforms = ({ material, clinical, tests }: Findings): boolean =>
  areRight(material) && areRight(clinical) && arePassed(tests)

const asked = ({ check_item, value }: Question) => ({ title: check_item, key: check_item, option: ['是', '否'], value })

/** The lists as the server keeps them. */
export const sentFindings = ({ material = [], clinical, tests = [] }: Findings) => ({
  check_items: JSON.stringify(material.map(one => ({ id: one.id, ...asked(one) }))),
  material_checkids: material.map(({ id }) => id).join(','),
  inspect_checks: JSON.stringify(
    [...transferList(clinical, 'single'), ...transferList(clinical, 'group')].map(one => ({
      ...asked(one),
      aim_type: one.aim_type,
      check_id: one.id,
      right_item: one.right_item,
    })),
  ),
  lab_check: '1',
  lab_checks: JSON.stringify(tests.map(test => ({ ...test, check_res: codeOf(test.check_res) }))),
})
