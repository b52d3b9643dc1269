import { defineComponent, type PropType } from 'vue'
import { PickField, useChoices } from '#blocks/form'
import type { PickerEntry } from '#requests'
import { app, useAsk } from '#requests'
import type { Declaring } from './declaring'

/** Animal, kind and breed; nearly everything else on the form depends on them. */
export const KindField = defineComponent({
  props: { record: { type: Object as PropType<Declaring>, required: true } },
  emits: { kind: (_path: PickerEntry[]) => true },
  setup(props, { emit }) {
    const ask = useAsk()
    const kinds = useChoices(() => ask(app.getZhongleiList, []))
    return () => (
      <PickField
        label="动物种类："
        placeholder="动物/动物种类/具体种类"
        required
        choices={kinds}
        modelValue={props.record.zhonglei}
        onPick={path => emit('kind', path)}
      />
    )
  },
})
