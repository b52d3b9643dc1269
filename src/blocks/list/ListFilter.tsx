import { Button, CellGroup, Icon, Search } from 'vant'
import { defineComponent, reactive, ref, type SetupContext, type VNodeChild } from 'vue'
import { Sheet } from '#blocks/page'
import './filter.css'
import './list.css'

interface ListFilterProps<Values> {
  /** What the empty keyword box says; without it there is none. */
  search?: string
  /** What the list is loaded by. It changes only when the user confirms, and goes back to how it began on a reset. */
  values?: Values
  /** Draws the fields, which change a copy of the values. */
  fields?: (draft: Values) => VNodeChild
  onFind: (keyword: string) => unknown
}

/** A button that opens the keyword and the other fields by which a list is narrowed. */
export const ListFilter = defineComponent(
  <Values extends object>(props: ListFilterProps<Values>, _context: SetupContext) => {
    const unfiltered = { ...props.values }
    const draft = reactive({ ...unfiltered })
    const typed = ref('')
    const keyword = ref('')
    const open = ref(false)
    const narrows = (): boolean => !!keyword.value || JSON.stringify({ ...props.values }) !== JSON.stringify(unfiltered)

    function show(): void {
      Object.assign(draft, props.values)
      typed.value = keyword.value
      open.value = true
    }

    function find(values: object, wanted: string): void {
      Object.assign(props.values ?? {}, values)
      keyword.value = wanted
      open.value = false
      props.onFind(wanted)
    }
    const confirm = (): void => find(draft, typed.value.trim())

    return () => [
      <button type="button" class="paged-tool" aria-expanded={open.value} onClick={show}>
        <Icon name="filter-o" aria-hidden="true" />
        {narrows() ? '已筛选' : '筛选'}
      </button>,
      <Sheet v-model:show={open.value}>
        <div class="filter-fields">
          {props.search && (
            <Search autocomplete="off" v-model={typed.value} placeholder={props.search} onSearch={confirm} />
          )}
          {props.fields && <CellGroup>{props.fields(draft as Values)}</CellGroup>}
        </div>
        <div class="filter-buttons">
          <Button onClick={() => find(unfiltered, '')}>重置</Button>
          <Button type="primary" onClick={confirm}>
            查询
          </Button>
        </div>
      </Sheet>,
    ]
  },
  { props: ['search', 'values', 'fields', 'onFind'] },
)
