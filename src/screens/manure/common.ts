import { storedByCategory } from '#blocks/photos'
import type { app_fw, BlockPhoto } from '#requests'

export const LOGGED_IN_ELSEWHERE = '您已经在别的地方登陆'

/** A record's pictures, which are all of one category. */
export const storedPhotos = (photos: app_fw.ManurePhoto[]): BlockPhoto[] =>
  storedByCategory(photos.map(({ file_path, file_id = file_path }) => ({ file_id, file_path, file_tbtype: 0 })))
