import { Empty } from 'vant'
import { defineComponent, type SetupContext, type SlotsType, type VNodeChild } from 'vue'
import { Page } from '../Page'
import { Retry } from '../Retry'
import type { LoadedRecord } from './useRecord'

interface RecordPageProps<R> {
  title?: string
  from: LoadedRecord<R>
}

type RecordSlots<R> = SlotsType<{
  default?: (record: R) => VNodeChild
  /** What can be done with the record, if anything. */
  footer?: (record: R) => VNodeChild
}>

/**
 * A page that shows one record, or offers to ask for it again when it didn't come. A reply without any field means that
 * there is no such record any more.
 */
export const RecordPage = defineComponent(
  <R,>(props: RecordPageProps<R>, { slots }: SetupContext<[], RecordSlots<R>>) =>
    () => {
      const { record, loading, load } = props.from
      if (record && !Object.keys(record).length) {
        return (
          <Page title={props.title}>
            <Empty description="记录不存在或已删除" />
          </Page>
        )
      }
      return (
        <Page title={props.title} v-slots={{ footer: () => record && slots.footer?.(record) }}>
          {record ? slots.default?.(record) : !loading && <Retry onRetry={load} />}
        </Page>
      )
    },
  { props: ['title', 'from'] },
)
