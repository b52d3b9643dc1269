import { Cascader } from 'vant'
import { computed, defineComponent, ref, type SetupContext } from 'vue'
import { Sheet } from '#blocks/page'
import type { PickerEntry } from '#requests'
import { type FieldGiven, TextField } from './fields'
import type { Choices } from './useChoices'

interface PickFieldProps extends FieldGiven {
  modelValue?: string
  choices: Choices
  joint?: string
  /** Stands over the choices; by default the label. */
  heading?: string
}

const emits = {
  'update:modelValue': (_text: string) => true,
  /** The chosen entries, from the first level to the last. */
  pick: (_path: PickerEntry[]) => true,
}

/** A choice from a list or a tree; the field holds the chosen names, joined. */
export const PickField = defineComponent(
  (props: PickFieldProps, { attrs, emit }: SetupContext<typeof emits>) => {
    const open = ref(false)
    const joint = props.joint ?? '/'
    const chosen = computed(() => pathOf(props.choices.entries, (props.modelValue ?? '').split(joint)).at(-1)?.value)

    async function tap(): Promise<void> {
      if (props.choices.entries.length || (await props.choices.load()).length) open.value = true
    }

    function finish({ selectedOptions }: { selectedOptions: PickerEntry[] }): void {
      open.value = false
      emit('update:modelValue', selectedOptions.map(({ text }) => text).join(joint))
      emit('pick', selectedOptions)
    }

    return () => (
      <>
        <TextField {...attrs} modelValue={props.modelValue} readonly isLink clickable onClick={tap} />
        <Sheet v-model:show={open.value}>
          {open.value && (
            <Cascader
              title={props.heading ?? String(attrs.label ?? '')}
              options={withoutEmptyLevels(props.choices.entries)}
              modelValue={chosen.value}
              placeholder="请选择"
              onClose={() => {
                open.value = false
              }}
              onFinish={finish}
            />
          )}
        </Sheet>
      </>
    )
  },
  { inheritAttrs: false, emits, props: ['modelValue', 'choices', 'joint', 'heading'] },
)

/** The entries whose names lead down the tree, as far as they do. */
export function pathOf(entries: PickerEntry[], [name, ...rest]: string[]): PickerEntry[] {
  const found = entries.find(({ text }) => text === name)
  return found ? [found, ...pathOf(found.children ?? [], rest)] : []
}

/** A level without entries ends the choice instead of asking for another one. */
const withoutEmptyLevels = (entries: PickerEntry[]): PickerEntry[] =>
  entries.map(({ children, ...entry }) =>
    children?.length ? { ...entry, children: withoutEmptyLevels(children) } : entry,
  )
