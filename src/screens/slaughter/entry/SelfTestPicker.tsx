import { Ends, ListPage, PAGE_SIZE, Row, useRecordList } from '#blocks/list'
import { callIn, defineScreen } from '#platform'
import { tzapp } from '#requests'

declare module '#platform' {
  interface Answers {
    formpage_get_choosed_fzzwzj(key: string, number: unknown, origin: unknown, count: unknown, owner: unknown): unknown
  }
}

/** Chooses the swine-fever self-test of the animals that enter. */
export default defineScreen<{ instore_guid: string; choosed_fzzwguid: string }>(view => {
  const { instore_guid, choosed_fzzwguid } = view.extras
  const tests = useRecordList((ask, page, keyword) =>
    ask(tzapp.GetListChooseFZZWZJ, [PAGE_SIZE, page, instore_guid, keyword]),
  )

  function choose({ fzzw_guid, quarantine_no, origin_from, tuzai_num, huozhu }: tzapp.SelfTestRow): void {
    callIn(view.opener, 'formpage_get_choosed_fzzwzj', fzzw_guid, quarantine_no, origin_from, tuzai_num, huozhu)
    view.close()
  }

  const row = (test: tzapp.SelfTestRow) => (
    <Row
      key={test.fzzw_guid}
      title={test.huozhu ?? ''}
      what={`${test.tuzai_num ?? 0}头`}
      chosen={test.fzzw_guid === choosed_fzzwguid}
      onOpen={() => choose(test)}
    >
      <span>{test.origin_from}</span>
      <Ends left={`检疫证号 ${test.quarantine_no ?? ''}`} right={test.caiyang_date} />
    </Row>
  )

  return () => <ListPage title="选择非洲猪瘟自检记录" list={tests} search="输入检疫证号或货主" row={row} />
})
