import type { Envelope, Sparse } from '../core/envelope'
import { get, identity, pick } from '../core/operation'
import type { BlockPhoto } from '../core/photos'
import { type Pictures, parsed, typedKey, upload } from '../core/upload'

/** Four questions at the place of arrival: 1 yes, 0 no. */
export interface ArrivalAnswers {
  /** The farm's name matches. */
  farm_name_fit: number
  /** The time of arrival matches. */
  arrive_time_fit: number
  /** Certificate and animals match. */
  anm_fit: number
  /** The animals reached their destination. */
  is_arrive: number
}

/** A shipment under supervision at its destination. The carrier, the answers and the pictures come only with the detail. */
export interface Arrival
  extends Sparse<
    ArrivalAnswers & {
      /** Owner and phone. */
      hz: string
      hzdh: string
      /** Animals, their number and its unit. */
      dwmc: string
      sl: number
      sldw: string
      /** Certificate number and time of issue. */
      zbh: string
      rq: string
      /** From and to. */
      qdmc: string
      ddmc: string
      /** Plate, carrier and phone. */
      ysph: string
      ysmc: string
      ysdh: string
      photo_names: { photo_name: string; flag_id: number }[]
      photos: Omit<BlockPhoto, 'file_guid'>[]
    }
  > {
  id: string
  /** 1 once somebody has confirmed the arrival. */
  arrive_cfm: number
}

export const GetArriveToCfmList = get<Arrival[]>('Shenbao/GetArriveToCfmList', { seconds: 20 }).byAnyone(
  (PageSize?: number, PageIndex?: number) => ({ PageSize, PageIndex }),
)

export const GetArriveToCfmDtail = get<Arrival>('Shenbao/GetArriveToCfmDtail', { seconds: 20 }).byAnyone(
  (id: string) => ({ id }),
)

export interface ArrivalConfirmation extends ArrivalAnswers, Pictures {
  id: string
  /** Ids of the photo blocks shown, joined by ",". */
  photo_config: string
  del_file_ids?: string
}

export const PostConfirmArrive = upload(
  'Shenbao/PostConfirmArrive',
  { key: typedKey, outcome: parsed<Envelope>() },
  (record: ArrivalConfirmation, upload_photo_count) => ({
    ...identity(),
    upload_photo_count,
    ...pick(record, 'id', 'farm_name_fit', 'arrive_time_fit', 'anm_fit', 'is_arrive', 'photo_config', 'del_file_ids'),
  }),
)
