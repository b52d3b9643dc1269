import { Badge, Cell, Icon } from 'vant'
import type { FunctionalComponent, VNode, VNodeChild } from 'vue'
import { hasScreen } from '#platform'
import type { Count, Counts, Entry } from './menu'

export interface EntryProps {
  entry: Entry
  counts: Counts
  /** There is no screen behind it. */
  dimmed: boolean
  /** It can't be opened now. */
  resting: boolean
  open: () => void
}

type Figure = Count & { value: string }

/** The figures of an entry that have something to say. Until the server has answered, numbers are 0. */
const figuresOf = ({ entry, counts }: EntryProps): Figure[] =>
  entry.counts
    .filter(({ shown }) => !shown || shown(counts))
    .map(figure => {
      const [value = figure.words ? '' : '0', unit] = figure.reads?.(counts) ?? [counts[figure.field], figure.unit]
      return { ...figure, value, unit }
    })
    .filter(({ value }) => value)

/** On a tile there is no room beside the badge, so the caption comes into it as `lead`. */
const badgeOf = ({ value, unit = '', words, doneIn, isTotal }: Figure, lead = ''): VNodeChild => {
  if (words) return lead + value
  const calls = value !== '0' && !isTotal && (!doneIn || hasScreen(doneIn))
  return <Badge content={lead + value + unit} class={!calls && 'menu-none'} />
}

const segmenter = new Intl.Segmenter('zh', { granularity: 'word' })

/** A long label goes on in the next line after a word, which Chinese doesn't mark. */
const inWords = (label: string): VNodeChild[] =>
  [...segmenter.segment(label)].flatMap(({ segment }) => [segment, <wbr />])

export const EntryTile: FunctionalComponent<EntryProps> = props => (
  <button type="button" class={['menu-tile', props.dimmed && 'menu-dimmed']} onClick={props.open}>
    <span class="menu-icon">
      <Icon name={props.entry.icon} size={26} aria-hidden="true" />
      {figuresOf(props).map(figure => (
        <span class="menu-count">{badgeOf(figure, figure.caption)}</span>
      ))}
    </span>
    <span>{inWords(props.entry.label)}</span>
  </button>
)

export const EntryRow: FunctionalComponent<EntryProps> = props => {
  const figures = figuresOf(props)
  const counts = (): VNode[] =>
    figures.map(figure => (
      <span class="menu-count">
        {figure.caption}
        {badgeOf(figure)}
      </span>
    ))
  const place = figures.some(({ caption }) => caption) ? 'label' : 'value'
  return (
    <Cell
      isLink={!!props.entry.opens}
      center
      class={props.dimmed && 'menu-dimmed'}
      title={props.entry.label}
      onClick={props.open}
      v-slots={figures.length ? { [place]: counts } : {}}
    />
  )
}

/** Figures so large that they are read without stopping. */
export const EntryFigures: FunctionalComponent<EntryProps> = props => {
  const figures = figuresOf(props)
  const { label, icon = 'arrow', opens } = props.entry
  const leads = !!opens && !props.dimmed
  return (
    <button type="button" class="menu-figures" disabled={!leads || props.resting} onClick={props.open}>
      <span class="menu-heading">
        {label}
        {leads && <Icon name={icon} />}
      </span>
      {/* Three in a row, or two where one would be left over. */}
      <span class="menu-numbers" style={`--columns: ${figures.length % 3 ? Math.min(figures.length, 2) : 3}`}>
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
