import { defineComponent } from 'vue'
import { RecordPart } from '#blocks/record'
import { useView } from '#platform'
import { EntryPanel } from './EntryPanel'
import { RoadChecks } from './RoadChecks'
import { SelfTestPanel } from './SelfTestPanel'
import { TripPanel } from './TripPanel'
import type { Linked } from './useLinkedRecords'

interface LinkedRecordsProps {
  from: Linked
  /** What the map of the track is told about the consignment, if not the trip itself. */
  trackDetail?: object
}

/** A folded panel for each record that a certificate has. */
export const LinkedRecords = defineComponent(
  (props: LinkedRecordsProps) => {
    const view = useView()
    return () => {
      const trip = props.from.trip.record
      const checks = props.from.roadChecks.record?.list
      const selfTest = props.from.selfTest.record
      const entry = props.from.entry.record
      return (
        <>
          {trip?.stz_num && (
            <RecordPart folds title="行程资料">
              <TripPanel view={view} trip={trip} trackDetail={props.trackDetail ?? trip} />
            </RecordPart>
          )}
          {!!checks?.length && (
            <RecordPart folds title="公路检查站检查资料">
              <RoadChecks view={view} checks={checks} />
            </RecordPart>
          )}
          {selfTest?.fzzw_guid && (
            <RecordPart folds title="屠宰厂猪瘟自检资料">
              <SelfTestPanel test={selfTest} />
            </RecordPart>
          )}
          {entry?._instore_guid && (
            <RecordPart folds title="屠宰进场资料">
              <EntryPanel entry={entry} />
            </RecordPart>
          )}
        </>
      )
    }
  },
  { props: ['from', 'trackDetail'] },
)
