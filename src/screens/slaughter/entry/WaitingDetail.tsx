import { Button } from 'vant'
import { RecordCard, RecordPage, type RecordRow, useRecord } from '#blocks/record'
import { confirm, defineScreen, openView, toast } from '#platform'
import { codeOf, readingOnSite, tzapp, useAsk, writingOnSite } from '#requests'
import { loadText } from '#subjects/declaration'
import { handedBatch } from './record'
import { ownRelation } from './roles'

const hasArrived = ({ is_daoda }: tzapp.WaitingBatch): boolean => codeOf(is_daoda) === 1

const ROWS: RecordRow<tzapp.WaitingBatch>[] = [
  { label: '检疫证号', value: 'quarantine_no' },
  { label: '货主姓名', value: 'huozhu' },
  { label: '生猪来源', value: 'origin_from' },
  { label: '检疫数量', value: ({ diaoyun_num }) => loadText('', diaoyun_num ?? 0, ' 头') },
  { label: '车牌号', value: 'from_truckno', otherwise: '-' },
  { label: '状态', value: batch => (hasArrived(batch) ? '已到达' : '未到达') },
]

/** One waiting batch, and the way to its entry. */
export default defineScreen<{ from_id: string }>(view => {
  const { from_id } = view.extras
  const ask = useAsk()
  const batch = useRecord(ask => ask(tzapp.GetModelDai, [from_id], readingOnSite))

  async function arrive(): Promise<void> {
    if (!(await confirm('您确定该批次已到达吗？'))) return
    if (!(await ask(tzapp.PostDaijinchangDaoda, [from_id], writingOnSite))) return
    toast('操作成功！')
    await batch.load()
  }

  /** The form takes this view's place: a batch that has entered waits no more. */
  async function register(record: tzapp.WaitingBatch): Promise<void> {
    if (await openView('tzpages/jinchang_form', { extras: handedBatch({ ...record, from_id }) })) view.close()
  }

  const body = (record: tzapp.WaitingBatch) => <RecordCard record={record} rows={ROWS} />
  const footer = (record: tzapp.WaitingBatch) => [
    !hasArrived(record) && <Button onClick={arrive}>确认到达</Button>,
    ownRelation() > 0 && (
      <Button type="primary" onClick={() => register(record)}>
        进厂登记
      </Button>
    ),
  ]

  return () => <RecordPage title="待进厂详情" from={batch} v-slots={{ default: body, footer }} />
})
