import { Icon } from 'vant'
import { defineComponent, onMounted, ref } from 'vue'
import { UNFOLD } from './sight'
import './form.css'

/**
 * Cards of fields under a title that folds them away. They stay part of the form meanwhile, and are still required.
 * A `mark` stands behind the title.
 */
export const FoldingGroup = defineComponent(
  (props: { title: string }, { slots }) => {
    const open = ref(true)
    const group = ref<HTMLElement>()
    onMounted(() => group.value?.addEventListener(UNFOLD, () => (open.value = true)))
    return () => (
      <section ref={group} class="folding" aria-label={props.title}>
        <button
          type="button"
          class="van-cell-group__title folding-title"
          aria-expanded={open.value}
          onClick={() => (open.value = !open.value)}
        >
          <span>
            {props.title} {slots.mark?.()}
          </span>
          <Icon name={open.value ? 'arrow-up' : 'arrow-down'} aria-hidden="true" />
        </button>
        <div v-show={open.value}>{slots.default?.()}</div>
      </section>
    )
  },
  { props: ['title'] },
)
