import { defineComponent, type PropType } from 'vue'
import { AreaField, TapField, TextField } from '#blocks/form'
import { storage, useView } from '#platform'
import { choose, type Declaring, goesToSlaughterhouse } from './declaring'
import { pickSlaughterhouse } from './pickers'

/** Where the animals go. */
export const DestinationFields = defineComponent({
  props: { record: { type: Object as PropType<Declaring>, required: true } },
  setup({ record }) {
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
    const isBegun = (): boolean => !!(record.zhonglei || record.yongtu || record.area)

    return () => (
      <>
        <AreaField
          label="到达地点："
          placeholder="选择省 \ 市 \ 区"
          required
          modelValue={record.area}
          onUpdate:modelValue={names => choose(record, { area: names })}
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
          isBegun() && <TextField label="具体地址：" placeholder="填写具体地址" required v-model={record.address} />
        )}
      </>
    )
  },
})
