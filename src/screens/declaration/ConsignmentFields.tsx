import { CellGroup } from 'vant'
import { AreaField, CountField, DateField, OptionField, STARRED, TapField, TextField } from '#blocks/form'
import { storage, useView } from '#platform'
import { choose, type Declaring, goesToSlaughterhouse } from './declaring'
import { pickSlaughterhouse } from './pickers'

/** Whose the animals are. */
export const OwnerFields = ({ record }: { record: Declaring }) => (
  <CellGroup inset>
    <TextField label="货主：" placeholder="货主" required v-model={record.huozhu} />
    <TextField label="货主身份证号：" placeholder="货主身份证号" maxlength={18} v-model={record.hz_idcard} />
    <TextField label="货主联系电话：" placeholder="货主联系电话" type="tel" required v-model={record.hz_telno} />
  </CellGroup>
)

interface QuantityFieldsProps {
  record: Declaring
  /** Nothing where the number is left open. */
  label?: string | false
  /** Poultry farms of the list don't say where the animals go. */
  isPoultry: boolean
}

/** How many animals leave, where they were got, when they leave and for where. */
export function QuantityFields({ record, label, isPoultry }: QuantityFieldsProps) {
  // A stored declaration may have no source.
  const isNew = !record.shenbao_guid
  const extra = () => record.shenbao_unit || '只/头'
  return (
    <CellGroup inset title="数量和去向">
      {label && <CountField positive label={label} placeholder="数量" v-model={record.num} v-slots={{ extra }} />}
      <OptionField
        label="来源："
        list={88}
        spread
        preselect={isNew}
        required={isNew}
        {...STARRED}
        v-model={record.anm_from}
      />
      {!isPoultry && <DestinationFields record={record} />}
      <DateField label="启运时间：" placeholder="启运时间" required v-model={record.qiyun_date} />
    </CellGroup>
  )
}

function DestinationFields({ record }: { record: Declaring }) {
  const view = useView()

  function chooseArea(area: string): void {
    record.daoda_areaid = area
    storage.set('$filterTZC_areaname', record.area)
  }

  const chooseSlaughterhouse = (): unknown =>
    pickSlaughterhouse(view, { areaname: record.area }, ({ et_name, des_guid }) =>
      Object.assign(record, { address: et_name, slaughterhouse: et_name, des_guid }),
    )

  /** Until something is chosen, nobody knows whether an address is wanted. */
  const isBegun = !!(record.zhonglei || record.yongtu || record.area)

  return (
    <>
      <AreaField
        label="到达地点："
        placeholder="选择省 \ 市 \ 区"
        required
        modelValue={record.area}
        onUpdate:modelValue={area => choose(record, 'area', area)}
        onArea={chooseArea}
      />
      {goesToSlaughterhouse(record) ? (
        <TapField
          label="屠宰场："
          placeholder="点击选择屠宰场"
          required
          modelValue={record.address}
          onTap={chooseSlaughterhouse}
        />
      ) : (
        isBegun && <TextField label="具体地址：" placeholder="填写具体地址" required v-model={record.address} />
      )}
    </>
  )
}
