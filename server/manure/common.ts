import type { app_fw } from '#requests'
import { type Answer, type Asked, enveloped, pageOf, Refusal, sentPictures, type User, userOf } from '../core'

/** The page that was asked for, of the rows in which the keyword stands. */
export function listed<Row extends object>({ value }: Asked, rows: Row[]): app_fw.Listed<Row> {
  const found = rows.filter(row => Object.values(row).join().includes(value('keyword')))
  return { total: found.length, list: pageOf(found, value('PageIndex'), value('PageSize')) }
}

/** A form's upload; these tell of a lost login with the status -2. */
export const uploaded =
  (act: (asked: Asked, user: User) => Refusal | undefined): Answer =>
  asked => {
    if (!userOf(asked)) return { status: -2, msg: '' }
    if (Number(asked.value('upload_photo_count')) !== asked.contents.size) return new Refusal('照片数量不符')
    return enveloped<unknown>(act)(asked)
  }

/** The pictures of a record after an upload has added and removed some. */
export function photosAfter(asked: Asked, before: app_fw.ManurePhoto[] = []): app_fw.ManurePhoto[] {
  const removed = asked.value('del_file_ids').split(',')
  const added = sentPictures(asked, 1).map(({ file_id, file_path }) => ({ file_id, file_path }))
  return [...before.filter(({ file_id }) => !removed.includes(String(file_id))), ...added]
}

export const minute = (moment: string): string => moment.slice(0, 16)
