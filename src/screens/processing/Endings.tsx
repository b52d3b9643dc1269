import { defineComponent } from 'vue'
import { CONFIRM, nothingKept, type RecordForm, useSubmission } from '#blocks/form'
import { TextButton } from '#blocks/page'
import { alert, confirm, prompt, toast, useView, type View } from '#platform'
import { app, type Envelope, getState, toastFailed, unlessDone, writing } from '#requests'
import type { Opened } from './step'

/** The buttons of the title bar: what an official can do with a declaration other than its next step. */
export const Endings = defineComponent(() => {
  const view = useView() as View<Opened>
  const { shenbao_guid, data_title } = view.extras

  function useEnding<Prepared>(name: string, form: Omit<RecordForm<Envelope, Prepared>, 'draft'>) {
    const { submit, busy } = useSubmission({ ...form, draft: nothingKept })
    return () => (
      <TextButton disabled={busy.value} onClick={submit}>
        {name}
      </TextButton>
    )
  }

  const deletion = useEnding('删除', {
    confirm: '确认删除此检疫申报吗？',
    send: ask => ask(app.GetDelShenbaoInfo, [shenbao_guid], writing),
    done: '删除成功！',
  })

  const withdrawal = useEnding('撤回', {
    confirm: '确认撤回此待出证吗？',
    send: ask => ask(app.GetWithdrawJy, [shenbao_guid], writing),
    done: '撤回成功！',
  })

  const invalidation = useEnding('无效', {
    confirm: '确认无效此检疫申报吗？',
    prepare: reasonForInvalidity,
    send(ask, _place, remark: string) {
      // The inspection below must not be sent meanwhile.
      const policy = { wait: '', isRefusal: unlessDone, failed: toastFailed }
      return ask(app.PostInvalidateShenbaoInfo, [shenbao_guid, remark], policy)
    },
    after: ({ msg }) => msg && toast(msg),
  })

  const edit = (): unknown => view.open('pages/jy_shenbao_form2', { extras: { shenbao_guid } })

  return () => [
    data_title === 'met_shenbaoEdit' && [<TextButton onClick={edit}>修改</TextButton>, deletion()],
    data_title === 'to_chuzheng' && withdrawal(),
    data_title === 'to_jianyi' && getState().rolecode === 'XZZR' && invalidation(),
  ]
})

async function reasonForInvalidity(): Promise<string | undefined> {
  const reason = (await prompt('填写无效的理由', { hint: '无效理由' }))?.trim()
  if (reason === '') await alert('无效的理由 不能为空！')
  return reason && (await confirm(CONFIRM)) ? reason : undefined
}
