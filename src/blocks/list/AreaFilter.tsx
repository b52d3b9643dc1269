import { Button, Icon } from 'vant'
import { defineComponent, type PropType, ref, shallowRef } from 'vue'
import { useChoices } from '#blocks/form'
import { Retry, Sheet } from '#blocks/page'
import { type Ask, type PickerEntry, silently, useAsk } from '#requests'
import './filter.css'
import './list.css'

const LEVELS = 3
const EVERYWHERE = '全部地区'

/** A button that says to which area a list is narrowed, and opens the areas in three columns. */
export const AreaFilter = defineComponent({
  props: { tree: { type: Function as PropType<(ask: Ask) => Promise<PickerEntry[] | undefined>>, required: true } },
  emits: {
    /** The ids from the first level to the last with commas between them, and their entries; none for everywhere. */
    choose: (_ids: string, _path: PickerEntry[]) => true,
  },
  setup(props, { emit }) {
    const ask = useAsk()
    // The list does without its areas, so only who opens them learns that they are missing.
    const quietly: Ask = (operation, args, policy) =>
      ask(operation, args, { offline: silently, failed: silently, ...policy })
    const areas = useChoices(() => props.tree(quietly))
    const open = ref(false)
    const label = ref('')
    const tapped = shallowRef<PickerEntry[]>()
    const marked = (): PickerEntry[] => tapped.value ?? firstOfEach(areas.entries)

    function tap(entry: PickerEntry, level: number): void {
      tapped.value = [...marked().slice(0, level), entry]
      if (!leadsOn(entry, level)) choose(tapped.value)
    }

    function choose(path: PickerEntry[]): void {
      open.value = false
      label.value = path.map(({ text }) => text).join()
      emit('choose', path.map(({ value }) => value).join(), path)
    }

    function reset(): void {
      tapped.value = undefined
      choose([])
    }

    const column = (entries: PickerEntry[] | undefined, level: number) => (
      <div>
        {entries?.map(entry => (
          <button type="button" aria-current={marked()[level] === entry} onClick={() => tap(entry, level)}>
            {entry.text}
            {leadsOn(entry, level) && <Icon name="arrow" aria-hidden="true" />}
          </button>
        ))}
      </div>
    )

    return () => [
      <button type="button" class="paged-tool" aria-expanded={open.value} onClick={() => (open.value = true)}>
        <span class="van-ellipsis">{label.value || EVERYWHERE}</span>
        <Icon name="arrow-down" aria-hidden="true" />
      </button>,
      <Sheet v-model:show={open.value}>
        {areas.missing ? (
          <Retry onRetry={areas.load} />
        ) : (
          <div class="filter-areas">{[areas.entries, marked()[0]?.children, marked()[1]?.children].map(column)}</div>
        )}
        <div class="filter-buttons">
          <Button onClick={reset}>重置</Button>
        </div>
      </Sheet>,
    ]
  },
})

const leadsOn = ({ children }: PickerEntry, level: number): boolean => level < LEVELS - 1 && !!children?.length

const firstOfEach = ([first]: PickerEntry[]): PickerEntry[] =>
  first ? [first, ...firstOfEach(first.children ?? [])] : []
