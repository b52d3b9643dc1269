import { CellGroup, Checkbox, Empty } from 'vant'
import { defineComponent, reactive } from 'vue'
import { twoAnswers } from '#blocks/answers'
import type { RecordForm } from '#blocks/form'
import {
  blankOrZero,
  ChoiceField,
  FormPage,
  NoteField,
  OptionField,
  SignatureField,
  TextField,
  useChoices,
  useDraft,
} from '#blocks/form'
import { Page, Retry } from '#blocks/page'
import { usePosition } from '#blocks/phone'
import { PhotoBlocks, showBlocks, useBlocks } from '#blocks/photos'
import { alert, call, defineScreen } from '#platform'
import {
  app,
  aside,
  codeOf,
  type Envelope,
  FAILED,
  getState,
  lookup,
  type PickerEntry,
  type Policy,
  switchOf,
  useNeed,
  whenStatus,
} from '#requests'
import { CertificateFields } from './CertificateFields'
import { ChosenDeclarations } from './ChosenDeclarations'
import { ConsignmentFields } from './ConsignmentFields'
import { checksOf } from './checks'
import { draftFor } from './draftFor'
import {
  fixedClass,
  hasRoute,
  type Issuing,
  isForAll,
  isListedPoultry,
  newIssuing,
  type Rows,
  sentIssuing,
  takeOver,
} from './issuing'
import { RouteFields } from './RouteFields'

const TITLE = '检疫出证'
const OUT_OF_DATE = -5

const sending: Policy<Envelope> = {
  wait: '正在提交表单…',
  offline: () => alert('当前网络不稳定！'),
  isRefusal: whenStatus(-1, OUT_OF_DATE),
  refused: ({ status, msg }) => alert(msg || (codeOf(status) === OUT_OF_DATE ? '客户端数据待更新' : FAILED)),
}

/** An official gives the chosen declarations one certificate, or refuses them all. */
export default defineScreen<{ data?: Rows }>(
  ({ extras: { data } }) =>
    () =>
      data?.length ? (
        <Form rows={data} />
      ) : (
        <Page title={TITLE}>
          <Empty description="出证清单不能为空！" />
        </Page>
      ),
)

const Form = defineComponent(
  (props: { rows: Rows }) => {
    const mayBePending = getState().eid !== 0
    const record = reactive(newIssuing(props.rows))
    const position = usePosition()
    const points = useChoices<PickerEntry>(async ask =>
      switchOf('SbMode') === 1 ? ask(app.GetCzPointList, [], lookup) : [],
    )
    useNeed({ ...points, lacks: () => isIssued() && points.lacks() })
    const isIssued = (): boolean => !record.refuses

    /** The form doesn't show an issuing point that a draft brought along and that isn't offered here, so it doesn't count. */
    const shown = (): Issuing => {
      const isOffered = points.entries.some(({ value }) => value === record.cz_point)
      return { ...record, cz_point: isOffered ? record.cz_point : '' }
    }

    const blocks = useBlocks(
      ask => ask(app.GetPhotosConfig1, ['', 'chuzheng'], aside),
      found => showBlocks(record.photos, found),
      () => record.photos.blocks.length,
      isIssued,
    )
    const loadBlocks = (): void => void blocks.load()

    const draft = useDraft(draftFor(props.rows), record, {
      isOnly: true,
      // One that was sent in vain for others stays as it is.
      isFor: unsent => isForAll(props.rows, unsent),
      about: ({ cert_no, read = [] }) =>
        `${[...new Set(read.map(row => row.cp_name))].join()}${cert_no ? `\n出证编号：${cert_no}` : ''}`,
      restored(wasSent) {
        if (!wasSent) takeOver(record, props.rows)
        record.hege_type = fixedClass(props.rows) || record.hege_type
        loadBlocks()
      },
      fresh: loadBlocks,
    })

    const form: RecordForm<Envelope> = {
      draft,
      get checks() {
        return checksOf(shown(), props.rows)
      },
      send(ask) {
        // Whatever becomes of this certificate, the next one isn't theirs unless they are chosen again.
        call('jy_chose_djy_sub', 'refreshList')
        return ask(app.PostAddChuzheng, [sentIssuing(shown(), props.rows)], sending)
      },
      done: '表单提交成功',
    }

    const pending = () => <Checkbox shape="square" aria-label="数量是否待定" modelValue={record.pending} />
    const turnPending = (): unknown => Object.assign(record, { pending: !record.pending, counts: {} })

    const issue = () => (
      <>
        {isListedPoultry(props.rows[0]) && <ConsignmentFields record={record} />}
        <CellGroup inset>
          <OptionField label="消毒情况" list={12} spread preselect v-model={record.deliver_xiaodu} />
        </CellGroup>
        <CertificateFields record={record} rows={props.rows} points={points} />
        {hasRoute(props.rows) && <RouteFields record={record} rows={props.rows} />}
        {blocks.missing && <Retry onRetry={blocks.load} />}
        <PhotoBlocks set={record.photos} folder="chuzheng/" point={position.point} />
      </>
    )

    return () => (
      <FormPage
        title={TITLE}
        form={form}
        rules={{ isEmpty: blankOrZero }}
        button={record.refuses ? '不予出证' : '出证'}
        refuses={record.refuses}
      >
        <ChosenDeclarations record={record} rows={props.rows} />
        <CellGroup inset>
          <ChoiceField
            label="出证结果"
            choices={{ entries: twoAnswers('出证/不予出证') }}
            modelValue={record.refuses ? '0' : '1'}
            onUpdate:modelValue={answer => Object.assign(record, { refuses: answer === '0', reject_reason: '' })}
          />
          {mayBePending && <TextField label="数量是否待定" onClick={turnPending} v-slots={{ input: pending }} />}
          {record.refuses && (
            <NoteField label="备注" placeholder="不予出证的原因" required v-model={record.reject_reason} />
          )}
        </CellGroup>
        {!record.refuses && issue()}
        {switchOf('CZ_SIGN') !== 0 && (
          <CellGroup inset>
            <SignatureField
              label="出证员签字"
              position={position}
              v-model={record.signature}
              class={{ starred: switchOf('CZ_SIGN') === 1 }}
            />
          </CellGroup>
        )}
      </FormPage>
    )
  },
  { props: ['rows'] },
)
