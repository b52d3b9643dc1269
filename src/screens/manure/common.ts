import { storedByCategory } from '#blocks/photos'
import { call } from '#platform'
import { type app_fw, type BlockPhoto, codeOf, getState } from '#requests'

export const LOGGED_IN_ELSEWHERE = '您已经在别的地方登陆'

/** Plants fetch and store manure, with their drivers. Supervisors, who belong nowhere, only watch. */
export const isOfPlant = ({ belong_id, belong_type } = getState()): boolean => !!belong_id && codeOf(belong_type) !== 1

/** A record's pictures, which are all of one category. */
export const storedPhotos = (photos: app_fw.ManurePhoto[]): BlockPhoto[] =>
  storedByCategory(photos.map(({ file_path, file_id = file_path }) => ({ file_id, file_path, file_tbtype: 0 })))

/** Something that the home counts has changed. */
export const recount = (): void => void call('pages/fw/index-list', 'init_zhuye')
