import { CellGroup } from 'vant'
import { defineComponent } from 'vue'
import { ChoiceField, CodeField, DateField, STARRED, TextField } from '#blocks/form'
import { TextButton } from '#blocks/page'
import { removePictures } from '#blocks/photos'
import { PROVINCES } from '#blocks/pickers'
import { chooseFrom, confirm } from '#platform'
import { useAsk } from '#requests'
import { settings } from '#settings'
import { Hint } from '../record/fields'
import { takeUnit } from '../record/units'
import {
  CARD_TYPES,
  labelOf,
  ORGANISATION,
  PERSON,
  PIG_TRANSPORT,
  PLATE_COLOURS,
  SCOPE_HINT,
  SCOPES,
  STATES,
  TYPES,
} from '../record/vehicle'
import { Example } from './Example'
import { answerAll, type Carrier, type Registration, requireAllPictures } from './registration'
import type { Rules } from './rules'
import { Typed } from './Typed'

const LETTERS = [...'ABCDEFGHJKLMNPQRSTUVWXYZ']
const COLOURS = ['银色', '蓝色', '白色', '红色', '黑色']
const SWITCHING = '生猪专用运输车辆切换至其它车辆将清除检查项目已拍摄的照片，请谨慎操作。'

/** The carrier and the vehicle. Who registers him`self` can't change the number under which he is known. */
export const VehicleFields = defineComponent(
  (props: { record: Registration; rules: Rules; self: Carrier }) => {
    const ask = useAsk()
    const { record, rules, self } = props

    async function chooseType(type: string): Promise<void> {
      if (type === record.truck_type) return
      if (type === PIG_TRANSPORT) requireAllPictures(record)
      else if (await confirm(SWITCHING, { yes: '确认切换', no: '取消' })) removePictures(record.checks)
      else return
      answerAll(record, false)
      record.truck_type = type
    }

    async function chooseColour(): Promise<void> {
      record.truck_color = COLOURS[await chooseFrom(COLOURS, labelOf('truck_color'))] ?? record.truck_color
    }

    const colours = () => <TextButton onClick={chooseColour}>选择</TextButton>

    const platePart = (label: string, part: 'province' | 'letter', offered: string[]) => (
      <select class="vehicle-plate-part" aria-label={label} v-model={record.plate[part]}>
        {[...new Set(offered)].map(one => (
          <option key={one}>{one}</option>
        ))}
      </select>
    )
    const plateStart = () => [
      platePart('省份简称', 'province', [settings.plateProvince, ...PROVINCES, ...'港澳台', record.plate.province]),
      platePart('发牌字母', 'letter', [...LETTERS, record.plate.letter]),
    ]

    const loadUnit = () => (
      <span class="vehicle-line">
        吨<Example of="truck_load" />
      </span>
    )

    return () => [
      <CellGroup inset>
        {rules.ownNumber && <Typed record={record} field="truck_num" inputmode="numeric" />}
        <ChoiceField
          {...STARRED}
          label={labelOf('truck_type')}
          choices={TYPES}
          disabled={rules.onlyPigs}
          modelValue={record.truck_type}
          onUpdate:modelValue={chooseType}
        />
        <ChoiceField
          {...STARRED}
          label={labelOf('card_type')}
          choices={CARD_TYPES}
          // Vehicles of long ago have none.
          modelValue={record.card_type || PERSON}
          onUpdate:modelValue={type => (record.card_type = type)}
        />
        <Typed record={record} field="truck_owner_name" />
        <Typed
          record={record}
          field="owner_idcard"
          v-slots={{ button: () => record.card_type === ORGANISATION && <Example of="owner_idcard" /> }}
        />
        <Typed record={record} field="owner_telno" inputmode="tel" disabled={!!self.owner_telno} />
        <Typed record={record} field="owner_telno1" inputmode="tel" required={false} />
      </CellGroup>,
      <CellGroup inset>
        <TextField
          v-model={record.plate.typed}
          class="plate vehicle-plate"
          label={labelOf('truck_no')}
          placeholder="车牌号"
          required
          autocapitalize="characters"
          formatter={text => text.toUpperCase()}
          v-slots={{ extra: plateStart }}
        />
        <ChoiceField {...STARRED} v-model={record.tno_type} label="号牌颜色" choices={PLATE_COLOURS} />
        <Typed record={record} field="truck_brand" />
        <Typed record={record} field="truck_subbrand" />
        <Typed record={record} field="truck_color" v-slots={{ button: colours }} />
        <Hint text="提示：行驶证核定载质量单位为千克，此处需填写吨，注意单位转换！" />
        <Typed record={record} field="truck_load" inputmode="decimal" v-slots={{ button: loadUnit }} />
        <DateField
          v-model={record.buy_date}
          label={labelOf('buy_date')}
          placeholder={labelOf('buy_date')}
          earliest={new Date(1990, 0)}
          latest={() => new Date()}
          required
        />
        <CodeField
          v-model={record.imei}
          label={labelOf('imei')}
          placeholder="车载定位器编码"
          onScan={imei => takeUnit(ask, record, imei)}
        />
        <ChoiceField {...STARRED} v-model={record.truck_state} label={labelOf('truck_state')} choices={STATES} />
        <Hint text={SCOPE_HINT} />
        <ChoiceField {...STARRED} v-model={record.incounty_original} label={labelOf('incounty')} choices={SCOPES} />
      </CellGroup>,
    ]
  },
  { props: ['record', 'rules', 'self'] },
)
