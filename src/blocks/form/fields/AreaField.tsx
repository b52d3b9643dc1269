import { defineComponent, type SetupContext } from 'vue'
import { app, areaLookup, type PickerEntry } from '#requests'
import type { FieldGiven } from './fields'
import { PickField } from './PickField'
import { useChoices } from './useChoices'

interface AreaFieldProps extends FieldGiven {
  modelValue?: string
  /** The tree begins below this area; without it at the top. */
  below?: string
}

const emits = {
  'update:modelValue': (_names: string) => true,
  /** The id of the deepest area that was chosen, and those of all levels. */
  area: (_id: string, _ids: string[]) => true,
}

/** An area, chosen from province to county; the field holds its names with commas between them. */
export const AreaField = defineComponent(
  (props: AreaFieldProps, { attrs, emit }: SetupContext<typeof emits>) => {
    const areas = useChoices(
      ask => ask(app.GetAreaTreeCombo, [props.below ?? ''], areaLookup),
      () => props.below,
    )
    return () => (
      <PickField
        {...attrs}
        heading="选择所在区域"
        joint=","
        choices={areas}
        modelValue={props.modelValue}
        onUpdate:modelValue={names => emit('update:modelValue', names)}
        onPick={path =>
          emit(
            'area',
            areaIdOf(path),
            path.map(({ value }) => value),
          )
        }
      />
    )
  },
  { inheritAttrs: false, emits, props: ['modelValue', 'below'] },
)

/** An entry without a value means the whole of the area above it. */
export const areaIdOf = (path: PickerEntry[]): string => path.findLast(({ value }) => value)?.value ?? ''
