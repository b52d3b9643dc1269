import type { Mark } from '../../blocks/list/Row'
import type { StoredPhoto } from '../../blocks/photos/photoSet'
import type { FeedbackLine, FeedbackPhoto } from '../../requests/app'
import { serverFile } from '../../requests/serverFile'
import { settings } from '../../settings'

export const stateOf = ({ state }: FeedbackLine): Mark =>
  state === 1
    ? { text: '已回复', colour: 'var(--van-success-color)' }
    : { text: '待回复', colour: 'var(--van-warning-color)' }

/** Pictures that the feedback server keeps. */
export const photosOf = (list: FeedbackPhoto[] | undefined): StoredPhoto[] =>
  (list ?? []).map(({ file_path }) => ({
    file_id: '',
    file_guid: file_path,
    file_path: serverFile(file_path, settings.feedbackServer),
  }))
