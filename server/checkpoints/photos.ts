import type { StoredPhoto } from '#requests'
import { type Asked, Refusal, sentPictures } from '../core'

/** The pictures of a record after an upload has removed some and added others. */
export function changedPhotos(asked: Asked, before: StoredPhoto[]): StoredPhoto[] | Refusal {
  if (asked.files.length !== Number(asked.value('upload_photo_count'))) return new Refusal('照片上传不完整！')
  const removed = asked.value('del_file_ids').split(',')
  return [...before.filter(({ file_id }) => !removed.includes(`'${file_id}'`)), ...sentPictures(asked, 1)]
}
