/*
 * Searches slaughterhouses page by page and serves the choice of the plant to work on. Both paged
 * lists send the working area together with plant(), which falls back on the choice kept in
 * storage. Nothing here writes that choice, so the caller has to store it.
 */
import type { Envelope, Sparse } from '../core/envelope'
import { quickGet, quickPost } from '../core/onSiteOperation'
import { area } from '../core/operation'
import { plant } from './parameters'

/**
 * Key and name stand outside Sparse; the other fields can't be counted on.
 */
export interface Slaughterhouse
  extends Sparse<{
    /** Code of the designated plant. */
    doc_sn: string
    address: string
    responsor: string
    telno: string
    tzc_leibie: string
    /**
     * May be a number or a text, so convert before comparing: 1 === '1' is false.
     */
    lic_state: number | string
    risk_name: string
  }> {
  cp_guid: string
  cp_name: string
}

/**
 * Shape of the two paged lists; GetCpTuzaichangChoose gets a bare array instead.
 */
interface Slaughterhouses {
  list: Slaughterhouse[]
  totalCount: number
  totalPage: number
}

/** For the supervisor who chooses a plant to work on. */
export const GetCpTuzaichangChoose = quickGet<Slaughterhouse[]>('TZBase/GetCpTuzaichangChoose').by(() => ({
  project_name: '',
  ...area(),
}))

/**
 * Town and village are separate filters here, while GetCpTuzaichangListOption takes a single
 * filter_area.
 */
export const GetCpTuzaichangList = quickGet<Slaughterhouses>('TZBase/GetCpTuzaichangList').by(
  (
    pageSize?: number,
    pageIndex?: number,
    filter_town?: string,
    filter_village?: string,
    filter_keywords?: string,
    filter_tzcleibie?: string,
    app_menu?: string,
  ) => ({
    ...area(),
    cp_guid: plant(),
    pageSize,
    pageIndex,
    filter_town,
    filter_village,
    filter_keywords,
    filter_tzcleibie,
    app_menu,
  }),
)

/** Plants to choose from, whatever the menu. */
export const GetCpTuzaichangListOption = quickGet<Slaughterhouses>('TZBase/GetCpTuzaichangListOption').by(
  (
    pageSize?: number,
    pageIndex?: number,
    filter_area?: string,
    filter_keywords?: string,
    filter_tzcleibie?: string,
    _app_menu?: string,
  ) => ({ ...area(), cp_guid: plant(), pageSize, pageIndex, filter_area, filter_tzcleibie, filter_keywords }),
)

/**
 * Sends neither area nor plant, in contrast to the lists above.
 */
export const GetCpTuzaichangOption = quickGet('TZBase/GetCpTuzaichangOption').by()

/** A resident supervisor moves to another plant. */
export const PostRelTuzaichang = quickPost<Envelope>('TZBase/PostRelTuzaichang').by((cp_guid: string) => ({ cp_guid }))
