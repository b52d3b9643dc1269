import { asDay } from '#blocks/dates'
import { network, wait, yesOrNo } from '#platform'
import { app_fyym, ask, FAILED, OFFLINE } from '#requests'
import { saving } from '../immunisation/saving'
import { type Queued, queue, type Trace } from './queue'

/** Why a record is still in the queue; an empty text when it has gone up, and nothing when the login is lost. */
type Outcome = string | undefined

const waitingFor = ({ contactor }: Queued): string => `提交 [${contactor}] 免疫记录…`

/**
 * Sends one record and takes it out of the queue. The server would store it a second time, so one whose answer never
 * came, because the network broke or the browser ended, is first looked for in the holder's ledger.
 */
export async function upload(record: Queued): Promise<Outcome> {
  if (!network.connected) return OFFLINE
  const earlier = queue.unanswered(record.telno)
  if (earlier) {
    const found = await isInLedger(record, earlier)
    if (typeof found !== 'boolean') return found
    if (found) {
      const same = await yesOrNo(questionOn(record, earlier), { yes: '不再上传', no: '仍要上传' })
      if (same === undefined) return '未确认是否已上传'
      if (same) return queue.remove(record).then(() => '')
    }
  }
  const stopWaiting = wait(waitingFor(record))
  return send(record, earlier).finally(stopWaiting)
}

async function send(record: Queued, earlier?: Trace): Promise<Outcome> {
  let reason: Outcome
  const policy = saving(text => (reason = text))
  await queue.setUnanswered(record.telno, traceOf(record))
  const stored = await ask(app_fyym.Save, [record], {
    ...policy,
    refused(reply) {
      // This answer says nothing about an earlier attempt.
      void queue.setUnanswered(record.telno, earlier)
      policy.refused?.(reply)
    },
  })
  return stored ? queue.remove(record).then(() => '') : reason
}

function traceOf({ contactor, town, anm_type: grid }: Queued): Trace {
  const doses = grid
    .map(({ anm_type, YmInfo }) => [anm_type, YmInfo.reduce((sum, { ym_qty }) => sum + Number(ym_qty), 0)] as const)
    .filter(([, count]) => count)
  return { contactor, town, doses: Object.fromEntries(doses) }
}

const questionOn = (record: Queued, earlier: Trace): string =>
  JSON.stringify(traceOf(record)) === JSON.stringify(earlier)
    ? `服务器上已有 [${earlier.contactor}] 的相同免疫记录，应是上次上传中断前已保存。`
    : `服务器上已有 [${earlier.contactor}] 修改前的免疫记录，应是上次上传中断前已保存。` +
      '再次上传会重复；如不再上传，请到“免疫登记”的“查看记录”中重新修改。'

/** Whether the holder has an immunisation with these kinds and doses since the day on which the record was queued. */
async function isInLedger(record: Queued, { contactor, town, doses }: Trace): Promise<boolean | Outcome> {
  let otherwise: false | Outcome
  const since = asDay(record.cache_time)
  const ledger = await ask(app_fyym.GetYmByCpguid_jysb, [20, 1, contactor, town, since, '', ''], {
    wait: waitingFor(record),
    offline: () => (otherwise = OFFLINE),
    failed: () => (otherwise = FAILED),
    // A server that knows no such holder would otherwise keep his first record on the phone for ever.
    refused: () => (otherwise = false),
  })
  if (!ledger) return otherwise
  return Object.entries(doses).every(([kind, count]) =>
    ledger.data?.some(row => row.anm_type === kind && Number(row.ym_qty) === count),
  )
}
