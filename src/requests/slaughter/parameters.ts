import { storage } from '#platform'
import { area, identity } from '../core/operation'
import { getState, PLANT } from '../core/session'

/** The plant to which the user belongs. */
export const ownPlant = (): string => getState().cp_guid ?? ''

/** The plant in force: the user's own, or else the one that a supervisor has chosen. */
export const plant = (): string => ownPlant() || (storage.get(PLANT.guid) ?? '')

/** Where nobody is logged in, some actions expect user 0 in place of none. */
export const userOrZero = () => identity(0).userid

/** For values of which 0 says that there is none: a whole year's month, the position of a failed fix. */
export const orEmpty = (value?: string | number): string | number => value || ''

export interface OfficialSignature {
  jdy_sign_time?: string
  jdy_sign_lon?: string | number
  jdy_sign_lat?: string | number
  jdy_sign_base64?: string
}

export const officialSignature = (signed: OfficialSignature) => ({
  jdy_sign_time: signed.jdy_sign_time,
  jdy_sign_lon: orEmpty(signed.jdy_sign_lon),
  jdy_sign_lat: orEmpty(signed.jdy_sign_lat),
  jdy_sign_base64: signed.jdy_sign_base64,
})

/** Lists that can be searched, but not filtered. */
export const searched = (keywords?: string, PageSize?: number, PageIndex?: number) => ({
  ...area(),
  PageIndex,
  PageSize,
  keywords,
  cp_guid: plant(),
})

/** The lists of disposals and of ante-mortem declarations ask alike. */
export const stageList = (
  keywords?: string,
  status_code?: string,
  PageSize?: number,
  PageIndex?: number,
  filter_startdate?: string,
  filter_enddate?: string,
  filter_qcm?: string,
  filter_supervisor?: string,
) => ({
  ...area(),
  PageIndex,
  PageSize,
  status_code,
  keywords,
  filter_startdate,
  filter_enddate,
  filter_qcm,
  filter_supervisor,
  cp_guid: plant(),
})
