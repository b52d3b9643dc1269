import { defineComponent, type PropType } from 'vue'
import { TapField } from '#blocks/form'
import { useView } from '#platform'
import type { Declaring } from './declaring'
import { pickSheet } from './pickers'

/** The sampling sheet that proves the herd free of swine fever. */
export const SheetField = defineComponent({
  props: { record: { type: Object as PropType<Declaring>, required: true }, farm: String },
  setup(props) {
    const view = useView()
    const pick = (): unknown =>
      pickSheet(view, { cp_guid: props.farm ?? '' }, ({ check_sysno, check_id }) =>
        Object.assign(props.record, { fzzw_sysno: check_sysno, inspect_guid: check_id }),
      )
    const clear = (): unknown => Object.assign(props.record, { fzzw_sysno: '', inspect_guid: '' })
    return () => (
      <TapField
        label="采样单："
        placeholder="选择采样单"
        modelValue={props.record.fzzw_sysno}
        onTap={pick}
        onClear={clear}
      />
    )
  },
})
