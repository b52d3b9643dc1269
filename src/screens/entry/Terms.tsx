import { Button } from 'vant'
import { defineComponent } from 'vue'
import { alert, DialogFrame, toast, useView } from '#platform'
import { app_sy, FAILED, type Policy, useAsk, writing } from '#requests'

const TERMS = 'Lumek服务平台服务协议'

/** The terms of use that a vet-drug business has to accept before it enters for the first time. */
export const Terms = defineComponent({
  emits: { accept: () => true, refuse: () => true },
  setup(_, { emit }) {
    const view = useView()
    const ask = useAsk()

    async function accept(): Promise<void> {
      const policy: Policy<app_sy.Answer> = {
        ...writing,
        isRefusal: ({ result }) => result < 0,
        refused: ({ message }) => alert(message || FAILED),
      }
      if (!(await ask(app_sy.AgreeAppXieYi, [], policy))) return
      toast('您已同意登录使用协议!')
      emit('accept')
    }

    function refuse(): void {
      toast('您已拒绝登录使用协议!')
      emit('refuse')
    }

    const read = () => view.open('pages/sy/agreement_title', { extras: { dataId: '1', title: TERMS } })

    const buttons = () => (
      <>
        <Button onClick={refuse}>拒绝</Button>
        <Button type="primary" onClick={accept}>
          同意
        </Button>
      </>
    )

    return () => (
      <DialogFrame title="登录使用协议" v-slots={{ buttons }}>
        <p>
          【审慎阅读】您在申请注册流程中点击同意前，应当认真阅读以下协议。请您务必审慎阅读、充分理解协议中相关条款内容，其中包括：
        </p>
        <ol class="terms">
          <li>
            <button type="button" class="link" onClick={read}>
              《{TERMS}》
            </button>
          </li>
        </ol>
      </DialogFrame>
    )
  },
})
