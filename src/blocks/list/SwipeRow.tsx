import { Button, Icon, SwipeCell, type SwipeCellInstance } from 'vant'
import { defineComponent, type PropType, ref } from 'vue'
import './list.css'

/** Holds a row that shows actions when it is pushed to the left, or by the sign at its end, and closes when one of them has ended. */
export const SwipeRow = defineComponent({
  props: {
    onChange: Function as PropType<() => unknown>,
    /** Without it nothing can be done with the row. */
    onDelete: Function as PropType<() => unknown>,
  },
  setup(props, { slots }) {
    const cell = ref<SwipeCellInstance>()
    const busy = ref(false)
    const isOpen = ref(false)

    async function act(run: () => unknown): Promise<void> {
      busy.value = true
      try {
        await run()
      } finally {
        busy.value = false
        cell.value?.close('outside')
      }
    }

    const action = (text: string, type: 'primary' | 'danger', run?: () => unknown) =>
      run && (
        <Button square type={type} disabled={busy.value} onClick={() => act(run)}>
          {text}
        </Button>
      )
    const right = () => [action('修改', 'primary', props.onChange), action('删除', 'danger', props.onDelete)]

    /** A click that reaches the control closes it. */
    function open(click: MouseEvent): void {
      if (isOpen.value) return
      click.stopPropagation()
      cell.value?.open('right')
    }

    const more = () => (
      <button type="button" class="row-more" aria-label="更多操作" aria-expanded={isOpen.value} onClick={open}>
        <Icon name="ellipsis" size={22} />
      </button>
    )

    return () => (
      <SwipeCell
        ref={cell}
        class="row-swipe"
        beforeClose={() => !busy.value}
        onOpen={() => (isOpen.value = true)}
        onClose={() => (isOpen.value = false)}
        v-slots={{
          default: () => [slots.default?.(), props.onDelete && more()],
          right: props.onDelete && right,
        }}
      />
    )
  },
})
