/*
 * Turns records from the server into rows of a list in two steps. A function for each kind of
 * record picks title, mark and lines into a Summary, and recordRow then sets these around the line
 * that tells who entered the record. The helpers for result, amount and sample are shared between
 * the kinds, so a change to one shows in several lists. Nothing here keeps state.
 */
import type { VNodeChild } from 'vue'
import { Ends, type Mark, Row, TONES } from '#blocks/list'
import type { Link } from '#platform'
import { type app_qov, asText, codeOf } from '#requests'
import { Entered } from '../recordList'

/** What a record says in its list, above the line that tells who entered it. */
export interface Summary {
  title?: string | null
  /**
   * Left out by kinds that show no result, such as slaughterCheck.
   */
  state?: Mark
  lines: VNodeChild
  /** Stands below that line. */
  last?: VNodeChild
}

/**
 * With inspect_guid taken out, records that have no such key can be passed to the shared helpers
 * too.
 */
type Tested = Omit<app_qov.OriginSampling, 'inspect_guid'>

/**
 * Entered gets the record itself and not its summary, so a summary has no say in that line.
 */
export const recordRow = (
  record: Tested,
  { title, state, lines, last }: Summary,
  onOpen: Link | (() => void),
  chosen?: boolean,
) => (
  <Row title={asText(title)} state={state} chosen={chosen} onOpen={onOpen}>
    {lines}
    <Entered record={record} />
    {last}
  </Row>
)

const TESTING: Mark = { text: '检测中', colour: TONES.amber }
const RESULTS: Record<number, Mark> = {
  1: { text: '阴性', colour: TONES.green },
  2: { text: '阳性', colour: TONES.red },
}

/**
 * A missing code becomes 0, which RESULTS lacks, so the lookup falls through to TESTING. A code of
 * 2 gives 阳性, while 3 gives 检测中 just as a missing one does.
 */
export const resultOf = ({ jiance_jieguo }: Tested): Mark => RESULTS[codeOf(jiance_jieguo) ?? 0] ?? TESTING

/**
 * The record's own unit wins, and an empty one counts as missing because of ||. A jiance_num of 5
 * without a unit reads "5 头" if usualUnit is 头; if neither gives a unit, the blank after the
 * number stays.
 */
export const quantityOf = ({ jiance_num, jiance_num_unit }: Tested, usualUnit = ''): string =>
  `${asText(jiance_num)} ${jiance_num_unit || usualUnit}`

/**
 * The second type is bracketed only if there is one: A with B reads "A(B)", A alone reads "A".
 */
export const sampleOf = ({ caiyang_leixing, caiyang_leixing2 }: Tested): string =>
  asText(caiyang_leixing) + (caiyang_leixing2 ? `(${caiyang_leixing2})` : '')

/**
 * Empty texts go before the join, so no separator is left hanging: A, null and B give "A | B".
 */
const parts = (...texts: (string | null | undefined)[]): string => texts.filter(Boolean).join(' | ')

/**
 * Both codes have to be 1. A test of another fzzw_type counts as not audited whatever its
 * audit_status says.
 */
export const isAudited = ({ fzzw_type, audit_status }: Partial<app_qov.SlaughterSampling>): boolean =>
  codeOf(fzzw_type) === 1 && codeOf(audit_status) === 1

/**
 * The clause on samples drops out if caiyang_num has no text. For a test that isn't audited, last
 * is false, which Vue renders as nothing.
 */
export const slaughterTest = (test: app_qov.SlaughterSampling): Summary => ({
  title: test.cp_name,
  state: resultOf(test),
  lines: [
    <Ends left={test.quarantine_no} right={test.anm_owner || test.origin_from} />,
    <span>
      {`宰 ${asText(test.tuzai_num)} 头，抽 ${quantityOf(test)}`}
      {asText(test.caiyang_num) && `，检 ${test.caiyang_num} 个样品`}
    </span>,
    <span>{parts(sampleOf(test), test.jiance_organ_name || test.jiance_organ_typetext)}</span>,
  ],
  last: isAudited(test) && <Ends left={test.audit_username} right={`${asText(test.audit_time)} 审核`} />,
})

export const slaughterCheck = (check: app_qov.SlaughterSampling): Summary => ({
  title: check.cp_name,
  lines: <Ends left={check.jiance_organ_name} right={`检疫 ${quantityOf(check)}`} />,
})

export const transportTest = (test: app_qov.OriginSampling): Summary => ({
  title: test.cp_name,
  state: resultOf(test),
  lines: [
    <Ends left={test.quarantine_no} right={`调 ${asText(test.inspect_num)} 头，检 ${quantityOf(test)}`} />,
    <span>{parts(sampleOf(test), test.jiance_organ_name)}</span>,
  ],
})

/**
 * Reads inspect_num with a fixed unit, because quantityOf would show jiance_num.
 */
export const originCheck = (check: app_qov.OriginSampling): Summary => ({
  title: check.cp_name,
  lines: <Ends left={check.jiance_organ_name} right={`检疫 ${asText(check.inspect_num)} 头`} />,
})

/**
 * Passes 头 as the usual unit, so a number that came without one still says what was counted.
 */
export const traceTest = (test: app_qov.TraceSampling): Summary => ({
  title: test.cp_name,
  state: resultOf(test),
  lines: [
    <Ends
      left={parts(test.fzzw_subtype_text, test.cp_type_name, test.fzzw_zhonglei_text)}
      right={`检 ${quantityOf(test, '头')}`}
    />,
    <span>{parts(sampleOf(test), test.jiance_organ_name)}</span>,
  ],
})

export const disposal = (record: app_qov.Disposal): Summary => ({
  title: record.fashengdi,
  lines: <Ends left={parts(record.whh_method, record.fzzw_zhonglei_text)} right={`处 ${quantityOf(record)}`} />,
})
