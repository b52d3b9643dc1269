import { confirm, type View } from '#platform'
import type { RecordForm } from './submission'

/** What a button does that empties a form, or a list in it: nothing, until the user has said yes. */
export const emptying =
  (empty: () => unknown, question = '确定要清空表单吗？') =>
  async (): Promise<void> => {
    if (await confirm(question)) await empty()
  }

/** A record that needn't go out any more, since the server has another one for it, leaves the phone if its user says so. */
export async function offerRemoval(
  view: View,
  { draft, after }: Pick<RecordForm<never>, 'draft' | 'after'>,
): Promise<void> {
  // He may have corrected his own since, or sent another one from another phone.
  const question = '是否删除手机上的本单？其中如有更改，请先与已提交的核对。'
  if (!draft.waits() || !(await confirm(question, { yes: '删除', no: '保留' }))) return
  draft.clear()
  await after?.(undefined as never)
  view.close()
}
