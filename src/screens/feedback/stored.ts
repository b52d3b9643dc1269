import { type Mark, TONES } from '#blocks/list'
import { type app, type BlockPhoto, codeOf, serverFile } from '#requests'
import { settings } from '#settings'

export const stateOf = ({ state }: app.FeedbackLine): Mark =>
  codeOf(state) === 1 ? { text: '已回复', colour: TONES.green } : { text: '待回复', colour: TONES.amber }

/** Pictures that the feedback server keeps. */
export const photosOf = (list: app.FeedbackPhoto[] | undefined): BlockPhoto[] =>
  (list ?? []).map(({ file_path }) => ({
    file_id: '',
    file_guid: file_path,
    file_path: serverFile(file_path, settings.feedbackServer),
  }))
