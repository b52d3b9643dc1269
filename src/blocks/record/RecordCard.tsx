import { RecordPart } from './RecordPart'
import { type RecordRow, RecordRows } from './RecordRows'

interface RecordCardProps<R> {
  record: R
  rows: RecordRow<R>[]
  title?: string
  folds?: boolean
}

/** A part of a record that holds nothing but rows. */
export const RecordCard = <R extends object>({ record, rows, title, folds }: RecordCardProps<R>) => (
  <RecordPart title={title} folds={folds}>
    <RecordRows record={record} rows={rows} />
  </RecordPart>
)
