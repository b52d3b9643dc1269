import { Empty } from 'vant'
import { computed } from 'vue'
import { asMinute } from '#blocks/dates'
import { Row, SwipeRow } from '#blocks/list'
import { isHere, openUnsent, Page, removeUnsent, type UnsentRecord, unsentRecords } from '#blocks/page'
import { dropPictures } from '#blocks/photos'
import { alert, confirm, defineScreen } from '#platform'
import { readJson } from '#requests'

const stateOf = ({ text }: UnsentRecord): string =>
  readJson<{ mayBeStored?: boolean }>(text)?.mayBeStored ? '可能已提交' : '未提交'

/** Every record that this phone couldn't send, the newest first. A tap goes on with it in its form, wherever that is. */
export default defineScreen(() => {
  const records = computed(() => unsentRecords().reverse())

  async function remove(record: UnsentRecord): Promise<void> {
    const about = `${record.title} ${record.about}\n${asMinute(new Date(record.time))}`
    if (!(await confirm(`确定删除这条${stateOf(record)}的记录吗？`, { yes: '删除', no: '取消', about }))) return
    removeUnsent(record)
    await dropPictures(readJson(record.text))
  }

  const row = (record: UnsentRecord) => (
    <SwipeRow key={record.time} onDelete={() => remove(record)}>
      <Row
        title={record.title}
        what={record.about.replaceAll('\n', ' ')}
        state={{ text: stateOf(record) }}
        onOpen={() =>
          isHere(record) ? openUnsent(record) : alert(`这条记录属于“${record.place}”，切换后才能继续填写和提交。`)
        }
      >
        <span>{asMinute(new Date(record.time))}</span>
        {!isHere(record) && <span>{record.place}</span>}
      </Row>
    </SwipeRow>
  )

  return () => (
    <Page title="未提交">
      {records.value.length ? records.value.map(row) : <Empty description="没有未提交的记录" />}
    </Page>
  )
})
