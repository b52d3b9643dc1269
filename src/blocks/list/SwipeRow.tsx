import { Button, Icon, SwipeCell, type SwipeCellInstance } from 'vant'
import { defineComponent, type PropType, ref } from 'vue'
import './list.css'

interface RowAction {
  text: string
  /** What can't be taken back stands out. */
  danger?: boolean
  run: () => unknown
}

/** Holds a row that shows actions when it is pushed to the left, or by the sign at its end, and closes when one of them has ended. */
export const SwipeRow = defineComponent({
  props: {
    actions: { type: Array as PropType<RowAction[]>, default: () => [] },
    /** The usual action, which stands last. */
    onDelete: Function as PropType<() => unknown>,
  },
  setup(props, { slots }) {
    const cell = ref<SwipeCellInstance>()
    const busy = ref(false)
    const isOpen = ref(false)

    async function act(action: RowAction): Promise<void> {
      busy.value = true
      try {
        await action.run()
      } finally {
        busy.value = false
        cell.value?.close('outside')
      }
    }

    const actions = (): RowAction[] =>
      props.onDelete ? [...props.actions, { text: '删除', danger: true, run: props.onDelete }] : props.actions

    const right = () =>
      actions().map(action => (
        <Button square type={action.danger ? 'danger' : 'primary'} disabled={busy.value} onClick={() => act(action)}>
          {action.text}
        </Button>
      ))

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

    return () => {
      const acts = actions().length > 0
      return (
        <SwipeCell
          ref={cell}
          class="row-swipe"
          beforeClose={() => !busy.value}
          onOpen={() => (isOpen.value = true)}
          onClose={() => (isOpen.value = false)}
          v-slots={{ default: () => [slots.default?.(), acts && more()], right: acts ? right : undefined }}
        />
      )
    }
  },
})
