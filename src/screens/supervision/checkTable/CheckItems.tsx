import { Icon } from 'vant'
import { defineComponent, onUnmounted, reactive, ref, type VNodeChild } from 'vue'
import { Sheet } from '#blocks/page'
import { type CheckTable, type Entry, titleOf } from './checkTable'
import './checkTable.css'

/** What stands under an item's title. It has to stay the same function, or all items are drawn anew. */
export type ItemBody = (entry: Entry) => VNodeChild

const elements = new WeakMap<Entry, Element>()

export const scrollToItem = (entry: Entry): void => elements.get(entry)?.scrollIntoView({ block: 'center' })

/** More than fill a screen. */
const AT_ONCE = 20

/** How many items are drawn by now: the first at once, and some more after each frame. */
function useGrowing(total: () => number): () => number {
  const drawn = ref(AT_ONCE)
  let next = requestAnimationFrame(() => {
    next = requestAnimationFrame(grow)
  })
  function grow(): void {
    drawn.value = drawn.value + AT_ONCE < total() ? drawn.value + AT_ONCE : Number.POSITIVE_INFINITY
    if (drawn.value < total()) next = requestAnimationFrame(grow)
  }
  onUnmounted(() => cancelAnimationFrame(next))
  return () => drawn.value
}

/** The groups and items of a check table; without a body only their titles. */
export const CheckItems = defineComponent(
  (props: { table: CheckTable; body?: ItemBody }) => {
    const hint = reactive({ shown: false, text: '' })
    const explain = (text: string): unknown => Object.assign(hint, { shown: true, text })
    const drawn = useGrowing(() => props.table.groups.flatMap(({ entries }) => entries).length)
    const Hint = () => (
      <Sheet v-model:show={hint.shown}>
        <section class="check-hint" aria-label="说明">
          <h2>说明</h2>
          <p tabindex={0}>{hint.text}</p>
        </section>
      </Sheet>
    )

    return () => {
      const { table, body } = props
      let left = drawn()
      function due(entries: Entry[]): Entry[] {
        const some = entries.slice(0, left)
        left -= some.length
        return some
      }
      return (
        <div>
          {table.groups.length > 0 && (
            <h2 class="check-table-name">
              {table.name} <small>{table.number}</small>
            </h2>
          )}
          {table.groups.map(({ name, entries }, place) => (
            <section key={place} class="card check-group" style={{ '--items': entries.length }}>
              <h3>{name}</h3>
              {due(entries).map((entry, row) => (
                <Item key={row} entry={entry} body={body} explain={explain} />
              ))}
            </section>
          ))}
          <Hint />
        </div>
      )
    }
  },
  { props: ['table', 'body'] },
)

const Item = defineComponent(
  (props: { entry: Entry; body?: ItemBody; explain: (text: string) => unknown }) => {
    const remember = (element: unknown): unknown => element && elements.set(props.entry, element as Element)
    return () => {
      const { entry, body, explain } = props
      const title = titleOf(entry.item)
      const hint = entry.item.input_desc
      return (
        <fieldset ref={remember} class="check-item" aria-label={title}>
          <p class="check-item-title">
            {title}
            {hint && (
              <button type="button" class="check-item-hint" aria-label="说明" onClick={() => explain(hint)}>
                <Icon name="info-o" />
              </button>
            )}
          </p>
          {body?.(entry)}
        </fieldset>
      )
    }
  },
  { props: ['entry', 'body', 'explain'] },
)
