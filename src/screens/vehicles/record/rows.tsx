import { Icon } from 'vant'
import { check_imei } from '#blocks/form'
import { TextButton } from '#blocks/page'
import { dial } from '#blocks/phone'
import { ofCategory, photoRow, type RecordRow, signatureRow } from '#blocks/record'
import type { View } from '#platform'
import { type Ask, codeOf } from '#requests'
import { showUnit } from './units'
import type { Whereabouts } from './useWhereabouts'
import {
  entryIn,
  type Field,
  labelOf,
  ON_SITE,
  type Paper,
  PLATE_COLOURS,
  SCOPES,
  typeOf,
  type Vehicle,
} from './vehicle'

type Row = RecordRow<Vehicle>

const row = (field: Field, more?: Partial<Row>): Row => ({
  label: labelOf(field),
  value: field,
  otherwise: '-',
  ...more,
})

const dialled = (field: 'owner_telno' | 'owner_telno1'): Partial<Row> => ({
  open: vehicle => vehicle[field] && (() => dial(vehicle[field], /^[\d +-]+$/)),
})

const plateOf = ({ truck_no, tno_type }: Vehicle): string =>
  `${truck_no}（${entryIn(PLATE_COLOURS, tno_type)?.text ?? '蓝牌'}）`

export const carrierRows = ({ card_type }: Vehicle): Row[] => [
  row('truck_num'),
  row('truck_type', { value: typeOf }),
  row('card_type'),
  row('truck_owner_name', { label: labelOf('truck_owner_name', card_type) }),
  row('owner_idcard', { label: labelOf('owner_idcard', card_type) }),
  row('owner_telno', { label: labelOf('owner_telno', card_type), ...dialled('owner_telno') }),
  row('owner_telno1', dialled('owner_telno1')),
]

export const vehicleRows = (view: View, ask: Ask, whereabouts: Whereabouts): Row[] => [
  row('truck_no', { value: plateOf }),
  row('truck_brand'),
  row('truck_subbrand'),
  row('truck_color'),
  row('truck_load'),
  row('buy_date'),
  row('imei', { value: vehicle => vehicle.imei && unitOf(view, ask, vehicle) }),
  { label: '当前位置', value: () => placeOf(whereabouts) },
  row('truck_state', { value: ({ truck_state }) => (codeOf(truck_state) === 1 ? '正常' : '停用') }),
]

function unitOf(view: View, ask: Ask, { truck_guid, truck_no, imei, serviceid, fromtype }: Vehicle) {
  const extras = { truck_guid, truck_no, imei, serviceid, fromtype, date_start: '', date_end: '' }
  return (
    <span class="vehicle-line">
      {check_imei(imei) ? imei : <TextButton onClick={() => showUnit(ask, imei)}>{imei}</TextButton>}
      <TextButton onClick={() => view.open('pages/clba_map_track', { extras, reuse: true })}>查看轨迹</TextButton>
    </span>
  )
}

const placeOf = ({ text, again }: Whereabouts) => (
  <span class="vehicle-line">
    {text}
    {again && (
      <button type="button" class="vehicle-icon" aria-label="刷新位置" onClick={again}>
        <Icon name="replay" />
      </button>
    )}
  </span>
)

export const paperRows = ({ id, name, fields }: Paper): Row[] => [
  photoRow(name, ({ photo_list }) => ofCategory(photo_list, id), '无照片'),
  ...fields.map(field => row(field)),
]

export const carrierSignature = signatureRow<Vehicle>(
  '承运人签字',
  ({ deliversign_list }) => deliversign_list[0]?.file_path,
)

/** After both audits the scope stands with the one that decided it. */
const isScopeOfFirst = ({ audit_state, show_in_chushen }: Vehicle): boolean =>
  codeOf(audit_state) === 1 || codeOf(show_in_chushen) === 1

const scope = (when: Row['when']): Row => row('incounty', { value: one => entryIn(SCOPES, one.incounty)?.text, when })

export const FIRST_RESULT: Row[] = [{ label: '初审结果', value: () => '初审通过' }, scope(isScopeOfFirst)]

export const FILING: Row[] = [
  row('recorder'),
  row('valid_date_start'),
  row('valid_date_end'),
  signatureRow('审核人签字', ({ sigature_list }) => sigature_list[0]?.file_path),
]

export const FINAL_RESULT: Row[] = [{ label: '终审结果', value: () => '终审通过' }, scope(one => !isScopeOfFirst(one))]

export const FITTED_UNIT: Row[] = [
  row('imei'),
  photoRow(ON_SITE.name, ({ photo_list }) => ofCategory(photo_list, ON_SITE.id), '无照片'),
  signatureRow('审核人签字', ({ final_sign_list }) => final_sign_list[0]?.file_path),
]
