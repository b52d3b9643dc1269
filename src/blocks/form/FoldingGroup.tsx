import { CellGroup, Icon } from 'vant'
import { defineComponent, ref } from 'vue'
import './form.css'

/** Fields under a title that folds them away. They stay part of the form meanwhile, and are still required. */
export const FoldingGroup = defineComponent(
  (props: { title: string }, { slots }) => {
    const open = ref(true)
    return () => (
      <section aria-label={props.title}>
        <button
          type="button"
          class="van-cell-group__title folding-title"
          aria-expanded={open.value}
          onClick={() => (open.value = !open.value)}
        >
          {props.title}
          <Icon name={open.value ? 'arrow-up' : 'arrow-down'} aria-hidden="true" />
        </button>
        <CellGroup inset v-show={open.value}>
          {slots.default?.()}
        </CellGroup>
      </section>
    )
  },
  { props: ['title'] },
)
