import { defineComponent, nextTick, ref, type SetupContext, withModifiers } from 'vue'
import { pickProvince } from '#blocks/pickers'
import { useView } from '#platform'
import { settings } from '#settings'
import { type FieldGiven, TextField } from './fields'

interface PlateFieldProps extends FieldGiven {
  modelValue?: string
  /** The province with which a new one begins; without it that of the edition. */
  usual?: string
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
    /** What the user has left without the rest. */
    const alone = ref('')
    const rest = (): string => (props.modelValue ?? '').replace(PROVINCE, '')
    /** Some plates have none, such as those of the armed police. */
    const province = (): string =>
      props.modelValue
        ? (props.modelValue.match(PROVINCE)?.[0] ?? '')
        : alone.value || (props.usual ?? settings.plateProvince)

    /** What is pasted may bring its own province. */
    function take(text: string): void {
      const character = text.match(PROVINCE)?.[0] ?? province()
      const typed = text.replace(PROVINCE, '')
      alone.value = typed ? '' : character
      emit('update:modelValue', typed && character + typed)
    }

    function chooseProvince({ currentTarget }: Event): void {
      const typed = (currentTarget as Element).closest('.van-field')?.querySelector('input')
      // The rest is typed next. Whoever leaves that has left the plate.
      view.functions({ hideQuery1: () => nextTick().then(() => typed?.focus()) })
      void pickProvince(view, character => {
        if (character === province()) return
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
        aria-label={`省份简称：${province() || '无'}`}
        disabled={props.readonly && !attrs.onClick}
        onClick={props.readonly ? undefined : withModifiers(chooseProvince, ['stop'])}
      >
        {province() || '无'}
      </button>
    )

    return () => (
      <TextField
        {...attrs}
        class="plate"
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
  { inheritAttrs: false, emits, props: { modelValue: null, usual: null, readonly: Boolean, pick: null } },
)
