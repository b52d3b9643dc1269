import { defineComponent, type PropType } from 'vue'
import { TextField } from '../../blocks/form/fields'
import { PickField } from '../../blocks/form/PickField'
import { asEntries, useChoices } from '../../blocks/form/useChoices'
import { alert } from '../../platform'
import { getyongtu } from '../../requests/app'
import { useAsk } from '../../requests/ask'
import { type Declaring, takeUse } from './declaring'

const given = { label: '用途', placeholder: '用途', required: true }

const UsesOfFarm = defineComponent({
  props: { record: { type: Object as PropType<Declaring>, required: true }, farm: String },
  setup(props) {
    const ask = useAsk()
    const uses = useChoices(async () => asEntries((await ask(getyongtu, [props.farm])) ?? []))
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
