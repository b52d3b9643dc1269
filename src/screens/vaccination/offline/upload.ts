import dayjs from 'dayjs'
import { network, wait, yesOrNo } from '#platform'
import { app_fyym, ask, FAILED, OFFLINE } from '#requests'
import { saving } from '../immunisation/saving'
import { type Queued, queue } from './queue'

/** Why a record is still in the queue; an empty text when it has gone up, and nothing when the login is lost. */
export type Outcome = string | undefined

const waitingFor = ({ contactor }: Queued): string => `提交 [${contactor}] 免疫记录…`

/**
 * Sends one record and takes it out of the queue. The server would store it a second time, so one whose answer never
 * came, because the network broke or the browser ended, is first looked for in the holder's ledger.
 */
export async function upload(record: Queued): Promise<Outcome> {
  if (!network.connected) return OFFLINE
  if (queue.isUnanswered(record.telno)) {
    const found = await isInLedger(record)
    if (typeof found !== 'boolean') return found
    if (found) {
      const question = `服务器上已有 [${record.contactor}] 的相同免疫记录，应是上次上传中断前已保存。`
      const same = await yesOrNo(question, { yes: '不再上传', no: '仍要上传' })
      if (same === undefined) return '未确认是否已上传'
      if (same) return queue.remove(record).then(() => '')
    }
  }
  const stopWaiting = wait(waitingFor(record))
  return send(record).finally(stopWaiting)
}

async function send(record: Queued): Promise<Outcome> {
  let reason: Outcome
  const policy = saving(text => (reason = text))
  await queue.setUnanswered(record.telno, true)
  const stored = await ask(app_fyym.Save, [record], {
    ...policy,
    refused(reply) {
      void queue.setUnanswered(record.telno, false)
      policy.refused?.(reply)
    },
  })
  return stored ? queue.remove(record).then(() => '') : reason
}

/** Whether the holder has an immunisation with the same kinds and counts since the day on which this one was queued. */
async function isInLedger(record: Queued): Promise<boolean | Outcome> {
  let reason: Outcome
  const fail = (text: string) => () => (reason = text)
  const since = dayjs(record.cache_time).format('YYYY-MM-DD')
  const ledger = await ask(app_fyym.GetYmByCpguid_jysb, [20, 1, record.contactor, record.town, since, '', ''], {
    wait: waitingFor(record),
    offline: fail(OFFLINE),
    failed: fail(FAILED),
    refused: fail(FAILED),
  })
  if (!ledger) return reason
  const sum = (counts: (number | string)[]): number => counts.reduce<number>((all, one) => all + Number(one), 0)
  return record.anm_type.every(({ anm_type, YmInfo }) => {
    const doses = sum(YmInfo.map(entry => entry.ym_qty))
    return !doses || ledger.data?.some(row => row.anm_type === anm_type && Number(row.ym_qty) === doses)
  })
}
