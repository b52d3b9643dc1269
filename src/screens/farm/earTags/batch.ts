import { check_erno, type RecordForm } from '#blocks/form'
import { alert, call, toast } from '#platform'
import { app, uploading } from '#requests'
import { QUESTION } from '../frame'

/** So many numbers, counted on from the first. */
export const runOf = (first: string, count: number): string[] =>
  Array.from({ length: count }, (_, place) => String(BigInt(first) + BigInt(place)))

/** Adds the numbers that are well formed and new to a batch, and tells of each other one. Answers whether any was. */
export function creat_err(batch: string[], numbers: string[]): boolean {
  const known = new Set(batch)
  const refuse = (number: string, why: string): void => void alert(`耳标号“${number}”${why}`, { button: '知道了' })
  for (const number of numbers) {
    if (!check_erno(number)) refuse(number, '不符合规范！')
    else if (known.has(number)) refuse(number, '已录入过，不允许重复！')
    else known.add(number)
  }
  const accepted = [...known].slice(batch.length)
  batch.push(...accepted)
  return accepted.length > 0
}

/** How a batch goes into the farm's store. `OutDid` names the delivery that brought it, "0" when there was none. */
export const batchForm = (batch: string[], OutDid: string): RecordForm => ({
  checks: [[() => !batch.length, '请先生成耳标号', toast]],
  confirm: QUESTION,
  send: ask => ask(app.PostAddEartag, [batch.join(), OutDid], uploading),
  done: '表单提交成功',
  refresh() {
    call('chose_erbiao_list', 'getDataList', '', 0)
  },
})
