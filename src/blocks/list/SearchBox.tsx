import { Search, type SearchInstance } from 'vant'
import { defineComponent, type PropType, ref } from 'vue'
import { network, useView } from '#platform'
import type { ListFunctions, ListState } from './usePagedList'

/** A tap leaves the box before it reaches what it is meant for, such as a row or the button that searches. */
const TAP = 300

/** The box above a list. It searches with every letter, or only when it is asked to. */
export const SearchBox = defineComponent({
  props: {
    list: { type: Object as PropType<Pick<ListState, 'keyword' | 'search'>>, required: true },
    hint: String,
    whenAsked: Boolean,
    /** To leave the box is to ask. */
    whenLeft: Boolean,
  },
  emits: { search: () => true },
  setup(props, { emit }) {
    const box = ref<SearchInstance>()
    const typed = ref('')
    const text = (): string => (props.whenAsked ? typed.value : props.list.keyword)
    const hideKeyboard = (): void => box.value?.blur()

    function search(keyword: string): void {
      emit('search')
      const keeps = props.whenAsked && !props.whenLeft
      void props.list.search(keyword, keeps ? props.list.keyword : '')
      if (!keeps && !network.connected) typed.value = ''
    }

    function type(keyword: string): void {
      if (props.whenAsked) typed.value = keyword
      else search(keyword)
    }

    function do_list_search(): void {
      hideKeyboard()
      search(text())
    }
    const view = useView<ListFunctions>()
    view.functions({ do_list_search })

    function leave(): void {
      if (!props.whenLeft) return
      setTimeout(() => view.alive && typed.value !== props.list.keyword && search(typed.value), TAP)
    }

    return () => (
      <div class="paged-search">
        <Search
          ref={box}
          autocomplete="off"
          modelValue={text()}
          placeholder={props.hint}
          clearTrigger="always"
          onUpdate:modelValue={type}
          onBlur={leave}
          onClear={props.whenAsked ? do_list_search : hideKeyboard}
          onSearch={do_list_search}
        />
        {props.whenAsked && (
          <button type="button" class="paged-tool" onClick={do_list_search}>
            搜索
          </button>
        )}
      </div>
    )
  },
})
