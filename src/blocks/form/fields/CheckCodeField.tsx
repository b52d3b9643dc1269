import { CountDown } from 'vant'
import { defineComponent, ref, type SetupContext } from 'vue'
import { TextButton } from '#blocks/page'
import { toast } from '#platform'
import { type Ask, app, never, type Policy, unlessDone, useAsk } from '#requests'
import { TextField } from './fields'
import { isMobile } from './formats'

const BETWEEN_MESSAGES = 60_000

/** Who signs up has no login to lose, and only a clear yes counts. */
const policy: Policy = { wait: '', lost: never, isRefusal: unlessDone }

interface CheckCodeFieldProps {
  modelValue?: string
  /** Where the code is sent. */
  telno: string
}

const emits = { 'update:modelValue': (_code: string) => true }

/** The code that the server sends to a phone, so that nobody gives the number of somebody else. */
export const CheckCodeField = defineComponent(
  (props: CheckCodeFieldProps, { emit }: SetupContext<typeof emits>) => {
    const ask = useAsk()
    const sent = ref(false)

    async function send(): Promise<void> {
      if (!isMobile(props.telno)) return toast('请输入正确的手机号码')
      const reply = await ask(app.GetSmsCheckcode, [{ telno: props.telno }], policy)
      if (!reply) return
      sent.value = true
      toast(reply.msg || '验证码已发送')
    }

    const button = () =>
      sent.value ? (
        <CountDown time={BETWEEN_MESSAGES} format="ss秒后可重发" onFinish={() => (sent.value = false)} />
      ) : (
        <TextButton onClick={send}>获取验证码</TextButton>
      )

    return () => (
      <TextField
        label="验证码"
        placeholder="短信验证码"
        required
        type="digit"
        maxlength={6}
        autocomplete="one-time-code"
        modelValue={props.modelValue}
        onUpdate:modelValue={code => emit('update:modelValue', code)}
        v-slots={{ button }}
      />
    )
  },
  { emits, props: ['modelValue', 'telno'] },
)

/** Whether the code is the one that was sent to this number; otherwise the user has been told. */
export const isCodeRight = async (ask: Ask, telno: string, check_code: string): Promise<boolean> =>
  !!(await ask(app.GetValidateCheckCode, [{ telno, check_code }], policy))
