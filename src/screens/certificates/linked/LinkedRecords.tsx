import { defineComponent, type VNodeChild } from 'vue'
import { TextButton } from '#blocks/page'
import { RecordPart } from '#blocks/record'
import { useView } from '#platform'
import { EntryPanel } from './EntryPanel'
import { RoadChecks } from './RoadChecks'
import { SelfTestPanel } from './SelfTestPanel'
import { TripPanel } from './TripPanel'
import type { Linked, Lookup } from './useLinkedRecords'

interface LinkedRecordsProps {
  from: Linked
  /** What the map of the track is told about the consignment, if not the trip itself. */
  trackDetail?: object
}

const part = (title: string, { missing, again }: Lookup, content: VNodeChild) =>
  missing ? (
    <RecordPart title={title}>
      <TextButton onClick={again}>加载失败，点击重新加载</TextButton>
    </RecordPart>
  ) : (
    !!content && (
      <RecordPart folds title={title}>
        {() => content}
      </RecordPart>
    )
  )

/** A folded panel for each record that a certificate has. */
export const LinkedRecords = defineComponent(
  ({ from, ...props }: LinkedRecordsProps) => {
    const view = useView()
    return () => {
      const trip = from.trip.record
      const checks = from.roadChecks.record?.list
      const selfTest = from.selfTest.record
      const entry = from.entry.record
      return [
        part(
          '行程资料',
          from.trip,
          trip?.stz_num && <TripPanel view={view} trip={trip} trackDetail={props.trackDetail ?? trip} />,
        ),
        part('公路检查站检查资料', from.roadChecks, checks?.length && <RoadChecks checks={checks} />),
        part('屠宰厂猪瘟自检资料', from.selfTest, selfTest?.fzzw_guid && <SelfTestPanel test={selfTest} />),
        part('屠宰进场资料', from.entry, entry?._instore_guid && <EntryPanel entry={entry} />),
      ]
    }
  },
  { props: ['from', 'trackDetail'] },
)
