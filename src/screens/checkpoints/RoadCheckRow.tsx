import { Ends, Label, type Mark, Row, TONES } from '#blocks/list'
import type { app_qov } from '#requests'
import { Entered } from './recordList'

export const RELEASE: Record<string, Mark> = {
  1: { text: '放行', colour: TONES.green },
  2: { text: '不放行', colour: TONES.amber },
  3: { text: '扣留', colour: TONES.red },
}

/** A transport that was stopped: where, with which certificate and load, and whether it went on. */
export function RoadCheckRow({ check, onOpen }: { check: app_qov.RoadCheckRow; onOpen: () => unknown }) {
  const kind = check.quarantine_type?.replace('D', '动物').replace('C', '产品')
  const certificate = [check.quarantine_no, ' ', kind && <Label text={kind} />]
  const load = !!Number(check.diaoyun_num) && [
    `${check.anm_type_name ?? ''} `,
    <strong>{check.diaoyun_num}</strong>,
    ` ${check.diaoyun_num_unit || '头'}`,
  ]
  return (
    <Row title={check.gljcz_name ?? ''} state={RELEASE[String(check.result_fangxing)]} onOpen={onOpen}>
      <Ends left={certificate} right={load} />
      <span>{[check.truck_no, check.deliver_username, check.result_zhengwu_text].filter(Boolean).join(' | ')}</span>
      <Entered record={check} />
    </Row>
  )
}
RoadCheckRow.props = ['check', 'onOpen']
