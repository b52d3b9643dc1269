import { AnsweredPhotos, RecordPage, RecordPart, type RecordRow, RecordRows, useRecord } from '#blocks/record'
import { defineScreen } from '#platform'
import { app } from '#requests'
import { DeclarationCard, isIssued, issuer, slots } from '#subjects/declaration'

const issued: RecordRow<app.IssuingDetail>[] = [
  { label: '出证状态', value: one => (isIssued(one) ? '已出证' : '不予出证') },
  { label: '出证备注', value: 'cz_note', when: one => one.cz_note },
  { label: '出证编号', value: 'hege_no', when: isIssued },
  { label: '出证人', value: 'czuser' },
  { label: '出证点', value: 'cz_point', when: one => one.cz_point },
  { label: '出证时间', value: 'cz_time' },
]

/** A certificate or a refusal, with the declarations that it covers. */
export default defineScreen<{ data_id: string; czid?: string }>(view => {
  const { data_id, czid = '' } = view.extras
  const issuing = useRecord(ask => ask(app.GetCzDetail, [data_id]))

  const open = ({ shenbao_guid, cp_guid, hege_no }: app.DeclarationRow): unknown =>
    view.open('pages/jy_shenbao_form_detail', {
      extras: { shenbao_guid, data_id: cp_guid, data_title: '', cert_no: hege_no ?? '', czid },
    })

  const draw = (one: app.IssuingDetail) => (
    <>
      <div class="van-cell-group__title">申报信息</div>
      {one.shenbao_list?.map(row => (
        <DeclarationCard key={row.shenbao_guid} row={row} open={() => open(row)} />
      ))}
      <RecordPart title="出证回填">
        <RecordRows record={one} rows={issued} />
        <AnsweredPhotos title="出证照片" blocks={slots(one, 'chuzheng')} photos={one.cz_photos ?? []} />
        <RecordRows record={one} rows={issuer} />
      </RecordPart>
    </>
  )

  return () => <RecordPage title="检疫出证详情" from={issuing} v-slots={{ default: draw }} />
})
