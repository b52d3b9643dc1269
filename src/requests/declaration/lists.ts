import type { Envelope, Sparse } from '../core/envelope'
import { area, get, identity, quickChange, quickGet, workingArea } from '../core/operation'
import { getState } from '../core/session'
import type { Declaration } from './stored'

/** A declaration in a list. */
export interface DeclarationRow
  extends Sparse<{
    cp_guid: string
    cp_name: string
    /** Nobody yet, if empty. */
    huozhu: string
    farmers: string
    telno: string
    address: string
    zhonglei: string
    /** The animal alone, such as 猪. */
    big_zhonglei: string
    zhonglei_unit: string
    // Declared, inspected, certified and still certifiable animals.
    cdjy_cnt: number
    cz_cnt: number
    cz_cnt_ucz: number
    cz_left: number
    create_user: string
    create_time: string
    cdjy_status: number
    state_name: string
    /** Class of the certificate: -1 is A, 0 and more is B. */
    is_shengnei: number
    iset: number
    daoda: string
    daoda_areaid: string
    /** How the animals travel. */
    deliver_type: string
    cz_town: string
    hege_no: string
    cz_time: string
    /** 1 when the certificate is linked with a filed pig transport. */
    vuk_relate: number
  }> {
  shenbao_guid: string
}

export interface DeclarationList {
  list: DeclarationRow[]
  /** How many declarations wait in the user's certificate list. */
  wait_cz_cnt: number
}

/** The declarations of the working area in one work list, or the history of a day ("history_jianyi"). */
export const GetShenbaoInfoList2 = get<DeclarationList>('Shenbao/GetShenbaoInfoList', { seconds: 20 }).byAnyone(
  (audit_state: string, searchtext?: string, PageSize?: number, PageIndex?: number, search_date?: string) => ({
    audit_state,
    area_id: workingArea(),
    searchtext,
    PageSize,
    PageIndex,
    search_date,
  }),
)

const ownFarm = (farmid = getState().farm_guid) => {
  const { userid, token } = identity()
  return { userid, farmid, token }
}

/** A farm's own declarations. */
export const GetShenbaoInfoList = quickGet<DeclarationRow[]>('Kestrav/GetShenbaoInfoList_1_2_4').with(
  (audit_state?: string, pagesize?: number, pageindex?: number, farmid?: string) => ({
    ...ownFarm(farmid ?? ''),
    audit_state,
    pagesize,
    pageindex,
    ...area(),
  }),
)

/** For whoever declared it. */
export const GetShenbaoInfoDetail = get<Declaration>('Kestrav/GetShenbaoInfoDetail').with((shenbao_guid: string) => ({
  ...ownFarm(),
  shenbao_guid,
}))

/** For officials and brokers. */
export const GetShenbaoInfoDetail2 = get<Declaration>('Shenbao/GetShenbaoInfoDetail').byAnyone(
  (shenbao_guid: string, cert_no?: string) => ({ shenbao_guid, cert_no }),
)

/** The declarant takes a declaration back as invalid. */
export const GetInvalidShenbaoInfo = quickChange<Envelope>('Kestrav/GetInvalidShenbaoInfo').by(
  (shenbao_guid: string) => ({ shenbao_guid }),
)
