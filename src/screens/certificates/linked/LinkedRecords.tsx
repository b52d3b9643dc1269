/*
 * Turns the four lookups of a certificate into panels, in the order trip, road checks, self-test
 * and entry. Each lookup goes through `part` on its own, so one that failed offers a reload while
 * the others show what they have. The lookups are reactive and read during rendering, so a record
 * that arrives later brings its panel along.
 */
import { Icon } from 'vant'
import type { FunctionalComponent, VNodeChild } from 'vue'
import { Row } from '#blocks/list'
import { TextButton } from '#blocks/page'
import { RecordPart } from '#blocks/record'
import { link, useView } from '#platform'
import type { app_truck } from '#requests'
import { EntryPanel } from './EntryPanel'
import { SelfTestPanel } from './SelfTestPanel'
import { TripPanel } from './TripPanel'
import type { Linked, Lookup } from './useLinkedRecords'
import './linked.css'

interface LinkedRecordsProps {
  from: Linked
  /** What the map of the track is told about the consignment, if not the trip itself. */
  trackDetail?: object
}

/**
 * A failed request wins over content and offers `again`, which asks for this record alone.
 * Otherwise the double negation matters: a list of length 0 becomes false and renders nothing,
 * where a bare 0 would appear as text.
 */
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

/** The checkpoints that a transport has passed. */
const RoadChecks = ({ checks }: { checks: app_truck.RoadCheck[] }) => (
  <div class="road-checks">
    {checks.map(({ fzzw_guid, ...check }) => (
      <Row
        key={fzzw_guid}
        title={check.gljcz_name}
        onOpen={link('pages/qov/fzzw_detail_glfy', { extras: { fzzw_guid } })}
      >
        <span>
          <Icon name="description-o" /> 证物相符 <b>{check.result_zhengwu_text}</b>，现场消毒{' '}
          <b>{check.result_xianchang_text}</b>，是否放行 <b>{check.result_fangxing_text}</b>
        </span>
        <span>
          <Icon name="clock-o" /> {check.input_time}
        </span>
      </Row>
    ))}
  </div>
)

/** A folded panel for each record that a certificate has. */
export const LinkedRecords: FunctionalComponent<LinkedRecordsProps> = ({ from, trackDetail }) => {
  const view = useView()
  const trip = from.trip.record
  const checks = from.roadChecks.record?.list
  const selfTest = from.selfTest.record
  const entry = from.entry.record
  // A panel waits for a key field or a filled list, not just for a record. `hasAny` in
  // useLinkedRecords tests the same fields; if the two differed, the tracing page could say that
  // nothing was found beside a panel.
  return [
    part(
      '行程资料',
      from.trip,
      trip?.stz_num && <TripPanel view={view} trip={trip} trackDetail={trackDetail ?? trip} />,
    ),
    part('公路检查站检查资料', from.roadChecks, checks?.length && <RoadChecks checks={checks} />),
    part('屠宰厂猪瘟自检资料', from.selfTest, selfTest?.fzzw_guid && <SelfTestPanel test={selfTest} />),
    part('屠宰进场资料', from.entry, entry?._instore_guid && <EntryPanel entry={entry} />),
  ]
}
