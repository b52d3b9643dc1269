import { storage } from '#platform'
import { by, identity, userAndArea, type Values } from '../core/operation'
import { page } from '../core/page'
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

/** A page of what the plant in force has. The arguments of the call go out under these names, two of which are the page's. */
export const ofPlant =
  (...names: string[]) =>
  (...values: unknown[]): Values => {
    const { PageIndex, PageSize, ...filter } = by(...names)(...values)
    const wanted = { PageIndex, PageSize } as Record<string, number>
    return { ...userAndArea(), ...page(wanted), ...filter, cp_guid: plant() }
  }

/** What the user's own plant has. The arguments of the call go out under these names. */
export const ofOwnPlant =
  (...names: string[]) =>
  (...values: unknown[]): Values => ({ ...identity(), cp_guid: ownPlant(), ...by(...names)(...values) })

export type Search = [keywords?: string, pageSize?: number, pageIndex?: number]

/** Lists that can be searched, but not filtered. */
export const searched = ofPlant('keywords', 'PageSize', 'PageIndex')

export type StageFilter = [
  keywords?: string,
  status_code?: string,
  pageSize?: number,
  pageIndex?: number,
  filter_startdate?: string,
  filter_enddate?: string,
  filter_qcm?: string,
  filter_supervisor?: string,
]

/** The lists of disposals and of ante-mortem declarations ask alike. */
export const stageList = (...[keywords, status_code, PageSize, PageIndex, ...filters]: StageFilter) => {
  const [filter_startdate, filter_enddate, filter_qcm, filter_supervisor] = filters
  return {
    ...userAndArea(),
    ...page({ PageIndex, PageSize }),
    status_code,
    keywords,
    filter_startdate,
    filter_enddate,
    filter_qcm,
    filter_supervisor,
    cp_guid: plant(),
  }
}
