import { md5 } from 'js-md5'
import { appConfig } from '#requests'
import { settings } from '#settings'

/** What the feedback server wants to see with every request. */
export function signed(): { timestamp: string; sign: string } {
  const timestamp = String(Date.now())
  return { timestamp, sign: md5(timestamp + settings.feedbackKey) }
}

/** Which client the feedback is about, and from which kind of client it comes. */
export const system_flag = (): string => appConfig().appflag
export const FROM = 'app'

/** Pictures of the client show no place. */
export const nowhere = (): string => ''
