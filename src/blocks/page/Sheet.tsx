import { Popup } from 'vant'
import { defineComponent } from 'vue'
import { comesUp, useView } from '#platform'

/** Something that slides in from below, and goes again with the back key or a tap beside it. */
export const Sheet = defineComponent({
  props: { show: Boolean },
  emits: { 'update:show': (_show: boolean) => true },
  setup(props, { slots, emit }) {
    const hide = (): void => emit('update:show', false)
    useView().onBack(() => (props.show ? hide() : false))
    return () => (
      <Popup
        aria-label="底部面板"
        show={props.show}
        position="bottom"
        round
        safeAreaInsetBottom
        teleport="body"
        // Left to the control, the shade would be a button without a name.
        closeOnClickOverlay={false}
        onClickOverlay={hide}
        onOpen={comesUp}
      >
        {slots.default?.()}
      </Popup>
    )
  },
})
