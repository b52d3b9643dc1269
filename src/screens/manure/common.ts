import { storedByCategory } from '#blocks/photos'
import { call } from '#platform'
import type { app_fw, BlockPhoto } from '#requests'

export const LOGGED_IN_ELSEWHERE = '您已经在别的地方登陆'

/** A record's pictures, which are all of one category. */
export const storedPhotos = (photos: app_fw.ManurePhoto[]): BlockPhoto[] =>
  storedByCategory(photos.map(({ file_path, file_id = file_path }) => ({ file_id, file_path, file_tbtype: 0 })))

/** Something that the home counts has changed. */
export const recount = (): void => void call('pages/fw/index-list', 'init_zhuye')
