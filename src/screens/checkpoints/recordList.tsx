import { Ends } from '#blocks/list'
import type { app_qov } from '#requests'

/** What the lists of records learn from the entry that opened them. */
export interface RecordsShown {
  title?: string
  /** The id of that entry. */
  data_title?: string
  /** Only the records of this day, or of "today". */
  param_oneday?: string
}

/** The last line of their rows. */
export const Entered = ({ record }: { record: Pick<app_qov.RoadCheckRow, 'input_username' | 'input_time'> }) => (
  <Ends left={record.input_username} right={`${record.input_time ?? ''} 录入`} />
)
