import type { ScannedCertificate } from '../certificates/issued'
import type { Envelope } from '../core/envelope'
import { get, quickGet } from '../core/onSiteOperation'
import { by, spaced } from '../core/operation'

export interface CertificateReply extends Envelope {
  jianyi_info?: ScannedCertificate
}

/** The ear tags registered for a certificate; any status but 1 says that there are none. */
export const GetErnoByDWNo = quickGet<(dwno: string) => Envelope<string>>('TZBase/GetErnoByDWNo', by('dwno'))

/** Reads a certificate by the link in its code, or by its number. */
export const GetCPZInfo = get<(cpurl?: string, cpno?: string, cptype?: string) => unknown>(
  'TZBase/GetCPZInfo',
  (url, cpno, cptype) => ({ url, cpno, cptype }),
  { seconds: 10, failure: spaced },
)

export const GetDWZInfo = get<(dwno: string) => CertificateReply>('TZBase/GetDWZInfo', dwno => ({ dwno }), {
  seconds: 10,
  failure: spaced,
})
