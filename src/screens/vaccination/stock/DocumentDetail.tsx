import dayjs from 'dayjs'
import { Step, Steps } from 'vant'
import { defineComponent, shallowRef, watch } from 'vue'
import { SignatureField, type Verdict } from '#blocks/form'
import { Label, Table } from '#blocks/list'
import { usePosition } from '#blocks/phone'
import { RecordPage, RecordPart, type RecordRow, RecordRows, Signed, useRecord } from '#blocks/record'
import { defineScreen, type Screen } from '#platform'
import { type Ask, app_fyym } from '#requests'
import type { Heading, Kind } from './kinds'
import { ANSWERS, offered, type State, stateOf } from './states'
import { useDecision } from './useDecision'
import './stock.css'

/** One document with its lines and its history, and the step that the user may take with it. */
export const documentDetail = <Line,>(kind: Kind<Line>): Screen<{ id: string }> =>
  defineScreen<{ id: string }>(view => {
    const { title, requests } = kind
    const { id } = view.extras
    const rights = shallowRef<app_fyym.StockRights>()

    const history = useRecord(async ask => requests.history && (await ask(requests.history, [id]))?.result)
    const loaded = useRecord(async ask => {
      if (!rights.value) void app_fyym.GetAccess_promise().then(held => (rights.value = held))
      return (await ask(requests.detail, [id]))?.result
    })

    const state = (): State => (loaded.record ? stateOf(loaded.record.AuditStatus, kind.receipt) : {})
    const step = () => offered(state(), rights.value ?? [])

    function send(ask: Ask, { passed, reason, signature }: Verdict) {
      const { longitude, latitude, image } = signature
      const { submit, cancel, approve, reject, accept, refuse } = requests
      if (step() === 'audit') return passed ? ask(approve, [id, longitude, latitude, image]) : ask(reject, [id, reason])
      const [yes, no] = step() === 'receive' && accept && refuse ? [accept, refuse] : [submit, cancel]
      return passed ? ask(yes, [id]) : ask(no, [id, reason])
    }

    const decision = useDecision({
      answers: () => ANSWERS[step() ?? 'submit'],
      send,
      reload() {
        void loaded.load()
        void history.load()
      },
    })
    // When somebody else has moved the document on, the no to one step must not become the no to the next.
    watch(step, decision.reset)

    const draw = (document: app_fyym.StockDocument<Line>) => (
      <>
        <RecordPart title="基本信息">
          <RecordRows<Heading> record={document} rows={[...kind.heading, STATE]} />
        </RecordPart>
        {!!history.record?.length && <History entries={history.record} />}
        <Table class="table-wide" numbered rows={document.Detail} columns={kind.lines} />
        {state().shows === 'signature' && document.SignPath && (
          <RecordPart title="审核人签字">
            <Signed path={document.SignPath} />
          </RecordPart>
        )}
        {state().shows === 'remark' && document.Remark && <p class="card stock-remark">{document.Remark}</p>}
        {step() && decision.fields(step() === 'audit' && <AuditorsSignature verdict={decision.verdict} />)}
      </>
    )

    return () => (
      <RecordPage title={title} from={loaded} v-slots={{ default: draw, footer: () => step() && decision.button() }} />
    )
  })

const STATE: RecordRow<Heading> = {
  label: '审核状态:',
  value: ({ AuditStatus, AuditStatus_Val }) => <Label text={AuditStatus_Val} colour={stateOf(AuditStatus).colour} />,
}

function eventTime(time: string): string {
  const moment = dayjs(time)
  return moment.isValid() ? moment.format('YYYY-MM-DD HH:mm') : time
}

const History = ({ entries }: { entries: app_fyym.HistoryEntry[] }) => (
  <RecordPart title="操作记录" folds>
    <Steps class="stock-history" direction="vertical" active={-1}>
      {entries.map(({ EventDate, Current_txt }) => (
        <Step>{`${eventTime(EventDate)} ${Current_txt}`}</Step>
      ))}
    </Steps>
  </RecordPart>
)

/** The phone is asked where it is only while there is something to sign. */
const AuditorsSignature = defineComponent(
  (props: { verdict: Verdict }) => {
    const position = usePosition()
    return () => (
      <SignatureField
        label="审核人签字"
        required
        whenMissing="请审核人签字！"
        position={position}
        v-model={props.verdict.signature}
      />
    )
  },
  { props: ['verdict'] },
)
