import { type FieldGiven, TapField, TextField } from '#blocks/form'
import { toast } from '#platform'
import { pick } from '#requests'
import { pickOfficial } from '../pickers'
import { NO_OFFICIALS, type Role, townText } from './record'
import { card, named, type Row } from './rows'
import type { Filing } from './useFiling'
import type { Part } from './variant'

const ROLES = {
  monitor1: { roleFlag: '1', name: '监督员', certificate: '执法证号一：', phone: '联系方式一：' },
  monitor2: { roleFlag: '2', name: '协检员/检疫员', certificate: '执法证号二：', phone: '联系方式二：' },
}

function choose({ view, record }: Filing, type: Role): void {
  if (!record.town) {
    toast('所属乡镇还未填写')
    showTown()
    return
  }
  void pickOfficial(view, { type, roleFlag: ROLES[type].roleFlag, town: townText(record) }, chosen => {
    const role = chosen.data_type
    record[role] = chosen.checked_name
    record[`${role}_id`] = chosen.checked_id
    record[`${role}_tel`] = chosen.checked_tel
    record[`${role}_certno`] = chosen.checked_certno
  })
}

/** Of several open forms the last is the one on the screen. */
const showTown = (): void =>
  [...document.querySelectorAll('.filing-town')].at(-1)?.scrollIntoView({ block: 'center', behavior: 'smooth' })

const official =
  (role: Role, otherwise?: FieldGiven): Part =>
  filing => {
    const { record } = filing
    const { name, certificate, phone } = ROLES[role]
    return [
      <TapField
        {...named(name)}
        required
        {...otherwise}
        modelValue={record[role]}
        onTap={() => choose(filing, role)}
        onClear={() => Object.assign(record, pick(NO_OFFICIALS, role, `${role}_id`, `${role}_tel`, `${role}_certno`))}
      />,
      record[role] && [
        <TextField readonly label={certificate} modelValue={record[`${role}_certno`]} />,
        <TextField readonly label={phone} modelValue={record[`${role}_tel`]} />,
      ],
    ]
  }

/** The two who answer for a counterpart. */
export const officials: Row = otherwise =>
  card('监督人员信息', official('monitor1', otherwise), official('monitor2', otherwise))
