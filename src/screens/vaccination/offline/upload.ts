import { network, perhapsStored, STOPPED, storage, wait, yesOrNo } from '#platform'
import { app_fyym, ask, FAILED, OFFLINE } from '#requests'
import { saving } from '../immunisation/saving'
import { type Queued, queue } from './queue'

/** What became of a record; nothing when the login is lost, or another tab has become the client. */
type Outcome = { arrived: boolean; remark?: string } | undefined

const stays = (remark: string): Outcome => ({ arrived: false, remark })

/** Sends one record and takes it out of the queue. One whose answer never came goes up again only if its user says so. */
export async function upload(record: Queued): Promise<Outcome> {
  const { contactor, telno } = record
  if (!network.connected) return stays(OFFLINE)
  const doubt = perhapsStored(`[${contactor} ${telno}] 有一次上传没有收到服务器答复，`)
  if (queue.isUnanswered(telno) && (await yesOrNo(doubt, { yes: '暂不上传', no: '仍要上传' })) !== false)
    return stays('可能已上传，请核对')
  const outcome = await send(record).finally(wait(`提交 [${contactor}] 免疫记录…`))
  return storage.isSealed() ? undefined : outcome
}

async function send(record: Queued): Promise<Outcome> {
  // Only a yes ends the doubt about an earlier upload.
  let isUnanswered = queue.isUnanswered(record.telno)
  // Without this note, a record without an answer would be sent twice.
  if (!(await queue.note(record.telno, true))) return stays('手机存储空间不足，请清理后重试！')
  let outcome: Outcome
  const policy = saving(reason => (outcome = stays(reason)))
  const stored = await ask(app_fyym.Save, [record], {
    ...policy,
    failed(reason, status, mayBeStored = false) {
      isUnanswered ||= mayBeStored
      // The next upload asks the user.
      policy.failed?.(mayBeStored ? FAILED : reason, status)
    },
    stopped() {
      isUnanswered = true
      outcome = stays(STOPPED)
    },
  })
  if (!stored) {
    void queue.note(record.telno, isUnanswered)
    return outcome
  }
  const hasLeft = await queue.remove(record)
  return { arrived: true, remark: hasLeft ? undefined : '手机存储空间不足，记录仍在列表中，请清理空间后删除' }
}
