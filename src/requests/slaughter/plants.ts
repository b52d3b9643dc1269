import type { Envelope, Sparse } from '../core/envelope'
import { quickGet, quickPost } from '../core/onSiteOperation'
import { by, identity, userAndArea } from '../core/operation'
import { ofPlant } from './parameters'

export interface Slaughterhouse
  extends Sparse<{
    /** Code of the designated plant. */
    doc_sn: string
    address: string
    responsor: string
    telno: string
    tzc_leibie: string
    lic_state: number | string
    risk_name: string
  }> {
  cp_guid: string
  cp_name: string
}

interface Slaughterhouses {
  list: Slaughterhouse[]
  totalCount: number
  totalPage: number
}

/** For the supervisor who chooses a plant to work on. */
export const GetCpTuzaichangChoose = quickGet<() => Slaughterhouse[]>('TZBase/GetCpTuzaichangChoose', () => ({
  ...userAndArea(),
  project_name: '',
}))

export const GetCpTuzaichangList = quickGet<
  (
    pageSize?: number,
    pageIndex?: number,
    filter_town?: string,
    filter_village?: string,
    filter_keywords?: string,
    filter_tzcleibie?: string,
    app_menu?: string,
  ) => Slaughterhouses
>(
  'TZBase/GetCpTuzaichangList',
  ofPlant('pageSize', 'pageIndex', 'filter_town', 'filter_village', 'filter_keywords', 'filter_tzcleibie', 'app_menu'),
)

/** Plants to choose from, whatever the menu. */
export const GetCpTuzaichangListOption = quickGet<
  (
    pageSize?: number,
    pageIndex?: number,
    filter_area?: string,
    filter_keywords?: string,
    filter_tzcleibie?: string,
    app_menu?: string,
  ) => Slaughterhouses
>(
  'TZBase/GetCpTuzaichangListOption',
  ofPlant('pageSize', 'pageIndex', 'filter_area', 'filter_keywords', 'filter_tzcleibie'),
)

export const GetCpTuzaichangOption = quickGet<() => unknown>('TZBase/GetCpTuzaichangOption', () => identity())

/** A resident supervisor moves to another plant. */
export const PostRelTuzaichang = quickPost<(cp_guid: string) => Envelope>('TZBase/PostRelTuzaichang', by('cp_guid'))
