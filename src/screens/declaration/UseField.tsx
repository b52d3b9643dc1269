import { defineComponent, type PropType } from 'vue'
import { asEntries, PickField, TapField, useChoices } from '#blocks/form'
import { alert } from '#platform'
import { app } from '#requests'
import { type Declaring, takeUse } from './declaring'

const given = { label: '用途：', placeholder: '用途', required: true }

/** What the animals leave for; each farm has uses of its own. With `toChoose` the user has to choose the farm first. */
export const UseField = defineComponent({
  props: { record: { type: Object as PropType<Declaring>, required: true }, farm: String, toChoose: Boolean },
  setup(props) {
    const isOpen = (): boolean => props.toChoose && !props.farm
    const uses = useChoices(
      async ask => asEntries((!isOpen() && (await ask(app.getyongtu, [props.farm]))) || []),
      () => props.farm,
    )
    return () =>
      !isOpen() ? (
        <PickField
          {...given}
          choices={uses}
          modelValue={props.record.yongtu}
          onUpdate:modelValue={use => takeUse(props.record, use)}
        />
      ) : (
        <TapField {...given} modelValue={props.record.yongtu} onTap={() => alert('请先选择养殖户')} />
      )
  },
})
