import { CellGroup } from 'vant'
import { reactive } from 'vue'
import { YES_OR_NO } from '#blocks/answers'
import { minuteOf } from '#blocks/dates'
import {
  amountIn,
  ChoiceField,
  CountField,
  DecimalField,
  FormPage,
  noSignature,
  type RecordForm,
  required,
  ShownField,
  SignatureField,
  TapField,
  useUnsent,
} from '#blocks/form'
import { usePosition } from '#blocks/phone'
import { picker } from '#blocks/pickers'
import { defineScreen } from '#platform'
import { asText, signedAs, tzapp, writingOnSite } from '#requests'

type Batch = Partial<tzapp.EntryRow>

const COUNTS = ['tuzai_num', 'inspect_num', 'qualified_num'] as const

/** All of the batch. */
const countsOf = ({ _qualified_num }: Batch) =>
  Object.fromEntries(COUNTS.map(name => [name, asText(_qualified_num)])) as Record<(typeof COUNTS)[number], string>

const nameOf = ({ _owner, _quarantine_no }: Batch): string => `${_owner || '未填'}（${_quarantine_no || '无证号'}）`

/** The plant's own inspection of the meat of one entry. */
export default defineScreen(view => {
  const position = usePosition('0')
  const record = reactive({
    fromid: '',
    owner: '',
    ...countsOf({}),
    unable_eat_num: '',
    enable_eat_num: '',
    is_ruku: '',
    signature: noSignature(),
    batch: {} as Batch,
  })
  const draft = useUnsent(record, {
    about: ({ batch = {}, inspect_num }) => `${nameOf(batch)} ${amountIn(inspect_num, '头')}`,
  })
  const failed = (): number => Number(record.inspect_num) - Number(record.qualified_num)

  const chooseEntry = (): unknown =>
    picker('tzpages/choose-instore-main', 'entryChosen')(view, { choosed_ids: record.fromid }, entry => {
      const { _instore_guid: fromid, _owner } = entry
      if (fromid !== record.fromid)
        Object.assign(record, countsOf(entry), { fromid, owner: _owner ?? '', batch: entry })
    })

  const form: RecordForm = {
    draft,
    checks: [
      required,
      [() => Number(record.inspect_num) > Number(record.tuzai_num), '检验数量 应小于等于 屠宰数量'],
      [() => failed() < 0, '合格数量 应小于等于 检验数量'],
    ],
    send(ask) {
      const { batch, signature, ...fields } = record
      const inspection = { ...fields, ...signedAs('zjy_sign', signature), unqualified_num: failed() }
      return ask(tzapp.PostRoupin, [inspection], writingOnSite)
    },
    done: '表单提交成功',
  }

  const [heads, kilograms] = [{ extra: () => '头' }, { extra: () => '公斤' }]
  const counted = (name: 'tuzai_num' | 'inspect_num', label: string) => (
    <CountField v-model={record[name]} label={label} placeholder="请输入" positive required v-slots={heads} />
  )

  return () => (
    <FormPage title="肉品检验" form={form}>
      <CellGroup inset>
        <TapField
          modelValue={record.owner}
          label="货主姓名"
          placeholder="选择进厂记录"
          said="进厂记录"
          required
          onTap={chooseEntry}
        />
        <ShownField label="检疫证号" value={record.batch._quarantine_no} />
        <ShownField label="进厂时间" value={minuteOf(record.batch._input_time_f)} />
        {counted('tuzai_num', '屠宰数量')}
        {counted('inspect_num', '检验数量')}
        <CountField v-model={record.qualified_num} label="合格数量" placeholder="请输入" required v-slots={heads} />
        {failed() > 0 && <ShownField label="不合格数量" value={`${failed()} 头`} />}
        <DecimalField v-model={record.unable_eat_num} label="不可食用部分" placeholder="选填" v-slots={kilograms} />
        {tzapp.switchOf('CONFIG_RPKSYBF') === 1 && (
          <DecimalField v-model={record.enable_eat_num} label="可食用部分" placeholder="选填" v-slots={kilograms} />
        )}
        <ChoiceField v-model={record.is_ruku} label="是否入库" choices={YES_OR_NO} required />
      </CellGroup>
      <CellGroup inset>
        <SignatureField v-model={record.signature} label="检验员签名" position={position} required />
      </CellGroup>
    </FormPage>
  )
})
