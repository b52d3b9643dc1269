import { asDay } from '#blocks/dates'
import { network, storage, wait, yesOrNo } from '#platform'
import { app, app_fyym, ask, FAILED, OFFLINE, unnoticed } from '#requests'
import { type Grid, isZero } from '../immunisation/grid'
import { saving } from '../immunisation/saving'
import { type Attempt, type Queued, queue } from './queue'

/** What became of a record; nothing when the login is lost, or another tab has become the client. */
type Outcome = { arrived: boolean; remark?: string } | undefined

const stays = (remark: string): Outcome => ({ arrived: false, remark })

/**
 * Sends one record and takes it out of the queue. The server would store it a second time, so one whose answer never
 * came, because the network broke or the browser ended, is first looked for in the holder's ledger.
 */
export async function upload(record: Queued): Promise<Outcome> {
  const outcome = await (network.connected ? findOrSend(record) : stays(OFFLINE))
  return storage.isSealed() ? undefined : outcome
}

async function findOrSend(record: Queued): Promise<Outcome> {
  const earlier = queue.unanswered(record)
  const waiting = `提交 [${record.contactor}] 免疫记录…`
  const ledger = await readLedger(earlier?.sent ?? record, waiting)
  if (!ledger) return undefined
  if (earlier) {
    if (!ledger.keys) return stays(ledger.failure)
    const found = await findIn(ledger.keys, record, earlier, waiting)
    const isSent =
      found && (await yesOrNo(found.question, { yes: found.isIt ? '不再上传' : '暂不上传', no: '仍要上传' }))
    if (isSent && found.isIt) return leaveQueue(record)
    if (found && isSent !== false) return stays('未确认是否已上传')
  }
  const stopWaiting = wait(waiting)
  return send(record, ledger.keys, earlier).finally(stopWaiting)
}

async function send(record: Queued, known?: number[], earlier?: Attempt): Promise<Outcome> {
  // Without this note, a record without an answer would be sent twice.
  if (!(await queue.note(record.telno, { sent: record, known }))) return stays('手机存储空间不足，请清理后重试！')
  let outcome: Outcome
  const policy = saving(reason => (outcome = stays(reason)))
  const stored = await ask(app_fyym.Save, [record], {
    ...policy,
    refused(reply) {
      // This answer says nothing about an earlier attempt.
      void queue.note(record.telno, earlier)
      policy.refused?.(reply)
    },
  })
  return stored ? leaveQueue(record) : outcome
}

const leaveQueue = async (record: Queued): Promise<Outcome> => ({
  arrived: true,
  remark: (await queue.remove(record)) ? undefined : '已上传，但手机存储空间不足，记录仍在列表中，请清理空间后删除',
})

type Ledger = { keys: number[] } | { keys?: undefined; failure: string }

/** What the server has of this holder since the day on which the record was queued. Nothing when the login is lost. */
async function readLedger({ contactor, town, cache_time }: Queued, waiting: string): Promise<Ledger | undefined> {
  let otherwise: Ledger | undefined
  const ledger = await ask(app_fyym.GetYmByCpguid_jysb, [20, 1, contactor, town, asDay(cache_time), '', ''], {
    wait: waiting,
    offline: () => (otherwise = { failure: OFFLINE }),
    failed: () => (otherwise = { failure: FAILED }),
    // A server that knows no such holder would otherwise keep his first record on the phone for ever.
    refused: () => (otherwise = { keys: [] }),
  })
  return ledger ? { keys: (ledger.data ?? []).map(({ ym_sid }) => ym_sid) } : otherwise
}

/**
 * Looks for what went up among the records that the ledger didn't have before. Only the very record counts as arrived. One
 * that might be it, or is it as it was before a change, is for the user to judge, and nothing leaves the phone.
 */
async function findIn(
  keys: number[],
  record: Queued,
  { sent = record, known }: Attempt,
  waiting: string,
): Promise<{ question: string; isIt: boolean } | undefined> {
  const later = keys.filter(key => !known?.includes(key))
  const stopWaiting = wait(waiting)
  const details = await Promise.all(later.map(key => ask(app.GetYmDetail, [key], unnoticed))).finally(stopWaiting)
  const grids = details.map(reply => reply?.result?.anm_type)
  const alike = grids.filter(grid => !grid || vaccinesIn(grid) === vaccinesIn(sent.anm_type))
  if (!alike.length) return undefined
  const who = `服务器上已有 [${sent.contactor}] `
  if (!known || !alike.some(grid => grid && tagsIn(grid) === tagsIn(sent.anm_type))) {
    const question = `${who}的免疫记录，无法确定是否就是这一条。请到“免疫登记”的“查看记录”中核对，已有则删除暂存的记录。`
    return { question, isIt: false }
  }
  if (JSON.stringify(sent) === JSON.stringify(record)) {
    return { question: `${who}的相同免疫记录，应是上次上传中断前已保存。`, isIt: true }
  }
  const question = `${who}修改前的免疫记录，应是上次上传中断前已保存。请先到“免疫登记”的“查看记录”中删除它，再上传修改后的记录。`
  return { question, isIt: false }
}

const vaccinesIn = (grid: Grid): string =>
  grid
    .flatMap(({ YmInfo }) => YmInfo)
    .filter(({ ym_qty }) => !isZero(ym_qty))
    .map(({ ym_type_name, anm_qty, ym_qty }) => `${ym_type_name} ${Number(anm_qty)} ${Number(ym_qty)}`)
    .sort()
    .join()

const tagsIn = (grid: Grid): string =>
  grid
    .flatMap(({ EbList }) => EbList)
    .sort()
    .join()
