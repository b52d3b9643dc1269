/*
 * Takes the form of a sampling and gives it back by its work item. `keep` tests the task, the
 * sample and the signatures before it changes anything, then marks the item done and stores the
 * check.
 */
import type { app } from '#requests'
import { type Asked, answer, day, lookup, Refusal, stateOf, type User, userOf } from '../core'
import { coInspectorOf } from './inspections'
import { checkHeaderOf, markDone, statusOf, workItemOf } from './tasks'

const checks = stateOf(() => new Map<string, app.StoredQualityCheck>())

function keep(asked: Asked, user: User): object {
  const { value } = asked
  const { task, item } = workItemOf(asked) ?? {}
  if (!task || !item) return new Refusal('任务不存在或已删除')
  // Until the task is finished, a form may be sent again for the same item; it then replaces the
  // stored one.
  if (statusOf(task) === 'finish') return new Refusal('任务已结束，无法修改')
  if (!value('sample_name') || !value('sample_cnt')) return new Refusal('样品名称或数量不正确')
  if (!value('cp_sign') || !value('check_sign1')) return new Refusal('缺少签名')
  const sent = ['sample_name', 'sample_cnt', 'cp_scale', 'remark', 'Exam1', 'Exam2', 'Exam3', 'Exam4', 'Exam5']
  // Has to come before `checkHeaderOf`, which copies the inspectors' names from `item.done`. The
  // date in the stored check comes from the form instead.
  markDone(item, user.username, coInspectorOf(asked))
  checks(asked).set(item.task_work_guid, {
    ...checkHeaderOf(asked, task, item),
    ...Object.fromEntries(sent.map(name => [name.toLowerCase(), value(name)])),
    check_date: `${value('check_date') || day(0, '')} 00:00:00`,
  })
  return { status: 1 }
}

answer({
  'GET /api/Task/GetQcheckDetail': lookup<typeof app.GetQcheckDetail>(asked => {
    const check = checks(asked).get(asked.value('task_work_guid'))
    return check ? [check] : []
  }),
  // Here strangers learn it from the result.
  'POST /api/Work/PostAddQcheck': asked => {
    const user = userOf(asked)
    return user ? keep(asked, user) : { status: 0, result: -2 }
  },
})
