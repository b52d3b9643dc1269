import { CellGroup } from 'vant'
import type { FunctionalComponent, VNodeChild } from 'vue'
import {
  CountField,
  choicesOf,
  type FieldGiven,
  pathOf,
  SelectField,
  STARRED,
  TapField,
  TextField,
  TreeField,
} from '#blocks/form'
import { TextButton } from '#blocks/page'
import type { PickerEntry } from '#requests'
import { pickEnterprise } from '../pickers'
import { deepestOf, type Text } from './record'
import type { Shown } from './typeRules'
import type { Filing } from './useFiling'
import type { Part } from './variant'

// The rows of which the filing forms are made. A placeholder is also the field's name in messages.

/** A row that is drawn as it usually is, or with some things said otherwise. */
export type Row = (otherwise?: FieldGiven) => Part

const Drawn: FunctionalComponent<{ part: Part; filing: Filing }> = ({ part, filing }) => part(filing)

/** Each part by itself, so that a key typed into one row doesn't draw all the others. */
export const draw = (parts: Part[], filing: Filing): VNodeChild =>
  parts.map(part => <Drawn part={part} filing={filing} />)

export const card =
  (title: string, ...parts: Part[]): Part =>
  filing => (
    <CellGroup inset title={title}>
      {draw(parts, filing)}
    </CellGroup>
  )

/** Parts that only some types have. */
export const when =
  (rule: keyof Shown, ...parts: Part[]): Part =>
  filing =>
    filing.shown[rule] ? draw(parts, filing) : null

/** Nobody can fill such a field, so it can't be asked for either. */
export const LOCKED: FieldGiven = { disabled: true, required: false }

/** A button that fills its field from another. */
export type Copy = [caption: string, from: Text]

/** A field that says its name twice: before it, and within it while it is empty. */
export const named = (title: string) => ({ label: `${title}：`, placeholder: title })

export const text =
  (name: Text, title: string, usual?: FieldGiven) =>
  ({ copy, ...otherwise }: FieldGiven & { copy?: Copy } = {}): Part =>
  ({ record }) => {
    const button = ([caption, from]: Copy) => (
      <TextButton disabled={otherwise.disabled} onClick={() => (record[name] = record[from])}>
        {caption}
      </TextButton>
    )
    return (
      <TextField
        v-model={record[name]}
        {...named(title)}
        {...usual}
        {...otherwise}
        v-slots={copy ? { button: () => button(copy) } : {}}
      />
    )
  }

export const shortName = text('cp_name', '监管对象简称', { required: true })
/** The longest name of the form, often with a button beside it: it needs a line of its own. */
export const fullName = text('cp_full_name', '监管对象全称', {
  required: true,
  placeholder: '以工商营业执照名称为准',
  labelAlign: 'top',
})
export const scale = text('cp_scale', '监管对象规模', { required: true, type: 'number' })
export const address = text('address', '详细地址', { placeholder: '路（门牌号）' })
export const responsible = text('responsor', '负责人', { required: true, placeholder: '营业执照上的法定代表人' })
export const identityCard = text('idno', '身份证号')
export const contact = text('contactor', '联系人', { required: true })

/** An extension or a second number, run together with the first, would make a third one. */
const asPhone = (typed: string): string =>
  typed
    .normalize('NFKC')
    .replace(/(\d[\s()-]*)[\p{L}/、,;].*/su, '$1')
    .replace(/[^\d+-]/g, '')

export const phone = text('telno', '联系电话', { required: true, type: 'tel', formatter: asPhone })

export const declaredCount: Part = ({ record }) => (
  <CountField v-model={record.shenbao_num} label="申报数量：" placeholder="填写申报数量" {...STARRED} />
)

export const riskCard = card('档案资料', ({ record, stored, lists }) => (
  <SelectField
    label="风险等级："
    {...STARRED}
    disabled={!!stored}
    placeholder={stored ? '-' : ''}
    choices={lists.risks}
    v-model={record.risk_level}
  />
))

const entryOf = (entries: PickerEntry[], pair: string): PickerEntry | undefined =>
  pathOf(entries, pair.split(','), 'value').at(-1)

export const type: Row =
  otherwise =>
  ({ record, lists, pickType }) => (
    <TreeField
      {...named('监管对象类型')}
      required
      {...otherwise}
      choices={lists.types}
      chosen={entryOf(lists.types.entries, record.cp_type_p)}
      modelValue={deepestOf(record.cp_type_name_p)}
      onPick={pickType}
    />
  )

export const kind: Row =
  otherwise =>
  ({ record, lists, kind, pickKind }) => (
    <TreeField
      {...named('动物种类')}
      required
      {...otherwise}
      choices={lists.kinds}
      chosen={entryOf(lists.kinds.entries, record.anm_type_id_p)}
      modelValue={kind()}
      onPick={pickKind}
    />
  )

const zones = choicesOf('禁养区', '限养区', '适养区')

export const zoning: Row =
  otherwise =>
  ({ record }) => <SelectField v-model={record.sanqu} {...named('三区划定')} required {...otherwise} choices={zones} />

export const enterprise: Part = ({ view, record }) => (
  <TapField
    label="经营企业："
    placeholder="点击选择经营企业"
    modelValue={record.enterprise_name}
    onTap={() =>
      pickEnterprise(view, {}, ({ check_name, check_hzidcard }) =>
        Object.assign(record, { enterprise: check_hzidcard, enterprise_name: check_name }),
      )
    }
    onClear={() => Object.assign(record, { enterprise: '', enterprise_name: '' })}
  />
)
