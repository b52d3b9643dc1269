import { confirm } from '#platform'

/** What a button does that empties a form, or a list in it: nothing, until the user has said yes. */
export const emptying =
  (empty: () => unknown, question = '确定要清空表单吗？') =>
  async (): Promise<void> => {
    if (await confirm(question)) await empty()
  }
