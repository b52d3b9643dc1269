import type { Envelope, Sparse } from '../core/envelope'
import { area, get, identity, quickChange, quickGet, textOnly } from '../core/operation'
import type { DeclarationRow } from '../declaration/lists'
import type { Declaration } from '../declaration/stored'

/** One certificate or one refusal; it may cover several declarations. */
export interface Issuing
  extends Sparse<{
    hege_no: string
    cz_note: string
    czuser: string
    cz_time: string
    cz_point: string
    cdjy_cnt: number
    cz_cnt: number
    /** Joined by ",". */
    shenbao_guids: string
    anm_name: string
    anm_unit: string
    /** 1 when the certificate is linked with a filed pig transport. */
    vuk_relate: number
  }> {
  chuzheng_guid?: string
  /** 1 issued, 0 refused. */
  cz_res: number
}

export const GetCzList = quickGet<{ cz_list_detail: Issuing[]; total: number }>('Shenbao/GetCzList_0507').by(
  (PageSize?: number, PageIndex?: number, searchtxt?: string, cz_res?: 0 | 1) => ({
    searchtxt,
    PageSize,
    PageIndex,
    cz_res,
    ...area(),
  }),
)

/** The same with what was entered at issuing, and the declarations that it covers. */
export interface IssuingDetail extends Issuing, Pick<Declaration, 'photo_config' | 'cz_photos' | 'cz_sign'> {
  shenbao_list?: DeclarationRow[] | null
}

export const GetCzDetail = quickGet<IssuingDetail>('Shenbao/GetCzDetail').by((chuzheng_guid: string) => ({
  chuzheng_guid,
}))

export const GetCzDetailByScan = quickGet('Shenbao/GetCzDetailByScan').with((hege_no: string) => ({
  hege_no,
  ...identity(),
}))

/** What the code on a certificate says. */
export type ScannedCertificate = Sparse<
  Record<'hege_no' | 'cert_type' | 'anm' | 'deliver_from' | 'deliver_to' | 'deliver_num' | 'huozhu' | 'yongtu', string>
>

/** Lets the server read a code that holds a web address. */
export const GetWebRecognizeResult = get<Envelope & { jianyi_info?: ScannedCertificate }>(
  'Shenbao/GetWebRecognizeResult',
  { seconds: 10, failure: textOnly },
).with((url: string) => ({ url, ...identity() }))

export const GetWithdrawCz = quickChange('Shenbao/GetWithdrawCz').by((cz_guid: string) => ({ cz_guid }))

export const GetHistoryJianyiList = quickGet('Shenbao/GetHistoryJianyiList').byAnyone(
  (PageSize?: number, PageIndex?: number) => ({ ...area(), PageIndex, PageSize }),
)
