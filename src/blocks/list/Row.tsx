import { Icon } from 'vant'
import { defineComponent, type FunctionalComponent, type PropType, type VNodeChild } from 'vue'
import { type Opens, tapOf, useView } from '#platform'
import './list.css'

export interface Mark {
  text?: string | null
  /** Says the state or kind at a glance; the text keeps its contrast whatever it is. */
  colour?: string
}

/** A word in a frame of its own colour. */
export const Label: FunctionalComponent<Mark> = ({ text, colour }) =>
  text ? (
    <span class="label" style={colour && { '--colour': colour }}>
      {text}
    </span>
  ) : null

/** One record in a list: who, what and how many, then the details, with its state at the right. */
export const Row = defineComponent({
  props: {
    title: String,
    what: String,
    state: Object as PropType<Mark>,
    /** While rows are chosen, whether this one is. */
    chosen: { type: Boolean, default: undefined },
    /** Where a tap leads, or what it does; without it, the row is only read. */
    onOpen: [Object, Function] as PropType<Exclude<Opens, string | boolean>>,
  },
  setup(props, { slots }) {
    const view = useView()
    const content = () => [
      <span class="row-head">
        {props.chosen !== undefined && (
          <Icon class="row-mark" aria-hidden="true" name={props.chosen ? 'checked' : 'circle'} size={22} />
        )}
        <strong>{slots.title?.() ?? props.title}</strong>
        {props.state?.text && <Label {...props.state} />}
      </span>,
      props.what && <span class="row-what">{props.what}</span>,
      slots.default?.(),
    ]
    return () => {
      const tap = tapOf(props.onOpen, view)
      if (!tap) return <div class="card row">{content()}</div>
      return (
        <button
          type="button"
          class={['card row', { 'row-chosen': props.chosen }]}
          aria-pressed={props.chosen}
          onClick={tap}
        >
          {content()}
        </button>
      )
    }
  },
})

/** Two details of a row on one line, one at each end. */
export const Ends: FunctionalComponent<{ left?: VNodeChild; right?: VNodeChild }> = ({ left, right }) => (
  <span class="row-ends">
    <span>{left}</span>
    <span>{right}</span>
  </span>
)

/** A row that leads nowhere: a name, perhaps a note below it, and as its children the figures at the right. */
export const FigureRow: FunctionalComponent<{ title: string; note?: string }> = ({ title, note }, { slots }) => (
  <div class="card row-figures">
    <div>
      <strong>{title}</strong>
      {note && <small>{note}</small>}
    </div>
    <div>{slots.default?.()}</div>
  </div>
)
