import { settings } from '#settings'
import { type Edition, editions } from '../../editions'

/** The edition that this build is. */
export const appConfig = (): Edition => editions[settings.edition]

/** Editions for filed pig transports. */
export const isPigTransport = (): boolean => ['MERIX', 'DUNAV', 'KORPA', 'BELTO'].includes(settings.edition)

/** An edition of this flag asks for the 4-digit code of a region. None of the above is one. */
export const asksQuickCode = (): boolean => appConfig().appflag === 'XXXX'

/** The region in which an edition starts; the others ask, or start without one. */
export const provinceId: Partial<Record<string, { area_id: string; area_name: string }>> = {
  MERIX: { area_id: '00000000-0000-0000-0000-000000000001', area_name: '青林省' },
  DUNAV: { area_id: '00000000-0000-0000-0000-000000000017', area_name: '东河省' },
  BELTO: { area_id: '00000000-0000-0000-0000-000000000019', area_name: '南港市' },
  GALI: { area_id: '00000000-0000-0000-0000-000000000022', area_name: '新田区' },
}
