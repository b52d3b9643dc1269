import { defineComponent, ref } from 'vue'
import { FieldButton, TextField } from '#blocks/form'
import type { Position } from '#blocks/phone'
import { alert, position } from '#platform'

/** Stands in the field, but is no position. */
export const LOCATING = '获取位置中...'

/** Where the phone is, with a button that asks at once. */
export const PositionField = defineComponent(
  ({ fix }: { fix: Position }) => {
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
        modelValue={locating.value ? LOCATING : fix.address}
        v-slots={{ extra }}
      />
    )
  },
  { props: ['fix'] },
)
