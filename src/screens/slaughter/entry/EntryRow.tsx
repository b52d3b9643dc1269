import { minuteOf } from '#blocks/dates'
import { Ends, Row, TONES } from '#blocks/list'
import { codeOf, type tzapp } from '#requests'
import { ENTRY_STATES } from '#subjects/certificates'

const COLOURS = [TONES.amber, TONES.green, TONES.red]

export function EntryRow({ entry, onOpen }: { entry: tzapp.EntryRow; onOpen: () => unknown }) {
  const state = codeOf(entry._instore_status) ?? -1
  return (
    <Row
      title={entry._owner ?? ''}
      what={`${entry._amount ?? 0}头`}
      state={{ text: ENTRY_STATES[state], colour: COLOURS[state] }}
      onOpen={onOpen}
    >
      <span>{entry._origin_from}</span>
      <Ends left={`检疫证号 ${entry._quarantine_no ?? ''}`} right={minuteOf(entry._input_time_f)} />
    </Row>
  )
}
EntryRow.props = ['entry', 'onOpen']
