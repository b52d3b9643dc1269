import { defineComponent, type PropType } from 'vue'
import { asEntries, PickField, TextField, useChoices } from '#blocks/form'
import { alert } from '#platform'
import { app, useAsk } from '#requests'
import { type Declaring, takeUse } from './declaring'

const given = { label: '用途', placeholder: '用途', required: true }

const UsesOfFarm = defineComponent({
  props: { record: { type: Object as PropType<Declaring>, required: true }, farm: String },
  setup(props) {
    const ask = useAsk()
    const uses = useChoices(async () => asEntries((await ask(app.getyongtu, [props.farm])) ?? []))
    return () => (
      <PickField {...given} choices={uses} v-model={props.record.yongtu} onPick={() => takeUse(props.record)} />
    )
  },
})

/** What the animals leave for; each farm has uses of its own. */
export const UseField = defineComponent({
  props: { record: { type: Object as PropType<Declaring>, required: true }, farm: String },
  setup: props => () =>
    props.farm ? (
      <UsesOfFarm key={props.farm} record={props.record} farm={props.farm} />
    ) : (
      <TextField
        {...given}
        readonly
        isLink
        clickable
        modelValue={props.record.yongtu}
        onClick={() => alert('请先选择养殖户')}
      />
    ),
})
