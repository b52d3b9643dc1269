import { Search, type SearchInstance } from 'vant'
import { defineComponent, type PropType, ref } from 'vue'
import { useView } from '#platform'
import type { ListFunctions, ListState } from './usePagedList'

/** The box above a list. It searches with every letter, or only when it is asked to. */
export const SearchBox = defineComponent({
  props: {
    list: { type: Object as PropType<Pick<ListState, 'keyword' | 'search'>>, required: true },
    hint: String,
    whenAsked: Boolean,
  },
  emits: { search: () => true },
  setup(props, { emit }) {
    const box = ref<SearchInstance>()
    const typed = ref('')
    const text = (): string => (props.whenAsked ? typed.value : props.list.keyword)
    const hideKeyboard = (): void => box.value?.blur()

    function search(keyword: string): void {
      emit('search')
      void props.list.search(keyword, props.whenAsked ? props.list.keyword : '')
    }

    function type(keyword: string): void {
      if (props.whenAsked) typed.value = keyword
      else search(keyword)
    }

    function do_list_search(): void {
      hideKeyboard()
      search(text())
    }
    useView<ListFunctions>().functions({ do_list_search })

    return () => (
      <div class="paged-search">
        <Search
          ref={box}
          modelValue={text()}
          placeholder={props.hint}
          clearTrigger="always"
          onUpdate:modelValue={type}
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
