import { defineComponent, type PropType } from 'vue'
import './list.css'

export interface State {
  text: string
  colour: string
}

/** One record in a list: who, what and how many, then the details, with its state at the right. */
export const Row = defineComponent({
  props: { title: String, what: String, state: Object as PropType<State>, chosen: Boolean },
  emits: { open: () => true },
  setup:
    (props, { slots, emit }) =>
    () => (
      <button type="button" class={['card row', { 'row-chosen': props.chosen }]} onClick={() => emit('open')}>
        <span class="row-head">
          <strong>{props.title}</strong>
          {props.state && (
            <span class="row-state" style={{ '--state': props.state.colour }}>
              {props.state.text}
            </span>
          )}
        </span>
        {props.what && <span class="row-what">{props.what}</span>}
        {slots.default?.()}
      </button>
    ),
})
