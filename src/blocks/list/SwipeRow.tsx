import { Button, SwipeCell, type SwipeCellInstance } from 'vant'
import { defineComponent, type PropType, ref } from 'vue'
import './list.css'

interface RowAction {
  text: string
  /** What can't be taken back stands out. */
  danger?: boolean
  run: () => unknown
}

/** Holds a row that shows actions when it is pushed to the left, and closes when one of them has ended. */
export const SwipeRow = defineComponent({
  props: {
    actions: { type: Array as PropType<RowAction[]>, default: () => [] },
    /** The usual action, which stands last. */
    onDelete: Function as PropType<() => unknown>,
  },
  setup(props, { slots }) {
    const cell = ref<SwipeCellInstance>()
    const busy = ref(false)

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

    return () => (
      <SwipeCell
        ref={cell}
        class="row-swipe"
        beforeClose={() => !busy.value}
        v-slots={{ default: slots.default, right: actions().length ? right : undefined }}
      />
    )
  },
})
