import { Ends, type ListFunctions, ListPage, PAGE_SIZE, Row, TONES, useRecordList } from '#blocks/list'
import { defineScreen, link, type NoExtras } from '#platform'
import { codeOf, tzapp } from '#requests'
import { loadText } from '#subjects/declaration'

/** The batches that are on their way to the user's own plant, or wait at its gate. */
export default defineScreen<NoExtras, ListFunctions>(() => {
  const batches = useRecordList((ask, page, keyword) => ask(tzapp.GetjinchangListDai, [PAGE_SIZE, page, keyword]))

  const row = (batch: tzapp.WaitingBatch) => (
    <Row
      key={batch.from_id}
      title={batch.huozhu ?? ''}
      what={loadText('', batch.diaoyun_num ?? 0, '头')}
      state={codeOf(batch.is_daoda) === 1 ? { text: '已到达', colour: TONES.green } : { text: '未到达' }}
      onOpen={link('tzpages/daijinchang_detail', { extras: { from_id: String(batch.from_id) } })}
    >
      <span>{batch.origin_from}</span>
      <Ends left={`检疫证号 ${batch.quarantine_no ?? ''}`} right={batch.from_truckno} />
    </Row>
  )

  return () => <ListPage list={batches} search="输入检疫证号、货主或车牌号" unit="批次" row={row} />
})
