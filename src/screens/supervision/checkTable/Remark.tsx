import { defineComponent, ref } from 'vue'
import { TextButton } from '#blocks/page'

const LONG = 100

/** The remark on an item. A long one that `folds` shows only its beginning until it is asked for. */
export const Remark = defineComponent(
  (props: { text: string; folds: boolean }) => {
    const whole = ref(false)
    return () => {
      const text = `备注：${props.text}`
      const isLong = props.folds && text.length > LONG
      return (
        <div class="check-remark">
          <p class={{ 'check-remark-folded': isLong && !whole.value }}>{text}</p>
          {isLong && (
            <TextButton onClick={() => (whole.value = !whole.value)}>
              {whole.value ? '隐藏详情' : '查看详情'}
            </TextButton>
          )}
        </div>
      )
    }
  },
  { props: ['text', 'folds'] },
)
