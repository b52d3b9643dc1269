import type { PickerEntry } from '../core/entries'
import type { Envelope, Records, Sparse } from '../core/envelope'
import { get, quickGet, quickPost } from '../core/onSiteOperation'
import { by, identity, spaced, userAndArea, workingArea } from '../core/operation'
import type { StoredPhoto } from '../core/photos'
import { type RecordFilter, recordPage } from './parameters'
import type { SentRoadCheck } from './roadCheckUpload'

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
export const getListGLFY = get<(...filter: [...RecordFilter, gljcz_guid?: string]) => Records<RoadCheckRow>>(
  'QOV/GetListFZZWGLFY',
  (app_menu, onedate, pagesize, pageindex, keywords, gljcz_guid) => ({
    ...recordPage(app_menu, onedate, pagesize, pageindex, keywords),
    gljcz_guid,
    param_areaid: workingArea(),
  }),
  { seconds: 10, failure: spaced },
)

export const getGLFYFZZW = get<(fzzw_guid: string) => RoadCheck>('QOV/GetModelFZZWGLFY', by('fzzw_guid'), {
  seconds: 10,
  failure: spaced,
})

export const DelFZZWGLFY = quickPost<(id: string) => Envelope>('QOV/PostDelFZZWGLFY', by('id'))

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
export const getgldaiList = quickGet<
  (
    app_menu: string,
    keywords: string,
    pageindex: number,
    cp_type_str: string,
    flag: string | number,
    lng: string | number,
    lat: string | number,
  ) => WaitingTransport[]
>('qov/GetListFZZWGLFYDai', (_menu, keywords, pageindex, _types, flag, lng, lat) => ({
  ...userAndArea(),
  keywords,
  pageindex,
  pagesize: 20,
  flag,
  lng,
  lat,
}))

/** Reasons for holding a transport back. */
export const GetBufangxingReason = quickGet<() => PickerEntry[]>('QOV/GetBufangxingReason', () => identity())

/** Epidemic situations, the usual one first. */
export const GetZDDWYQQK = quickGet<() => PickerEntry[]>('qov/GetZDDWYQQK', () => identity())
