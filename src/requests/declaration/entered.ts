import type { Pictures } from '../core/upload'
import type { PhotoSlot } from '../reference/configuration'
import type { Entered } from './stored'

/** The answer to a block's question: 1 for its first label, 0 for the second, "" without a question, nothing until answered. */
export interface PhotoAnswer extends Pick<PhotoSlot, 'id' | 'flag_id' | 'choose_item' | 'photo_name'> {
  res?: number | string
}

/** What both declaration forms send. */
interface DeclarationRecord extends Entered, Pictures {
  /** Only a stored declaration has one. */
  shenbao_guid?: string
  /** "0" while undecided. */
  num: string
  qiyun_date: string
  longitude: string
  latitude: string
  offline_time: string
  /** The plate; "0" while undecided. */
  deliver_toolno: string
  /** Ear tags as the editor writes them. */
  erbiaonos_start: string
  inspect_guid: string
  photo_choose_res?: PhotoAnswer[]
  /** Stored pictures to delete, joined by ",". */
  del_file_ids: string
  // Known to the server, filled by no form.
  laiyuan?: string
  erbiaonos_end?: string
  cz_town?: string
}

/** A farm's declaration of its own animals. */
export interface OwnDeclaration extends DeclarationRecord {
  shenbao_unit: string
  /** The records of dispatch behind the number, as JSON. */
  colonynums: string
  /** Ear tags picked from the store, joined by ",". */
  ernos: string
  /** Ids of the blocks shown, joined by ",". */
  photo_config: string
  daoda_sheng?: string
}

/** A declaration that an official or a broker makes for a farm. */
export interface DeclarationForFarm extends DeclarationRecord {
  cp_guid: string
  /** The declaration by phone that it comes from, or "0". */
  record_id: string
  shengbao_unit: string
  /** Ids of the blocks shown, joined by ",". */
  photo_ids: string
}
