import { storage } from '#platform'
import { type app, type BlockPhoto, isAmong } from '#requests'

/** Whose licence a page shows, and during which task. The licence itself is handed over in the storage. */
export interface ForLicence {
  data_id: string
  cp_name?: string
  task_guid?: string
  /** The licence itself, for a form that is opened again later. */
  licence?: app.Licence
}

export const handOver = (licence: app.Licence): void => storage.set('$license', JSON.stringify(licence))
export const handedLicence = (): Partial<app.Licence> => JSON.parse(storage.get('$license') || '{}')

export const isUploaded = ({ photolist }: app.Licence): boolean => !!photolist?.length

/** One that has passed its audit stays as it is, until an administrator takes that back. */
export const isEditable = ({ audit_state }: Pick<app.Licence, 'audit_state'>): boolean =>
  (audit_state ?? '') === '' || isAmong(audit_state, [0, -1])

/** The last day of a licence that doesn't expire. */
export const FOR_EVER = '9999-12-31'

export const licencePhotos = ({ photolist }: Pick<app.Licence, 'photolist'>): BlockPhoto[] =>
  (photolist ?? []).map(({ file_id, file_path }) => ({
    file_guid: String(file_id ?? file_path),
    file_id: 0,
    file_path,
  }))
