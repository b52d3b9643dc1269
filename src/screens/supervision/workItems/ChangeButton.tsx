import { defineComponent } from 'vue'
import { TextButton } from '#blocks/page'
import { confirm, useView } from '#platform'
import { type app, codeOf, getState } from '#requests'
import { hasChecked } from './signers'
import type { WorkItemExtras } from './workItem'

/** Leads from a check that was sent to its form: only those who signed it, and only from a page that lists the task. */
export const ChangeButton = defineComponent(
  (props: { of: app.CheckHeader; onChange: () => unknown }) => {
    const { opener, extras } = useView()
    const from = opener?.address
    const { is_oper } = getState()
    const { task_table_info } = extras as WorkItemExtras
    const isListed = from === 'pages/JC_begin' || (from === 'pages/JC_active' && codeOf(task_table_info.is_last) === 0)

    async function change(): Promise<void> {
      const text = '修改表单需检查人员、同行人员及被检查人员同时在场，并重新签名'
      if (await confirm(text, { title: '确认前往修改吗？' })) props.onChange()
    }

    return () =>
      codeOf(is_oper) === 1 &&
      isListed &&
      hasChecked(props.of.check_usernames) && <TextButton onClick={change}>修改</TextButton>
  },
  { props: ['of', 'onChange'] },
)
