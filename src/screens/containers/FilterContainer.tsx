import { ref } from 'vue'
import { Container, Panel } from '../../blocks/Container'
import { defineScreen, type Extras } from '../../platform'

/** A list with a screen that filters it. The list says whether there is something to filter. */
export default defineScreen<{ title: string; list_page: string; filter: string } & Extras>(view => {
  const { title, list_page, filter, ...more } = view.extras
  const offered = ref(false)
  const filtering = ref(false)
  const set = (state: typeof offered, value: boolean) => () => {
    state.value = value
  }
  view.functions({
    showBtn: set(offered, true),
    hideBtn: set(offered, false),
    hideQuery: set(filtering, false),
  })
  return () => (
    <Container
      title={title}
      address={`pages/${list_page}`}
      id={list_page}
      extras={more}
      v-slots={{
        right: () =>
          offered.value &&
          filter && (
            <button type="button" onClick={set(filtering, !filtering.value)}>
              筛选
            </button>
          ),
        default: () => <Panel v-model:show={filtering.value} address={`pages/${filter}`} />,
      }}
    />
  )
})
