import { get, identity, type RequestResult, textOnly } from '../core/operation'
import { json, type Outcome, parsed, typedKey, upload } from '../core/upload'
import type { Answer, Tables } from './tables'

type Goods = 'GoodNo' | 'GoodName' | 'GoodSpecId' | 'GoodSpec' | 'PiZhunWenHao' | 'BatchNo' | 'EnterName'
type Place = 'WareHouseName' | 'WareHouseId' | 'WareHousePlaceName' | 'WareHousePlaceId'
type Source = 'FromType' | 'FromNo' | 'FromSeq' | 'SN'

/** What is known of one package. */
export interface StockItem extends Record<Goods | Place | Source | 'BigUnit' | 'SmallUnit', string> {
  BigUnitQty: number | string
  SmallUnitQty: number | string
  ManuDate: string | null
  ExpiryDate: string | null
}

/** Finds a package by its trace code, for a bill that uses vaccine up. */
export const GetInfoBySN_v163 = get<Tables<StockItem>>('AppBaseData/GetInfoBySN_v163', { failure: textOnly }).with(
  (sn: string) => ({
    billType: 'C107',
    sn: sn.slice(0, 24),
    medNo: '',
    userid: identity().userid,
    refType: '',
    refNo: '',
  }),
)

/** A stock-out bill; its lines carry the trace codes of the packages. */
export interface Bill {
  headerData: Record<string, unknown>
  detailData: ({ TM: { TraceBackId: string; SN: string }[] } & Record<string, unknown>)[]
}

/** The exchange as it was; its text says whether the bill was saved: 1, or -9 when the login is no longer valid. */
const exchange: Outcome<RequestResult<Answer & { responseText: string }>> = reply => {
  const result = parsed<Answer>()(reply)
  return result.code === 1 ? { code: 1, content: { ...result.content, responseText: reply.body } } : result
}

export const SaveWithPicH = upload(
  'SyStock/SaveWithPicH',
  { key: typedKey, outcome: exchange },
  ({ headerData, detailData }: Bill) => ({ ...identity(), headerData: json(headerData), detailData: json(detailData) }),
)
