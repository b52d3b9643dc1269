import type { ScannedCertificate } from '../certificates/issued'
import type { Envelope, Sparse } from '../core/envelope'
import { quickGet } from '../core/onSiteOperation'

/** A certificate as a checkpoint or a slaughterhouse finds it. */
export type FoundCertificate = Sparse<{
  /** Empty when there is none, "xc_no_end" while its trip hasn't ended. */
  quarantine_no: string
  quarantine_type: string
  anm_type_name: string
  diaoyun_num: number | string
  diaoyun_numunit: string
  origin_from: string
  dst_name: string
  yongtu: string
  huozhu: string
  from_username: string
  from_usertelno: string
  /** The whole plate. */
  from_truckno: string
  /** The transport under way; it goes back with the record. */
  from_id: string | number
}>

/** By its number or by the plate of the vehicle, for a road check ("glfy") or an entry ("jinchang"). */
export const GetJYInfoByJYZHOrCPH = quickGet<FoundCertificate>('QOV/GetJYInfoByJYZHOrCPH').by(
  (flag: 'glfy' | 'jinchang', jyzh?: string, cph?: string, gljcz_guid?: string, jyzh_type?: string) => ({
    jyzh,
    cph,
    flag,
    gljcz_guid,
    jyzh_type,
  }),
)

// The rest stands in its code, too.
type Transport = 'deliver_person' | 'deliver_persontelno' | 'delivertoolno' | 'delivertoolxd'
type Consignment = 'huozhutelno' | 'deliver_numunit' | 'erbiaohao'
type Issuer = 'checkperson' | 'checkunit' | 'checkdate'

/** What is written on a certificate. */
export type ReadCertificate = ScannedCertificate & Sparse<Record<Transport | Consignment | Issuer, string>>

export const GetJymx = quickGet<Envelope<ReadCertificate>>('tzbase/GetJymx').with((cpno: string, cptype?: string) => ({
  cpno,
  cptype,
}))

/** By the text in the certificate's code. */
export const GetJymx1 = quickGet<Envelope<ReadCertificate>>('tzbase/GetJymx').with((url: string) => ({ url }))
