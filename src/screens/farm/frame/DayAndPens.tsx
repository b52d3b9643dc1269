import type { FunctionalComponent } from 'vue'
import { PenFields } from './PenFields'
import { RecordDateField } from './RecordDateField'
import type { Pens } from './usePens'

/** With these nearly every record begins: its day, and the pens that it concerns. */
export const DayAndPens: FunctionalComponent<{ record: { date: string }; pens: Pens }> = ({ record, pens }) => (
  <>
    <RecordDateField v-model={record.date} />
    <PenFields pens={pens} />
  </>
)
DayAndPens.props = ['record', 'pens']
