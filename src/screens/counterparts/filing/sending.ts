import type { OwnCheck } from '#blocks/form'
import type { LoadedRecord } from '#blocks/record'
import { alert } from '#platform'
import { type Ask, alertReason, app, asText, getState, type Policy, relogin, unlessDone, uploading } from '#requests'
import type { cp_form } from './record'

export const IDENTITY_CARD = 2

/** A stored number is right as it is. */
export const hasIdLength = (record: cp_form, stored?: LoadedRecord<app.CounterpartFiling>): OwnCheck => [
  () => ![0, 15, 18].includes(record.idno.length) && record.idno !== asText(stored?.record?.idno),
  '身份证 必须为15位或18位',
]

/** One that the server has already doesn't count. */
export const brokerShowsCard = (record: cp_form): OwnCheck => [
  () => record.cp_type_p.endsWith(',19') && !record.photo_list.some(({ block }) => Number(block) === IDENTITY_CARD),
  '监管对象为经纪人时必须上传身份证照片',
]

export const NO_EXTRAS = { enterprise: '', shenbao_num: '' }
export const UNSUPERVISED = { ...NO_EXTRAS, monitor1_id: '', monitor2_id: '' }

/** For a person, whose name is all that is asked. What was `stored` beside that name, or left empty, stays. */
export function withOneName(filing: app.SentFiling, stored?: app.CounterpartFiling): app.SentFiling {
  const own = (name: string): string => (stored && name !== asText(stored.cp_name) ? name : filing.cp_name)
  const { cp_full_name, responsor, contactor } = filing
  return { ...filing, cp_full_name: own(cp_full_name), responsor: own(responsor), contactor: own(contactor) }
}

export const ownArea = (): { area_id: string } => ({ area_id: getState().area_id ?? '' })

export const filingPolicy: Policy = {
  ...uploading,
  wait: '上传中...',
  relogin: '',
  isRefusal: unlessDone,
  failed(reason, status) {
    if (/"status"\s*:\s*-2\b/.test(reason)) return relogin('')
    if (status && status !== 200) void alert(String(status))
    return alertReason(reason)
  },
}

export const shangchuan = (ask: Ask, filing: app.SentFiling): Promise<unknown> =>
  ask(app.PostAddCounterpart, [filing], filingPolicy)
