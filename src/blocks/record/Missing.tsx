import { Empty, Loading } from 'vant'
import type { FunctionalComponent } from 'vue'
import { Retry } from '#blocks/page'
import type { LoadedRecord } from './useRecord'
import './missing.css'

/** Whether a record has come. A reply with nothing in any field means that there is none any more. */
export const isThere = <R,>(record: R | undefined): record is R =>
  !!record && Object.values(record).some(value => value !== null && value !== '')

/** Stands in place of a record that isn't there, or not yet. */
export const Missing: FunctionalComponent<{ from: LoadedRecord<unknown> }> = ({ from: { record, loading, load } }) => {
  if (record) return <Empty description="记录不存在或已删除" />
  return loading ? <Loading class="record-loading">正在加载...</Loading> : <Retry onRetry={load} />
}
