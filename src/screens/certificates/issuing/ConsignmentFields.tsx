import { CellGroup } from 'vant'
import { AreaField, OptionField, PlateField, TextField } from '#blocks/form'
import { storage } from '#platform'
import { switchOf } from '#requests'
import { BY_ROAD, type Issuing } from './issuing'

/** Whose the poultry is, and how and where it goes. */
export function ConsignmentFields({ record }: { record: Issuing }) {
  function chooseArea(daoda_areaid: string): void {
    if (daoda_areaid !== record.daoda_areaid) Object.assign(record, { daoda_areaid, address: '' })
    storage.set('$filterTZC_areaname', record.area)
  }

  const plate = () =>
    switchOf('SBTRUCK_CHOOSE') === 1 ? (
      <PlateField
        label="运载工具牌号"
        placeholder="点击填写车牌号"
        required
        v-model={record.truck_no}
        usual={record.jc}
        onProvince={jc => Object.assign(record, { jc, truck_no: '' })}
      />
    ) : (
      <TextField label="运载工具牌号" placeholder="运载工具牌号" required v-model={record.truck_no} />
    )

  return (
    <CellGroup inset title="货主信息">
      <TextField label="货主" placeholder="货主" required v-model={record.huozhu} />
      <TextField label="货主身份证号" placeholder="货主身份证号" maxlength={18} required v-model={record.hz_idcard} />
      <TextField label="货主联系电话" placeholder="货主联系电话" type="tel" required v-model={record.hz_telno} />
      <OptionField
        label="运载方式"
        list={10}
        spread
        preselect
        modelValue={record.deliver_type}
        onUpdate:modelValue={deliver_type => Object.assign(record, { deliver_type, truck_no: '' })}
      />
      {record.deliver_type === BY_ROAD && plate()}
      <AreaField label="到达地点" placeholder="选择省 \ 市 \ 区" required v-model={record.area} onArea={chooseArea} />
      <TextField label="具体地址" placeholder="填写具体地址" required v-model={record.address} />
    </CellGroup>
  )
}
