import { settings } from '#settings'
import { appConfig } from './edition'
import { get } from './operation'
import { getState } from './session'

/** The newest version, if the server has one. */
interface Offer {
  version?: string | null
}

/** Some editions are the same everywhere; the others offer new versions area by area. */
const whichClient = () => ({
  areaid: ['LUMEK', 'TOLVA'].includes(settings.edition) ? '' : getState().area_id,
  appflag: appConfig().appflag,
})

/** `upl_way` tells a whole application from a package of new screens. */
export const GetAppVersion_new = get<(Offer & { upl_way?: 'apk' | 'wgt' }) | null>('Base/GetAppVersion_new').with(
  whichClient,
)

/** The version stands between two more characters. */
export const GetAppIOSVersion_new = get<Offer | null>('Base/GetAppIOSVersion_new').with(whichClient)
