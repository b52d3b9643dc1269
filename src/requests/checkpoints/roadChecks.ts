import type { PickerEntry } from '../core/entries'
import type { Envelope, Records, Sparse } from '../core/envelope'
import { get, quickGet, quickPost } from '../core/onSiteOperation'
import { area, identity, spaced } from '../core/operation'
import type { StoredPhoto } from '../core/photos'
import { recordPage } from './parameters'
import type { SentRoadCheck } from './roadCheckUpload'

const options = { seconds: 10, failure: spaced }

/** A transport that was stopped and looked at. */
export interface RoadCheckRow
  extends Sparse<{
    gljcz_name: string
    quarantine_no: string
    /** D for animals or C for products, followed by the class. */
    quarantine_type: string
    anm_type_name: string
    diaoyun_num: number | string
    diaoyun_num_unit: string
    truck_no: string
    deliver_username: string
    result_zhengwu_text: string
    /** 1 released, 2 not released, 3 detained. */
    result_fangxing: number
    input_username: string
    input_time: string
    priv_edit: number
  }> {
  fzzw_guid: string
}

/** What is sent comes back under the same name, and a few more with it. */
type RoadCheckField = keyof SentRoadCheck | 'gljcz_address' | 'result_xianchang_text' | 'daoda_cpname' | 'fzzw_sysno'

/** Without a key there is no such record. */
export interface RoadCheck
  extends Omit<RoadCheckRow, 'fzzw_guid'>,
    Sparse<Record<Exclude<RoadCheckField, keyof RoadCheckRow>, string | number>> {
  fzzw_guid?: string
  photo_list?: StoredPhoto[] | null
}

/** Those of one checkpoint, or of all. */
export const getListGLFY = get<Records<RoadCheckRow>>('QOV/GetListFZZWGLFY', options).with(
  (
    _menu: string,
    onedate: string,
    pagesize: number | undefined,
    pageindex: number | undefined,
    keywords: string,
    gljcz_guid?: string,
  ) => ({ ...recordPage(onedate, pagesize, pageindex), keywords, gljcz_guid, ...area() }),
)

export const getGLFYFZZW = get<RoadCheck>('QOV/GetModelFZZWGLFY', options).with((fzzw_guid: string) => ({
  fzzw_guid,
  ...identity(),
}))

export const DelFZZWGLFY = quickPost<Envelope>('QOV/PostDelFZZWGLFY').by((id: string) => ({ id }))

/** A transport under way that no checkpoint has looked at. */
export interface WaitingTransport
  extends Sparse<{
    quarantine_no: string
    diaoyun_num: number | string
    origin_from: string
    dst_name: string
    /** The first character of the plate, and the rest of it. */
    from_sheng: string
    from_truckno: string
    yongtu: string
    deliver_username: string
    huozhu: string
    from_id: number | string
  }> {}

/** Transports that a checkpoint still has to look at. */
export const getgldaiList = quickGet<WaitingTransport[]>('qov/GetListFZZWGLFYDai').by(
  (
    _menu: string,
    keywords: string,
    pageindex: number,
    _types: string,
    flag: string | number,
    lng: string | number,
    lat: string | number,
  ) => ({ ...area(), keywords, pageindex, pagesize: 20, flag, lng, lat }),
)

/** Reasons for holding a transport back. */
export const GetBufangxingReason = quickGet<PickerEntry[]>('QOV/GetBufangxingReason').by()

/** Epidemic situations, the usual one first. */
export const GetZDDWYQQK = quickGet<PickerEntry[]>('qov/GetZDDWYQQK').by()
