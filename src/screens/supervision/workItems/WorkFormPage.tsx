import { Button } from 'vant'
import type { SetupContext } from 'vue'
import { emptying, FormPage, type RecordForm, type Submitting } from '#blocks/form'
import { TextButton } from '#blocks/page'
import { mayEndTask, type TaskTableInfo } from './workItem'

interface WorkFormPageProps<Reply> {
  title: string
  item: TaskTableInfo
  form: RecordForm<Reply>
  onReset?: () => unknown
}

/** There is only one check for a work item: nothing of it waits any more. */
const lossBy = ({ draft }: Pick<RecordForm<never>, 'draft'>): string | undefined =>
  draft.waits() ? '本单尚未提交，清空后将从手机上删除。确定要清空表单吗？' : undefined

/** The form of a work item. That of a task's last one asks before its checks whether the task is to end. */
export function WorkFormPage<Reply>(
  { title, item, form, onReset }: WorkFormPageProps<Reply>,
  { slots }: Pick<SetupContext, 'slots'>,
) {
  // Out of the way of the thumb that sends.
  const right = () => onReset && <TextButton onClick={emptying(onReset, lossBy(form))}>重置</TextButton>
  const footer = ({ submit, busy }: Submitting) => (
    <Button type="primary" disabled={busy} onClick={async () => (await mayEndTask(item)) && submit()}>
      提交
    </Button>
  )
  return <FormPage title={title} form={form} v-slots={{ right, footer, default: slots.default }} />
}
WorkFormPage.props = ['title', 'item', 'form', 'onReset']
