import { defineComponent, nextTick, ref, type SetupContext, watchEffect, withModifiers } from 'vue'
import { pickProvince } from '#blocks/pickers'
import { useView } from '#platform'
import { settings } from '#settings'
import { type FieldGiven, TextField } from './fields'

interface PlateFieldProps extends FieldGiven {
  modelValue?: string
  /** The rest isn't typed: a tap on it runs this, which finds a whole plate. */
  pick?: () => unknown
}

const emits = {
  'update:modelValue': (_plate: string) => true,
  /** A character was chosen on the keypad. */
  province: (_character: string) => true,
}

const PROVINCE = /^\p{Script=Han}/u

/** The plate of a vehicle: its province from the keypad, the rest typed. A province alone is no plate, and isn't held. */
export const PlateField = defineComponent(
  (props: PlateFieldProps, { attrs, emit, slots }: SetupContext<typeof emits>) => {
    const view = useView()
    const province = ref('')
    const rest = (): string => (props.modelValue ?? '').replace(PROVINCE, '')
    // Some plates have none, such as those of the armed police; a new one begins with the usual one.
    watchEffect(() => {
      const given = props.modelValue
      province.value = given ? (given.match(PROVINCE)?.[0] ?? '') : province.value || settings.plateProvince
    })

    /** What is pasted may bring its own province. */
    function take(text: string): void {
      province.value = text.match(PROVINCE)?.[0] ?? province.value
      const typed = text.replace(PROVINCE, '')
      emit('update:modelValue', typed && province.value + typed)
    }

    function chooseProvince({ currentTarget }: Event): void {
      const typed = (currentTarget as Element).closest('.van-field')?.querySelector('input')
      // The rest is typed next. Whoever leaves that has left the plate.
      view.functions({ hideQuery1: () => nextTick().then(() => typed?.focus()) })
      void pickProvince(view, character => {
        if (character === province.value) return
        take(character + rest())
        emit('province', character)
      })
    }

    const key = () => (
      <button
        type="button"
        class="plate-province"
        // Without it Safari passes no focus to a button, and the field would count as left.
        tabindex={0}
        aria-label={`省份简称：${province.value || '无'}`}
        disabled={props.readonly && !attrs.onClick}
        onClick={props.readonly ? undefined : withModifiers(chooseProvince, ['stop'])}
      >
        {province.value || '无'}
      </button>
    )

    return () => (
      <TextField
        {...attrs}
        class="plate"
        autocomplete="off"
        autocapitalize="characters"
        readonly={props.readonly || !!props.pick}
        onClick={props.pick}
        formatter={text =>
          text
            .normalize('NFKC')
            .replace(/[^\p{L}\d/]/gu, '')
            .toUpperCase()
        }
        modelValue={rest()}
        onUpdate:modelValue={take}
        v-slots={{ ...slots, extra: key }}
      />
    )
  },
  { inheritAttrs: false, emits, props: { modelValue: null, readonly: Boolean, pick: null } },
)
