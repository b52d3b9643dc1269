import type { VNode, VNodeChild } from 'vue'
import { TextButton } from '#blocks/page'
import { type Opens, tapOf, useView, type View } from '#platform'
import './record.css'

/** One line of a record that is only read. */
export interface RecordRow<R> {
  label: string
  /** Explains the label, in smaller letters below it. */
  hint?: string
  /** A field of the record, or what is made of several. */
  value: (keyof R & string) | ((record: R) => VNodeChild)
  /** Stands in place of an empty value. */
  otherwise?: string
  /** Whether the record has this row at all. */
  when?: (record: R) => unknown
  /** Where a tap on the value leads, or what it does. */
  open?: (record: R) => Opens
}

interface RecordRowsProps<R> {
  record: R
  rows: RecordRow<R>[]
  title?: string
}

/** A record as a table says it: screens that show the same record in other ways have other tables. */
export function RecordRows<R extends object>({ record, rows, title }: RecordRowsProps<R>): VNode | null {
  const view = useView()
  const lines = rows.map(
    (row, place) =>
      (!row.when || !!row.when(record)) && (
        <div key={place}>
          <dt>
            {row.label}
            {row.hint && <small>{row.hint}</small>}
          </dt>
          <dd>{contentOf(row, record, view)}</dd>
        </div>
      ),
  )
  if (!lines.some(Boolean)) return null
  return (
    <>
      {title && <h3 class="record-title">{title}</h3>}
      <dl class="record">{lines}</dl>
    </>
  )
}

function contentOf<R>({ value, otherwise, open }: RecordRow<R>, record: R, view: View): VNodeChild {
  const found = typeof value === 'function' ? value(record) : (record[value] as VNodeChild)
  const text = isNothing(found) ? otherwise : found
  const follow = isNothing(text) ? undefined : tapOf(open?.(record), view)
  return follow ? <TextButton onClick={follow}>{text}</TextButton> : text
}

/** A place that was put together of empty parts is a blank. */
const isNothing = (value: unknown): boolean => value === undefined || value === null || String(value).trim() === ''
