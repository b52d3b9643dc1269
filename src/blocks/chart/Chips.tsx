/*
 * Draws the entries as buttons in a grid of columns; the caller holds the choice and passes it
 * back as chosen.
 */
import type { FunctionalComponent } from 'vue'
import type { PickerEntry } from '#requests'
import './chips.css'

/** A few words side by side, of which a tap chooses one. */
export const Chips: FunctionalComponent<{
  label: string
  entries: PickerEntry[]
  chosen?: string
  columns?: number
  onChoose: (value: string) => void
}> = ({ label, entries, chosen, columns = 3, onChoose }) => (
  <fieldset class="chips" aria-label={label} style={{ '--columns': columns }}>
    {entries.map(({ value, text }) => (
      <button type="button" key={value} aria-pressed={value === chosen} onClick={() => onChoose(value)}>
        {text}
      </button>
    ))}
  </fieldset>
)
// Without this list Vue would also hand onChoose to the fieldset as a listener.
Chips.props = ['label', 'entries', 'chosen', 'columns', 'onChoose']
