import { Answer, type RecordRow } from '#blocks/record'
import type { app } from '#requests'
import { answers, papers } from './inspected'

/** What was asked before records carried their own questions, each with the answer that holds where none is given. */
const QUESTIONS = [
  ['是否经强制免疫病在有效期内', '是/否', '1'],
  ['养殖档案是否符合规定', '符合/不符合', '1'],
  ['畜禽标识是否符合规定', '符合/不符合', '1'],
  ['养殖场疫情（六个月内）', '有/无', '0'],
  ['是否疫区', '是/否', '0'],
] as const

/** The inspector's answers about the farm, under the questions to which they were given. */
export function sheetOf(record: app.Declaration): RecordRow<object>[] {
  if (record.material?.length) return answers(papers(record))
  const given = (record.inspect_check_items ?? '').split(',')
  return [
    ...QUESTIONS.map(([label, words, usual], place) => ({
      label,
      value: () => <Answer of={words} is={given[place] ?? usual} />,
    })),
    // The last answer is free text, which may hold commas of its own.
    { label: '其他项目检查', value: () => given.slice(QUESTIONS.length).join(',') },
  ]
}
