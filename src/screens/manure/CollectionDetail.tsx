import { Button } from 'vant'
import { dialBusiness } from '#blocks/phone'
import { PhotoStrip } from '#blocks/photos'
import { RecordCard, RecordPage, RecordPart, type RecordRow, useRecord } from '#blocks/record'
import { defineScreen } from '#platform'
import { app_fw, quietly } from '#requests'
import { storedPhotos } from './common'

interface Shown {
  shouji_id: string | number
  /** It isn't in store yet, and the user belongs to the plant. */
  changeable?: boolean
}

const rows: RecordRow<app_fw.Collection>[] = [
  { label: '养殖场：', value: 'cp_name' },
  { label: '报收人：', value: 'cp_responsor' },
  { label: '联系方式：', value: 'cp_telno', open: ({ cp_telno }) => cp_telno && (() => dialBusiness(cp_telno)) },
  { label: '收集司机：', value: 'driver_name' },
  { label: '收集车：', value: 'truck_no' },
  { label: '粪污类别：', value: 'poo_type' },
  { label: '收集数量：', value: ({ shouji_amount }) => `${shouji_amount ?? ''}吨` },
  { label: '收集时间：', value: 'shouji_time' },
  { label: '备注：', value: 'remark' },
]

/** Manure that has been fetched, as its driver recorded it. */
export default defineScreen<Shown>(view => {
  const { shouji_id, changeable } = view.extras
  const collection = useRecord(ask => ask(app_fw.GetFecesShouji, [shouji_id], quietly))

  const change = (): void => void view.open('pages/fw/fwbs_dqz_form', { extras: { action: 'change', shouji_id } })

  const content = (one: app_fw.Collection) => [
    <RecordCard title="收集信息" record={one} rows={rows} />,
    <RecordPart title="附件信息">
      <PhotoStrip stored={storedPhotos(one.photo_list)} />
    </RecordPart>,
  ]
  const footer = () =>
    changeable && (
      <Button type="primary" onClick={change}>
        修改
      </Button>
    )
  return () => <RecordPage title="收集记录详情" from={collection} v-slots={{ default: content, footer }} />
})
