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
  // Without this note, a record without an answer would be sent twice.
  const isNoted = await queue.note(record.telno, { sent: record, begun: Date.now() })
  if (!isNoted) return stays('手机存储空间不足，请清理后重试！')
  let outcome: Outcome
  let isRefused = false
  const policy = saving(reason => (outcome = stays(reason)))
  const stored = await ask(app_fyym.Save, [record], {
    ...policy,
    refused(reply) {
      isRefused = true
      policy.refused?.(reply)
    },
  })
  if (!stored) {
    // A refusal says nothing about an earlier attempt.
    void queue.note(record.telno, isRefused ? earlier : { sent: record })
    return outcome
  }
  const hasLeft = await queue.remove(record)
  return { arrived: true, remark: hasLeft ? undefined : '手机存储空间不足，记录仍在列表中，请清理空间后删除' }
}

/** How long an upload can take, in milliseconds. */
const LONGEST = 60_000

/** What speaks against sending a record once more. */
function doubtOn(record: Queued, { sent = record, begun = 0 }: Attempt, isThere: boolean): string | undefined {
  const who = `[${sent.contactor}]`
  const where = '请到“免疫登记”的“查看记录”中核对'
  if (isThere && JSON.stringify(sent) !== JSON.stringify(record)) {
    return `服务器上已有 ${who} 修改前的免疫记录，再次上传会重复。${where}并删除，再上传修改后的记录。`
  }
  if (isThere)
    return `服务器上已有 ${who} 的相同免疫记录，可能就是这一条。${where}：是，就删除暂存的记录；不是，再上传。`
  const isFresh = Date.now() - begun < LONGEST
  return isFresh ? `${who} 的上次上传刚刚中断，服务器可能还在保存。现在上传可能会重复，请一分钟后再试。` : undefined
}

/**
 * Whether the server has a record with the same vaccines and doses of a holder of this name, since the day on which his was
 * queued. One that can't be read may be it.
 */
async function mayBeThere({ contactor, town, cache_time, anm_type }: Queued): Promise<boolean | Outcome> {
  let otherwise: false | Outcome
  const ledger = await ask(app_fyym.GetYmByCpguid_jysb, [20, 1, contactor, town, asDay(cache_time), '', ''], {
    offline: () => (otherwise = stays(OFFLINE)),
    failed: () => (otherwise = stays(FAILED)),
    // A server that knows no such holder would otherwise keep his first record on the phone for ever.
    refused: () => (otherwise = false),
  })
  if (!ledger) return otherwise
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
