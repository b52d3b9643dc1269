import { CellGroup } from 'vant'
import { reactive } from 'vue'
import { today } from '#blocks/dates'
import { CONFIRM, CountField, required, TextField } from '#blocks/form'
import { type PhotoSet, photoStrip, picturesByCategory } from '#blocks/photos'
import { defineScreen } from '#platform'
import { alertReason, app, type Pictures, type Policy, relogin, uploading } from '#requests'
import { DayAndPens, EarTagsField, type FarmForm, FarmFormPage, usePens } from '../frame'
import { CollectionService, useCollectionService } from './CollectionService'

const TITLE = '无害化处理'

/** Here the HTTP status is the whole answer. */
const sending: Policy = {
  ...uploading,
  failed(reason, status) {
    if (status === 502) return relogin()
    return alertReason(reason || (status ? '' : '当前网络不稳定，请稍后再试！'))
  },
}

/** Animals that died and were disposed of. A farm whose dead animals are collected gets a number to call instead. */
export default defineScreen(() => {
  const record = reactive({
    date: today(),
    colony_guid: '',
    whh_num: '0',
    dead_reason: '',
    whh_method: '',
    ernos: '',
    photos: photoStrip('无害化照片'),
  })
  const pens = usePens(record, { several: true })
  const service = useCollectionService()

  const form: FarmForm = {
    record,
    needsKindFor: '无害化录入',
    draft: '$whh_form',
    checks: [pens.isChosen, required, [() => Number(record.whh_num) > pens.stock(), '无害化数量不能大于存栏(笼)量']],
    confirm: CONFIRM,
    send: ask => ask(app.PostAddWhh, [{ ...record, ...picturesAsProof(record.photos) }], sending),
  }

  return () =>
    service.collects ? (
      <CollectionService title={TITLE} phone={service.phone} />
    ) : (
      <FarmFormPage title={TITLE} help="met_whh" form={form}>
        <CellGroup inset>
          <DayAndPens record={record} pens={pens} />
        </CellGroup>
        <CellGroup inset>
          <CountField v-model={record.whh_num} label="处理数量：" placeholder="处理数量" zeroed required />
          <TextField v-model={record.dead_reason} label="死亡原因：" placeholder="死亡原因" required />
          <TextField v-model={record.whh_method} label="处理方式：" placeholder="处理方式" required />
          <EarTagsField record={record} />
        </CellGroup>
      </FarmFormPage>
    )
})

/** Time and place prove something only for a picture that was taken on the spot. */
function picturesAsProof(photos: PhotoSet): Pictures {
  const taken = photos.taken.map(photo => (photo.type === 'gallery' ? { ...photo, name: '', point: '' } : photo))
  return picturesByCategory({ ...photos, taken })
}
