import { type Link, link } from '#platform'
import { type app_qov, asText } from '#requests'

type Test = Partial<Pick<app_qov.TraceSampling, 'fzzw_guid' | 'jiance_organ_guid'>>

/** Tests for which a laboratory writes one report. */
export interface Batch<Row> {
  /** What they must have in common besides the laboratory, and what the user reads if they don't. */
  alike: [field: keyof Row, message: string][]
  report: (tests: Row[]) => Link
}

const MOST = 100

const joined = <Row>(tests: Row[], field: keyof Row): string => tests.map(test => test[field]).join()

const keysOf = (tests: Test[]) => ({
  fzzw_guids: joined(tests, 'fzzw_guid'),
  jiance_organ_guid: joined(tests, 'jiance_organ_guid'),
})

/** Why these tests can't share a report, if they can't. */
export function objectionTo<Row extends Test>(tests: Row[], { alike }: Batch<Row>): string | undefined {
  const differ = (field: keyof Row): boolean => new Set(tests.map(test => String(test[field] ?? ''))).size > 1
  if (!joined(tests, 'jiance_organ_guid')) return '请先选择检测任务'
  if (tests.length > MOST) return '检测任务数量应小于100'
  if (differ('jiance_organ_guid')) return '同批次检测报告的检测实验室应该相同'
  return alike.find(([field]) => differ(field))?.[1]
}

export const ofSlaughterhouse: Batch<app_qov.SlaughterSampling> = {
  alike: [['cp_guid', '同批次检测报告的被抽检单位应该相同']],
  report: tests =>
    link('pages/qov/fzzw_muti_choujian', {
      extras: { ...keysOf(tests), quarantine_no: joined(tests, 'quarantine_no'), cp_guid: asText(tests[0]?.cp_guid) },
    }),
}

export const ofTracedObject: Batch<app_qov.TraceSampling> = {
  alike: [
    ['cp_type_name', '同批次检测报告的被抽检对象类型应该相同'],
    ['cp_name', '同批次检测报告的被抽检对象应该相同'],
  ],
  report: tests =>
    link('pages/qov/fzzw_muti_jccj', {
      extras: { ...keysOf(tests), cp_type_name: asText(tests[0]?.cp_type_name), cp_name: asText(tests[0]?.cp_name) },
    }),
}
