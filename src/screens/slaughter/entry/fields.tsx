import { Button, CellGroup } from 'vant'
import { nextTick } from 'vue'
import {
  ChoiceField,
  type Choices,
  NoteField,
  SelectField,
  SeveralField,
  ShownField,
  TextField,
  YES_OR_NO,
} from '#blocks/form'
import { alert, chooseFrom, toast } from '#platform'
import { TOO_MANY_PASSED, TOO_MANY_URGENT } from './checks'
import { countsDiffer, type EntryRecord, type EntryTexts, hasFailed, tooManyPassed, tooManyUrgent } from './record'
import type { NumberMode } from './roles'
import type { Certificate } from './useCertificate'

interface Of {
  record: EntryRecord
}

/** Cuts what is typed beyond a length. The field has to hold the whole text first, or it would go on showing it. */
const upTo = (length: number, complaint: string, hold: (text: string) => void) => async (text: string) => {
  hold(text)
  if (text.length <= length) return
  void alert(complaint)
  await nextTick()
  hold(text.slice(0, length))
}

const HINTS: Record<NumberMode, string> = {
  choice: '请选择非洲猪瘟自检记录',
  search: '输入证号后检索',
  scan: '扫描，或输入证号后解析',
  plain: '10位或11位数字',
}

const action = (text: string, run: () => unknown) => (
  <Button type="primary" plain onClick={run}>
    {text}
  </Button>
)

export function CertificateFields({
  record,
  certificate,
  mode,
  owners,
}: Of & { certificate: Certificate; mode: NumberMode; owners: Choices }) {
  async function chooseOwner(): Promise<void> {
    const { entries } = owners
    if (!entries.length) return toast('暂无可选货主！')
    const chosen =
      entries[
        await chooseFrom(
          entries.map(({ value, text }) => `${value}（${text}）`),
          '选择货主',
        )
      ]
    if (chosen) Object.assign(record, { owner: chosen.value, origin_from: chosen.text })
  }
  const ownerButton = () => (
    <button type="button" class="text-button" aria-label="选择货主" onClick={chooseOwner}>
      选择
    </button>
  )
  return (
    <CellGroup inset>
      <TextField
        label="检疫证号"
        placeholder={HINTS[mode]}
        required
        inputmode="numeric"
        autocomplete="off"
        readonly={mode === 'choice'}
        modelValue={record.quarantine_no}
        onUpdate:modelValue={upTo(11, '检疫证号应是10位或11位数字', certificate.type)}
      />
      {mode !== 'plain' && (
        <div class="field-actions">
          {mode === 'choice' && action('选择自检记录', certificate.choose)}
          {mode === 'search' && action('检索', certificate.search)}
          {mode === 'scan' && [action('扫描检疫证', certificate.scan), action('按证号解析', certificate.parse)]}
        </div>
      )}
      {certificate.earTags.value && <ShownField label="耳标号" value={certificate.earTags.value} />}
      <TextField
        v-model={record.owner}
        label="货主姓名"
        placeholder="请输入"
        required
        v-slots={mode === 'choice' ? {} : { button: ownerButton }}
      />
      <NoteField v-model={record.origin_from} label="生猪来源" placeholder="请输入" required />
    </CellGroup>
  )
}

export function CountFields({ record, methods }: Of & { methods: Choices }) {
  function typed(name: keyof EntryTexts, text: string): void {
    record[name] = text
    if (['amount', 'qualified_num'].includes(name) && tooManyPassed(record)) toast(`${TOO_MANY_PASSED}！`)
    if (['qualified_num', 'jizai_num'].includes(name) && tooManyUrgent(record)) toast(`${TOO_MANY_URGENT}！`)
  }
  const heads = (name: keyof EntryTexts, label: string, required = true) => (
    <TextField
      key={name}
      label={label}
      placeholder="请输入"
      inputmode="numeric"
      required={required}
      modelValue={record[name]}
      onUpdate:modelValue={text => typed(name, text)}
      v-slots={{ extra: () => '头' }}
    />
  )
  const remark = upTo(100, '最多输入100个字', text => {
    record.amount_remark = text
  })
  return (
    <CellGroup inset>
      {heads('quarantine_amount', '检疫数量')}
      {heads('amount', '实际数量')}
      {countsDiffer(record) && (
        <NoteField
          label="数量备注"
          placeholder="数量不一致的原因"
          required
          modelValue={record.amount_remark}
          onUpdate:modelValue={remark}
        />
      )}
      {heads('qualified_num', '合格数量')}
      {hasFailed(record) && (
        <SelectField
          v-model={record.unqualified_process_method}
          choices={methods}
          label="不合格处理方式"
          placeholder="请选择"
          required
        />
      )}
      {heads('jizai_num', '急宰数量', false)}
    </CellGroup>
  )
}

const question = (record: EntryRecord, name: keyof EntryTexts, label: string, required = true) => (
  <ChoiceField v-model={record[name]} choices={YES_OR_NO} label={label} labelWidth="10em" required={required} />
)

export function ConditionFields({
  record,
  pens,
  states,
  collects,
}: Of & { pens: Choices; states: Choices; collects: boolean }) {
  function takePens(ids: string[]): void {
    record.lanwei_id = ids.join()
    record.lanwei_no = pens.entries.flatMap(({ value, text }) => (ids.includes(value) ? [text] : [])).join()
  }
  return (
    <CellGroup inset>
      {pens.entries.length ? (
        <SeveralField
          label="栏位"
          choices={pens}
          modelValue={record.lanwei_id.split(',')}
          onUpdate:modelValue={takePens}
        />
      ) : (
        <ShownField label="栏位" value={record.lanwei_no || '暂无栏位'} />
      )}
      <SelectField v-model={record.clilic_condition} choices={states} label="临床情况" placeholder="请选择" />
      {question(record, 'ear_tag_no_status', '是否佩戴畜禽标识')}
      {question(record, 'is_ernoqi', '是否耳标齐全')}
      {question(record, 'is_quntijk', '是否群体健康')}
      {collects && question(record, 'quarantine_huishou', '检疫证是否回收')}
      <TextField
        v-model={record.instore_price}
        label="当天收购价"
        placeholder="请输入"
        inputmode="decimal"
        required
        v-slots={{ extra: () => '元/斤' }}
      />
    </CellGroup>
  )
}

export const ArrivalFields = ({ record }: Of) => (
  <CellGroup inset title="落地确认">
    {question(record, 'farm_name_fit', '养殖场名称是否相符', false)}
    {question(record, 'arrive_time_fit', '到达时间是否相符', false)}
    {question(record, 'anm_fit', '证物是否相符', false)}
    {question(record, 'is_arrive', '是否到达目的地', false)}
  </CellGroup>
)
