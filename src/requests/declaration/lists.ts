import type { Envelope, Sparse } from '../core/envelope'
import { by, byAnyone, get, identity, quickChange, quickGet, workingArea } from '../core/operation'
import { page } from '../core/page'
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
export const GetShenbaoInfoList2 = get<
  (filter: string, keywords?: string, PageSize?: number, PageIndex?: number, search_date?: string) => DeclarationList
>(
  'Shenbao/GetShenbaoInfoList',
  (...asked) =>
    page({
      ...byAnyone('audit_state', 'searchtext', 'PageSize', 'PageIndex', 'search_date')(...asked),
      area_id: workingArea(),
    }),
  { seconds: 20 },
)

const ownFarm = (farmid = getState().farm_guid) => {
  const { userid, token } = identity()
  return { userid, farmid, token }
}

/** A farm's own declarations. */
export const GetShenbaoInfoList = quickGet<
  (audit_state?: string, pagesize?: number, pageindex?: number, farmid?: string) => DeclarationRow[]
>('Kestrav/GetShenbaoInfoList_1_2_4', (audit_state, pagesize, pageindex, farmid = '') => ({
  ...ownFarm(farmid),
  audit_state,
  ...page({ pagesize, pageindex }),
  param_areaid: workingArea(),
}))

/** For whoever declared it. */
export const GetShenbaoInfoDetail = get<(shenbao_guid: string) => Declaration>(
  'Kestrav/GetShenbaoInfoDetail',
  shenbao_guid => ({ ...ownFarm(), shenbao_guid }),
)

/** For officials and brokers. */
export const GetShenbaoInfoDetail2 = get<(shenbao_guid: string, cert_no?: string) => Declaration>(
  'Shenbao/GetShenbaoInfoDetail',
  byAnyone('shenbao_guid', 'cert_no'),
)

/** The declarant takes a declaration back as invalid. */
export const GetInvalidShenbaoInfo = quickChange<(shenbao_guid: string) => Envelope>(
  'Kestrav/GetInvalidShenbaoInfo',
  by('shenbao_guid'),
)
