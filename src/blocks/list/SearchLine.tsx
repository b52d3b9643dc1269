import { Search } from 'vant'
import type { FunctionalComponent } from 'vue'
import './list.css'

interface SearchLineProps {
  modelValue?: string
  'onUpdate:modelValue'?: (text: string) => void
  placeholder: string
  button: string
  onSearch: () => unknown
}

/** A box with its button, as it stands above lists, for a screen that does the searching itself. */
export const SearchLine: FunctionalComponent<SearchLineProps> = ({ button, ...box }) => (
  <div class="paged-search">
    <Search autocomplete="off" {...box} clearTrigger="always" />
    <button type="button" class="paged-tool" onClick={box.onSearch}>
      {button}
    </button>
  </div>
)
SearchLine.inheritAttrs = false
