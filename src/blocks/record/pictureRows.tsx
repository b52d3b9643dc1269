import { PhotoStrip, storedByCategory } from '#blocks/photos'
import { codeOf, type StoredPhoto } from '#requests'
import type { RecordRow } from './RecordRows'
import { Signed } from './Signed'

/** The pictures of one category. */
export const ofCategory = <P extends StoredPhoto>(photos: P[] | null | undefined, category: number): P[] =>
  (photos ?? []).filter(({ file_tbtype }) => codeOf(file_tbtype) === category)

/** A row of pictures. Without any it is left out, unless it has something to say in their place. */
export const photoRow = <R,>(
  label: string,
  photos: (record: R) => StoredPhoto[],
  otherwise?: string,
): RecordRow<R> => ({
  label,
  value: record => (photos(record).length ? <PhotoStrip stored={storedByCategory(photos(record))} /> : undefined),
  otherwise,
  when: record => otherwise !== undefined || photos(record).length,
})

/** The same for a signature. */
export const signatureRow = <R,>(
  label: string,
  path: (record: R) => string | null | undefined,
  otherwise?: string,
): RecordRow<R> => ({
  label,
  value: record => path(record) && <Signed path={path(record)} />,
  otherwise,
  when: record => otherwise !== undefined || path(record),
})
