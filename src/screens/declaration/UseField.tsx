import { defineComponent, type PropType } from 'vue'
import { asEntries, PickField, TapField, useChoices } from '#blocks/form'
import { alert } from '#platform'
import { app } from '#requests'
import { type Declaring, takeUse } from './declaring'

const given = { label: '用途', placeholder: '用途', required: true }

/** What the animals leave for; each farm has uses of its own. */
export const UseField = defineComponent({
  props: { record: { type: Object as PropType<Declaring>, required: true }, farm: String },
  setup(props) {
    const uses = useChoices(
      async ask => asEntries((props.farm && (await ask(app.getyongtu, [props.farm]))) || []),
      () => props.farm,
    )
    return () =>
      props.farm ? (
        <PickField {...given} choices={uses} v-model={props.record.yongtu} onPick={() => takeUse(props.record)} />
      ) : (
        <TapField {...given} modelValue={props.record.yongtu} onTap={() => alert('请先选择养殖户')} />
      )
  },
})
