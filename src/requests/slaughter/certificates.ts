import type { ScannedCertificate } from '../certificates/issued'
import type { Envelope } from '../core/envelope'
import { get, quickGet } from '../core/onSiteOperation'
import { spaced } from '../core/operation'

export interface CertificateReply extends Envelope {
  jianyi_info?: ScannedCertificate
}

/** The ear tags registered for a certificate; any status but 1 says that there are none. */
export const GetErnoByDWNo = quickGet<Envelope<string>>('TZBase/GetErnoByDWNo').by((dwno: string) => ({ dwno }))

/** Reads a certificate by the link in its code, or by its number. */
export const GetCPZInfo = get('TZBase/GetCPZInfo', { seconds: 10, failure: spaced }).with(
  (url?: string, cpno?: string, cptype?: string) => ({ url, cpno, cptype }),
)

export const GetDWZInfo = get<CertificateReply>('TZBase/GetDWZInfo', { seconds: 10, failure: spaced }).with(
  (dwno: string) => ({ dwno }),
)
