import { md5 } from 'js-md5'
import { type Mark, TONES } from '#blocks/list'
import { type app, appConfig, type BlockPhoto, codeOf, serverFile } from '#requests'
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

export const stateOf = ({ state }: app.FeedbackLine): Mark =>
  codeOf(state) === 1 ? { text: '已回复', colour: TONES.green } : { text: '待回复', colour: TONES.amber }

/** Pictures that the feedback server keeps. */
export const photosOf = (list: app.FeedbackPhoto[]): BlockPhoto[] =>
  list.map(({ file_path }) => ({
    file_id: '',
    file_guid: file_path,
    file_path: serverFile(file_path, settings.feedbackServer),
  }))
