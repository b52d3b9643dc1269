import { defineComponent } from 'vue'

/** What comes and goes with the result. It is drawn when it is first needed, and from then on only hidden. */
export const While = defineComponent(
  (props: { holds: boolean }, { slots }) => {
    let drawn = false
    return () => {
      drawn ||= props.holds
      return drawn && <div v-show={props.holds}>{slots.default?.()}</div>
    }
  },
  { props: ['holds'] },
)
