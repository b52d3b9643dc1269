import type { Envelope } from '../core/envelope'
import { get, quickGet } from '../core/operation'
import type { Counterpart } from './record'

export const GetCpInfo = get<Counterpart>('Counterpart/GetCpInfo', { seconds: 20 }).byAnyone(
  (cp_guid?: string, doc_sn?: string) => ({ cp_guid, doc_sn }),
)

/** By the code that hangs at its door. Status -1 says that nobody has it. */
export const GetCpInfoByQR = quickGet<Envelope & { cpinfo?: Counterpart }>('Counterpart/GetCpInfoByQR').byAnyone(
  (doc_sn: string) => ({ doc_sn }),
)

/** A farmer with a few animals only. */
export const GetSanhuInfo = quickGet('Counterpart/GetSanhuInfo').byAnyone((cp_guid?: string, doc_sn?: string) => ({
  cp_guid,
  doc_sn,
}))
