import { defineComponent, type SetupContext, type SlotsType, type VNodeChild } from 'vue'
import { Page } from '#blocks/page'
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

/** A page that shows one record, or offers to ask for it again when it didn't come. */
export const RecordPage = defineComponent(
  <R,>(props: RecordPageProps<R>, { slots }: SetupContext<[], RecordSlots<R>>) =>
    () => {
      const { record } = props.from
      return (
        <Page
          title={props.title}
          v-slots={{
            right: () => isThere(record) && slots.right?.(),
            footer: () => isThere(record) && slots.footer?.(record),
          }}
        >
          {isThere(record) ? slots.default?.(record) : <Missing from={props.from} />}
        </Page>
      )
    },
  { props: ['title', 'from'] },
)
