import type { FunctionalComponent } from 'vue'
import { CONFIRM_FORM, check_erno, type Keeper, type RecordForm } from '#blocks/form'
import { alert, toast } from '#platform'
import { app, uploading } from '#requests'
import './batch.css'

/** So many numbers, counted on from the first. */
export const runOf = (first: string, count: number): string[] =>
  Array.from({ length: count }, (_, place) => String(BigInt(first) + BigInt(place)))

/** Adds the numbers that are well formed and new to a batch, and tells of the others. Answers whether any was. */
export function creat_err(batch: string[], numbers: string[]): boolean {
  const known = new Set(batch)
  const malformed: string[] = []
  const repeated: string[] = []
  for (const number of numbers) {
    if (!check_erno(number)) malformed.push(number)
    else if (known.has(number)) repeated.push(number)
    else known.add(number)
  }
  refuse(malformed, '不符合规范！')
  refuse(repeated, '已录入过，不允许重复！')
  const accepted = [...known].slice(batch.length)
  batch.push(...accepted)
  return accepted.length > 0
}

/** One alert for all: a run that is made twice would otherwise bring 1500. */
function refuse(numbers: string[], why: string): void {
  if (!numbers.length) return
  const others = numbers.length > 1 ? `等${numbers.length}个` : ''
  void alert(`耳标号“${numbers[0]}”${others}${why}`, { button: '知道了' })
}

/** How a batch goes into the farm's store. `OutDid` names the delivery that brought it, "0" when there was none. */
export const batchForm = (draft: Keeper, batch: string[], OutDid: string): RecordForm => ({
  draft,
  checks: [[() => !batch.length, '请先生成耳标号', toast]],
  confirm: CONFIRM_FORM,
  send: ask => ask(app.PostAddEartag, [batch.join(), OutDid], uploading),
  done: '表单提交成功',
})

/** The numbers of a batch, one to a line. They may be thousands, so they are one text. */
export const BatchList: FunctionalComponent<{ batch: string[] }> = ({ batch }) =>
  batch.length > 0 && (
    <section class="card ear-tag-batch" aria-label="耳标列表">
      <h2>共{batch.length}个耳标</h2>
      <p>{batch.join('\n')}</p>
    </section>
  )
