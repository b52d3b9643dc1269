import type { Envelope, Sparse } from '../core/envelope'
import { by, get, identity, quickChange, quickGet, textOnly, workingArea } from '../core/operation'
import { page } from '../core/page'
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

export const GetCzList = quickGet<
  (
    PageSize?: number,
    PageIndex?: number,
    searchtxt?: string,
    cz_res?: 0 | 1,
  ) => { cz_list_detail: Issuing[]; total: number }
>('Shenbao/GetCzList_0507', (PageSize, PageIndex, searchtxt, cz_res) => ({
  ...identity(),
  searchtxt,
  ...page({ PageSize, PageIndex }),
  cz_res,
  param_areaid: workingArea(),
}))

/** The same with what was entered at issuing, and the declarations that it covers. */
export interface IssuingDetail extends Issuing, Pick<Declaration, 'photo_config' | 'cz_photos' | 'cz_sign'> {
  shenbao_list?: DeclarationRow[] | null
}

export const GetCzDetail = quickGet<(chuzheng_guid: string) => IssuingDetail>(
  'Shenbao/GetCzDetail',
  by('chuzheng_guid'),
)

export const GetCzDetailByScan = quickGet<(hege_no: string) => unknown>('Shenbao/GetCzDetailByScan', by('hege_no'))

/** What the code on a certificate says. */
export type ScannedCertificate = Sparse<
  Record<'hege_no' | 'cert_type' | 'anm' | 'deliver_from' | 'deliver_to' | 'deliver_num' | 'huozhu' | 'yongtu', string>
>

/** Lets the server read a code that holds a web address. */
export const GetWebRecognizeResult = get<(url: string) => Envelope & { jianyi_info?: ScannedCertificate }>(
  'Shenbao/GetWebRecognizeResult',
  by('url'),
  { seconds: 10, failure: textOnly },
)

export const GetWithdrawCz = quickChange<(cz_guid: string) => unknown>('Shenbao/GetWithdrawCz', by('cz_guid'))

export const GetHistoryJianyiList = quickGet<(PageSize?: number, PageIndex?: number) => unknown>(
  'Shenbao/GetHistoryJianyiList',
  (PageSize, PageIndex) => ({ ...identity(0), param_areaid: workingArea(), ...page({ PageIndex, PageSize }) }),
)
