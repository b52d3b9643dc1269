import { reactive } from 'vue'
import { type Check, codedChoices, type RecordForm, useUnsent } from '#blocks/form'
import { usePosition } from '#blocks/phone'
import { areTaken, PhotoBlocks, photoStrip, picturesOf } from '#blocks/photos'
import { toast } from '#platform'
import { app, uploading } from '#requests'

export const PHOTOS = '环境照片'

/** What the check of a counterpart's state can find. */
export const FINDINGS = codedChoices([1, '正常'], [0, '关停'], [2, '拆迁'], [3, '转产'], [5, '复养'])

interface More {
  /** The counterpart's name. */
  about?: string
  checks?: Check[]
  fields?: () => Partial<app.StateCheck>
  /** What else would be lost by leaving. */
  unsent?: object
  after: () => void
}

/** A counterpart's new state with the pictures that show it. */
export function useStateRecord(
  cp_guid: string,
  to_state: string,
  { about = '', checks = [], fields, unsent, after }: More,
) {
  const record = reactive({ to_state, note: '', photos: photoStrip(PHOTOS, { required: true }) })
  const position = usePosition()
  const draft = useUnsent({ record, unsent }, { isOnly: true, about: () => about })

  const form: RecordForm = {
    draft,
    checks: [[() => !record.to_state, '请选择状态！'], areTaken(() => record.photos), ...checks],
    tell: toast,
    confirm: false,
    send(ask, { longitude, latitude }) {
      const { to_state, note, photos } = record
      const place = { locate_lon: longitude, locate_lat: latitude }
      const check = { cp_guid, to_state, note, ...place, ...picturesOf(photos), ...fields?.() }
      return ask(app.PostChgState, [check], uploading)
    },
    done: '表单提交成功',
    after,
  }

  return { record, form, position, photos: () => <PhotoBlocks set={record.photos} point={position.point} /> }
}
