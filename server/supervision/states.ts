/*
 * Changes the state of a counterpart and keeps the form if a work item asked for it. The refusals
 * all come before the first change, so a refused request leaves item, checks and counterpart as
 * they were.
 */
import type { app } from '#requests'
import { type Asked, answer, lookup, Refusal, sentPictures, stateOf, textOf, type User, withStatus } from '../core'
import { partyOf } from '../counterparts/detail'
import { coInspectorOf, keepSignatures } from './inspections'
import { checkHeaderOf, markDone, workItemOf } from './tasks'

/**
 * Also the list of accepted codes: one without a name here, such as 4, is refused.
 */
const STATE_NAMES: Record<string, string> = { 0: '停养', 1: '正常', 2: '拆迁', 3: '转产', 5: '复养' }

const checks = stateOf(() => new Map<string, app.StoredStateCheck>())

/** The state changes by the form of a work item, or without any task. */
function changeState(asked: Asked, user: User): object | Refusal {
  const party = partyOf(asked)
  const to_state = asked.value('to_state')
  if (!party || !STATE_NAMES[to_state]) return new Refusal('监管对象或状态不正确')
  if (!asked.files.length) return new Refusal('请上传环境照片')
  const key = textOf(asked, 'task_work_guid')
  if (key) {
    const { task, item } = workItemOf(asked) ?? {}
    // A done item is refused, so a stored check isn't replaced by a second form.
    if (!task || !item || item.done) return new Refusal('任务不存在或已完成')
    const signatures = keepSignatures(asked)
    if (!signatures) return new Refusal('缺少签名')
    // Goes before `checkHeaderOf`, which reads the date and the names from `item.done`.
    markDone(item, user.username, coInspectorOf(asked))
    const found = { task_name: task.task_name, to_state, note: textOf(asked, 'note'), photos: sentPictures(asked) }
    checks(asked).set(key, { ...checkHeaderOf(asked, task, item), ...found, ...signatures })
  }
  // Written into the shared counterpart itself, so code and name must change together.
  Object.assign(party, { cp_state: Number(to_state), cp_statename: STATE_NAMES[to_state] })
  return {}
}

answer({
  'POST /api/FileUpload/PostChgState': withStatus<typeof app.PostChgState>(changeState),
  'GET /api/FileUpload/GetChgStateTaskDetail': lookup<typeof app.GetChgStateTaskDetail>(
    asked => checks(asked).get(asked.value('task_work_guid')) ?? {},
  ),
})
