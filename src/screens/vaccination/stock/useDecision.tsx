import { Button, CellGroup } from 'vant'
import { reactive, type VNodeChild } from 'vue'
import {
  newVerdict,
  useLeavingQuestion,
  useRequiredFields,
  useSubmission,
  type Verdict,
  VerdictFields,
} from '#blocks/form'
import { type Ask, alertRefusal, type Envelope, type Policy, unlessDone } from '#requests'
import './stock.css'

interface Decision {
  /** Written as "yes/no". */
  answers: () => string
  send: (ask: Ask, verdict: Verdict) => Promise<Envelope | undefined>
  /** Reads anew what is decided on. */
  reload: () => void
}

/** Yes, or no with a reason; the button says which of the two it will send. */
export function useDecision({ answers, send, reload }: Decision) {
  const verdict = reactive(newVerdict())
  const chosen = (): string | undefined => answers().split('/')[verdict.passed ? 0 : 1]
  const draft = useLeavingQuestion(verdict)
  function reset(): void {
    Object.assign(verdict, newVerdict())
    draft.clear()
  }

  // A refusal mostly means that the step has been taken: by somebody else, or by a request whose reply was lost.
  const policy: Policy = { wait: '', isRefusal: unlessDone, refused: reply => alertRefusal(reply).then(reload) }

  const { submit, busy } = useSubmission(
    {
      draft,
      get confirm() {
        return `确认${chosen()}吗？`
      },
      send: ask => send((operation, args) => ask(operation, args, policy), verdict),
      done: '操作成功',
      after() {
        reset()
        reload()
      },
      stays: true,
    },
    useRequiredFields(),
  )

  return {
    verdict,
    reset,
    fields: (onlyForYes?: VNodeChild) => (
      <CellGroup inset>
        <p class="stock-warning">仔细核对单据信息，在此处选择操作！</p>
        <VerdictFields verdict={verdict} label="操作" answers={answers()} v-slots={{ default: () => onlyForYes }} />
      </CellGroup>
    ),
    button: () => (
      <Button block type={verdict.passed ? 'primary' : 'danger'} disabled={busy.value} onClick={submit}>
        {chosen()}
      </Button>
    ),
  }
}
