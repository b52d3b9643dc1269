import { defineComponent, ref } from 'vue'
import { FieldButton, TextField } from '#blocks/form'
import type { Place, Position } from '#blocks/phone'
import { alert, placeInWords, position } from '#platform'

/** Stands in the field, but is no position. */
export const LOCATING = '获取位置中...'

/** Where the phone is, with a button that asks at once; or where the trip was sent from first, and stays. */
export const PositionField = defineComponent(
  (props: { fix: Position; sentFrom?: Place }) => {
    const locating = ref(false)

    async function locate(): Promise<void> {
      locating.value = true
      const found = await position.fix()
      locating.value = false
      if (!found) void alert((await position.denied()) ? '您禁用了定位权限，请启用！' : '定位获取失败，请重试！')
    }

    const extra = () => <FieldButton icon="replay" label="刷新位置" disabled={locating.value} onClick={locate} />

    return () => (
      <TextField
        required
        readonly
        label="当前位置："
        placeholder="当前位置"
        modelValue={props.sentFrom ? placeInWords(props.sentFrom) : locating.value ? LOCATING : props.fix.address}
        v-slots={props.sentFrom ? {} : { extra }}
      />
    )
  },
  { props: ['fix', 'sentFrom'] },
)
