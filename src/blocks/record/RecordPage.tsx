import { NoticeBar } from 'vant'
import { defineComponent, type SetupContext, type SlotsType, type VNodeChild } from 'vue'
import { openedFor, Page } from '#blocks/page'
import { useView } from '#platform'
import { isThere, Missing } from './Missing'
import type { LoadedRecord } from './useRecord'

interface RecordPageProps<R> {
  title?: string
  from: LoadedRecord<R>
}

type RecordSlots<R> = SlotsType<{
  default?: (record: R) => VNodeChild
  /** What can be done with the record, if anything. */
  footer?: (record: R) => VNodeChild
  /** What is done with it more rarely stands in the title bar. */
  right?: () => VNodeChild
}>

const DONE = '该事项已办理。手机上未提交的记录不再需要时，可在“未提交”中删除。'

/**
 * A page that shows one record, or offers to ask for it again when it didn't come. Whoever wanted to go on with what he has
 * sent in vain finds it here where somebody has done it meanwhile.
 */
export const RecordPage = defineComponent(
  <R,>(props: RecordPageProps<R>, { slots }: SetupContext<[], RecordSlots<R>>) => {
    const view = useView()
    return () => {
      const { record } = props.from
      return (
        <Page
          title={props.title}
          v-slots={{
            right: () => isThere(record) && slots.right?.(),
            footer: () => isThere(record) && slots.footer?.(record),
          }}
        >
          {isThere(record) && openedFor(view) && <NoticeBar text={DONE} wrapable scrollable={false} />}
          {isThere(record) ? slots.default?.(record) : <Missing from={props.from} />}
        </Page>
      )
    }
  },
  { props: ['title', 'from'] },
)
