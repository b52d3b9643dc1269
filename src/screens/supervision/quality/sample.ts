import { twoAnswers, YES_OR_NO } from '#blocks/answers'
import { type app, asText, codeOf } from '#requests'
import type { TaskTableInfo } from '../workItems/workItem'

export const emptySample = () => ({
  sample_name: '',
  sample_cnt: '',
  cp_scale: '',
  Exam1: '',
  Exam2: '',
  Exam3: '',
  Exam4: '',
  Exam5: '',
  check_date: '',
  remark: '',
})

/** What the form of a quality check holds; the names are also the columns of its draft. */
export type Sample = ReturnType<typeof emptySample>

/** Otherwise the sample is taken at a slaughterhouse. */
export const isAtFarm = ({ work_type }: TaskTableInfo): boolean => codeOf(work_type) === 2

const tested = { entries: twoAnswers('阳性/阴性').reverse() }

const EXAMS = [
  { field: 'Exam1', label: '盐酸克伦特罗', choices: tested },
  { field: 'Exam2', label: '莱克多巴胺', choices: tested },
  { field: 'Exam3', label: '沙丁胺醇', choices: tested },
  { field: 'Exam4', label: '用药记录完整', choices: YES_OR_NO },
  { field: 'Exam5', label: '执行休药期', choices: YES_OR_NO },
] as const

export const examsOf = (atFarm: boolean) => EXAMS.slice(0, atFarm ? 5 : 3)

/** From a draft, or from the server, which names the examinations in lower case and adds a time to the date. */
export function sampleOf(kept: Partial<Record<string, string>> | app.StoredQualityCheck = {}): Sample {
  const values: Record<string, unknown> = { ...kept }
  const sample = emptySample()
  for (const name of Object.keys(sample) as (keyof Sample)[]) {
    sample[name] = asText(values[name] ?? values[name.toLowerCase()])
  }
  return { ...sample, check_date: sample.check_date.split(/[ T]/)[0] ?? '' }
}
