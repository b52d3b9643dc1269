import { Badge, Cell, Icon } from 'vant'
import type { FunctionalComponent, VNode } from 'vue'
import type { Count, Counts, Entry } from './menu'

export interface EntryProps {
  entry: Entry
  counts: Counts
  open: () => void
}

type Figure = Count & { value: string }

/** The figures of an entry that have something to say. Until the server has answered they are 0. */
const figuresOf = ({ entry, counts }: EntryProps): Figure[] =>
  entry.counts
    .filter(({ shown }) => !shown || shown(counts))
    .map(figure => ({ ...figure, value: counts[figure.field] ?? '0' }))
    .filter(({ value }) => value)

const EntryBadge: FunctionalComponent<{ figure: Figure }> = ({ figure: { value, unit = '', caption } }) => (
  <span class="menu-count">
    {caption}
    <Badge content={value + unit} class={value === '0' && 'menu-none'} />
  </span>
)

export const EntryTile: FunctionalComponent<EntryProps> = props => (
  <button type="button" class="menu-tile" onClick={props.open}>
    <span class="menu-icon">
      <Icon name={props.entry.icon} size={26} aria-hidden="true" />
      {figuresOf(props).map(figure => (
        <EntryBadge figure={figure} />
      ))}
    </span>
    {props.entry.label}
  </button>
)

export const EntryRow: FunctionalComponent<EntryProps> = props => {
  const figures = figuresOf(props)
  const counts = (): VNode[] => figures.map(figure => <EntryBadge figure={figure} />)
  const place = figures.some(({ caption }) => caption) ? 'label' : 'value'
  return (
    <Cell
      isLink
      center
      title={props.entry.label}
      onClick={props.open}
      v-slots={figures.length ? { [place]: counts } : {}}
    />
  )
}

/** Figures so large that they are read without stopping. */
export const EntryFigures: FunctionalComponent<EntryProps> = props => {
  const figures = figuresOf(props)
  return (
    <button type="button" class="menu-figures" onClick={props.open}>
      <span class="menu-heading">
        {props.entry.label}
        <Icon name="arrow" />
      </span>
      {/* Three in a row, or two where one would be left over. */}
      <span class="menu-numbers" style={`--columns: ${figures.length % 3 ? 2 : 3}`}>
        {figures.map(({ value, unit, caption }) => (
          <span class="menu-number">
            <b>{value}</b>
            {unit}
            {caption && <small>{caption}</small>}
          </span>
        ))}
      </span>
    </button>
  )
}
