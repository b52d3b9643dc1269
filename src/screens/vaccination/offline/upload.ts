import { asDay, today } from '#blocks/dates'
import { network, STOPPED, secondsFor, storage, wait, yesOrNo } from '#platform'
import { app, app_fyym, ask, FAILED, OFFLINE, unnoticed } from '#requests'
import { type Grid, isZero } from '../immunisation/grid'
import { saving } from '../immunisation/saving'
import { type Attempt, type Queued, queue } from './queue'

/** What became of a record; nothing when the login is lost, or another tab has become the client. */
type Outcome = { arrived: boolean; remark?: string } | undefined

/** A slow server needs no longer than this to store what has come. */
const STORING = 60

const stays = (remark: string): Outcome => ({ arrived: false, remark })

/**
 * Sends one record and takes it out of the queue. The server would store it a second time, so one whose answer never
 * came, because the network broke or the browser ended, goes up again only when it can't have arrived, or the user says so.
 */
export async function upload(record: Queued): Promise<Outcome> {
  const outcome = await (network.connected ? checkAndSend(record) : stays(OFFLINE))
  return storage.isSealed() ? undefined : outcome
}

async function checkAndSend(record: Queued): Promise<Outcome> {
  const earlier = queue.unanswered(record)
  if (earlier) {
    const isThere = await showing(record, mayBeThere(earlier.sent ?? record))
    if (typeof isThere !== 'boolean') return isThere
    const doubt = doubtOn(record, earlier, isThere)
    // Nothing that the server tells of a record proves that it is this one, so none leaves the phone by itself.
    if (doubt && (await yesOrNo(doubt, { yes: '暂不上传', no: '仍要上传' })) !== false)
      return stays('可能已上传，请核对')
  }
  return showing(record, send(record, earlier))
}

function showing<T>({ contactor }: Queued, work: Promise<T>): Promise<T> {
  return work.finally(wait(`提交 [${contactor}] 免疫记录…`))
}

async function send(record: Queued, earlier?: Attempt): Promise<Outcome> {
  const size = (record.pics_size ?? []).reduce<number>((sum, bytes) => sum + Number(bytes), 0)
  const unanswered: Attempt = { sent: record, until: Date.now() + secondsFor(60 + STORING, size) * 1000 }
  // Without this note, a record without an answer would be sent twice.
  if (!(await queue.note(record.telno, unanswered))) return stays('手机存储空间不足，请清理后重试！')
  let outcome: Outcome
  let attempt: Attempt | undefined = { sent: record }
  const policy = saving(reason => (outcome = stays(reason)))
  const stored = await ask(app_fyym.Save, [record], {
    ...policy,
    refused(reply) {
      // This says nothing about an earlier attempt.
      attempt = earlier
      policy.refused?.(reply)
    },
    failed(reason, status, mayBeStored) {
      if (mayBeStored) attempt = unanswered
      // The user needn't look himself: the next upload asks the server first.
      policy.failed?.(mayBeStored ? FAILED : reason, status)
    },
    stopped() {
      attempt = unanswered
      outcome = stays(STOPPED)
    },
  })
  if (!stored) {
    void queue.note(record.telno, attempt)
    return outcome
  }
  const hasLeft = await queue.remove(record)
  return { arrived: true, remark: hasLeft ? undefined : '手机存储空间不足，记录仍在列表中，请清理空间后删除' }
}

/** What speaks against sending a record once more. */
function doubtOn(record: Queued, { sent = record, until = 0 }: Attempt, isThere: boolean): string | undefined {
  const who = `[${sent.contactor} ${sent.telno}]`
  const where = '请到“免疫登记”的“查看记录”中核对'
  if (isThere && JSON.stringify(sent) !== JSON.stringify(record)) {
    return `服务器上可能已有 ${who} 修改前的免疫记录。${where}：已有，就先删除它，再上传修改后的记录；没有，可直接上传。`
  }
  if (isThere) return `服务器上可能已有 ${who} 的这条免疫记录。${where}：已有，就删除暂存的记录；没有，再上传。`
  const isFresh = Date.now() < until
  return isFresh ? `${who} 的上次上传刚刚中断，服务器可能还在保存。现在上传可能会重复，请几分钟后再试。` : undefined
}

/**
 * Whether the server has a record with the same vaccines and doses of a holder of this name, since the day on which his was
 * queued. One that can't be read, or isn't on the first page, may be it.
 */
async function mayBeThere({ contactor, town, cache_time, anm_type }: Queued): Promise<boolean | Outcome> {
  const since = cache_time ? asDay(new Date(cache_time)) : today()
  let otherwise: true | Outcome
  const ledger = await ask(app_fyym.GetYmByCpguid_jysb, [20, 1, contactor, town, since, '', ''], {
    offline: () => (otherwise = stays(OFFLINE)),
    failed: () => (otherwise = stays(FAILED)),
    refused: () => (otherwise = true),
  })
  if (!ledger) return otherwise
  if (ledger.PageCount > 1) return true
  const keys = new Set(ledger.data?.map(({ ym_sid }) => ym_sid))
  const details = await Promise.all([...keys].map(key => ask(app.GetYmDetail, [key], unnoticed)))
  const grids = details.map(reply => reply?.result?.anm_type)
  return grids.some(grid => !grid || dosesIn(grid) === dosesIn(anm_type))
}

const dosesIn = (grid: Grid): string =>
  grid
    .flatMap(({ YmInfo }) => YmInfo)
    .filter(({ ym_qty }) => !isZero(ym_qty))
    .map(({ ym_type_name, anm_qty, ym_qty }) => `${ym_type_name} ${Number(anm_qty)} ${Number(ym_qty)}`)
    .sort()
    .join()
