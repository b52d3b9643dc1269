/*
 * Serves the swine-fever records, their figures for the menus, and the audit of a slaughterhouse's
 * own tests. For a list, the request and the start of its menu id select the kind of record, area
 * and user narrow it, and `listed` applies stage, date and keywords before it cuts out a page. The
 * counters use the same sources and stage rules as the lists, so a change to either shows in both.
 * Only the audit changes a record, and it does so in place.
 */
import type { app_qov, Records } from '#requests'
import {
  type Asked,
  addCounters,
  answer,
  day,
  enveloped,
  keepSignature,
  lookup,
  now,
  pageOf,
  Refusal,
  type User,
} from '../core'
import { farmOf, farms } from '../counterparts/counterparts'
import { here } from '../counterparts/here'
import { herdSamples } from '../declaration/sampling'
import { selfTests } from '../slaughter/selfTests'
import * as kept from './feverRecords'

/**
 * All fields are optional, so the same helpers can take tests, samplings and disposals, whichever
 * fields those have.
 */
type Fields = Partial<app_qov.SlaughterTest & app_qov.Disposal>

/** Who works at a slaughterhouse sees its records, all others those of the chosen area. */
const seenBy = <R extends { cp_guid?: string | null }>(asked: Asked, user: User, records: R[]): R[] =>
  here(asked, records).filter(({ cp_guid }) => user.userType !== 'TZ' || cp_guid === user.cp_guid)

/**
 * A result of 0 and a missing result both count as open, so kinds of records without a result
 * field are open too.
 */
const isOpen = ({ jiance_jieguo }: Fields): boolean => !jiance_jieguo
/**
 * Compares only the beginning: a full date fits one day, a year with its month fits that month,
 * and an empty text fits all records.
 */
const isOf = (date: string) => (record: Fields) => String(record.input_time).startsWith(date)

/** The end of a menu id says which records it means. */
const STAGES: Record<string, (record: Fields) => boolean> = {
  tofinish: isOpen,
  // If `day` gives '2026-03-09', seven characters leave '2026-03'. The date is worked out at each
  // call, so the month moves on while the server runs.
  tomonth: record => !isOpen(record) && isOf(day(0, '').slice(0, 7))(record),
  toaudit: ({ priv_audit }) => priv_audit === 1,
}

/**
 * 'fzzw_choujian_tofinish' is judged by 'tofinish'. The counters pass the bare stage, which works
 * as well because splitting leaves it whole. An ending that `STAGES` does not have keeps all
 * records.
 */
const atStage = <R extends Fields>(records: R[], menu: string): R[] =>
  records.filter(record => STAGES[menu.split('_').at(-1) ?? '']?.(record) ?? true)

function listed<R extends Fields>({ value }: Asked, records: R[]): Records<R> {
  // The word 'today' is turned into the current date; other values are used as they come.
  // `priv_finish` is 1 for an open record and 0 for a finished one.
  const found = atStage(records, value('app_menu'))
    .filter(isOf(value('onedate') === 'today' ? day(0, '') : value('onedate')))
    .filter(one => [one.cp_name, one.quarantine_no, one.fashengdi].join(' ').includes(value('keywords')))
    .map(record => ({ ...record, priv_finish: Number(isOpen(record)) }))
  // The total is taken after all filters but before paging.
  return { list: pageOf(found, value('pageindex'), value('pagesize')), totalContent: found.length }
}

/**
 * These are copies with the owner under the name that the lists expect, so changes to them do not
 * reach the kept tests.
 */
const ownTests = (asked: Asked, user: User) =>
  seenBy(asked, user, selfTests(asked)).map(test => ({ ...test, anm_owner: test.huozhu }))
const samplings = (asked: Asked, user: User) => seenBy(asked, user, kept.samplings(asked))
const slaughterChecks = (asked: Asked, user: User) => seenBy(asked, user, kept.slaughterChecks(asked))
const originChecks = (asked: Asked) => here(asked, kept.originChecks(asked))
const traceTests = (asked: Asked) => here(asked, kept.traceTests(asked))
const disposals = (asked: Asked) => here(asked, kept.disposals(asked))
/**
 * Herd samples are kept only if their farm is found and its animal is exactly '猪'.
 */
const transportTests = (asked: Asked) =>
  here(asked, herdSamples(asked)).filter(test =>
    farms(asked).some(farm => farm.cp_guid === test.cp_guid && farm.anm_name === '猪'),
  )

/**
 * A menu id with neither of the two beginnings gets the samplings.
 */
function atSlaughter(asked: Asked, user: User): app_qov.SlaughterTest[] {
  const menu = asked.value('app_menu')
  if (menu.startsWith('fzzw_zijian')) return ownTests(asked, user)
  return menu.startsWith('fzzw_zzj') ? slaughterChecks(asked, user) : samplings(asked, user)
}

const keyed = <R extends Fields>({ value }: Asked, records: R[]) =>
  records.find(({ fzzw_guid }) => fzzw_guid === value('fzzw_guid')) ?? {}

/**
 * Counts several kinds of records together by the day on which they were entered.
 */
const ofToday = (...lists: Fields[][]): number => lists.flat().filter(isOf(day(0, ''))).length

addCounters({
  prevention: (asked, user) => ({
    fzzw_choujian_tofinish: atStage(samplings(asked, user), 'tofinish').length,
    fzzw_choujian_tomonth: atStage(samplings(asked, user), 'tomonth').length,
    cdjy_dycj_tofinish: atStage(transportTests(asked), 'tofinish').length,
    jccj_tofinish: atStage(traceTests(asked), 'tofinish').length,
    today_cdjy_cnt: ofToday(transportTests(asked), originChecks(asked)),
    today_tuzai_cnt: ofToday(samplings(asked, user), slaughterChecks(asked, user)),
    today_other_cnt: ofToday(traceTests(asked), disposals(asked)),
  }),
  plant: (asked, user) => ({
    fzzw_zijian_toaudit: atStage(ownTests(asked, user), 'toaudit').length,
    fzzw_zijian_tofinish: atStage(ownTests(asked, user), 'tofinish').length,
    fzzw_choujian_tofinish: atStage(samplings(asked, user), 'tofinish').length,
  }),
})

answer({
  'GET /api/QOV/GetListFZZW': lookup<typeof app_qov.getListFZZW>((asked, user) =>
    listed(asked, atSlaughter(asked, user)),
  ),
  // A farm asks the same action for its own tests.
  'GET /api/qov/GetListFZZWCDJY': lookup<typeof app_qov.getListCDJY>(asked => {
    // If a farm is found, only its own records stay; otherwise the list keeps all farms of the
    // area.
    const farm = farmOf(asked, 'cp_guid')
    const all = asked.value('app_menu').startsWith('cdjy_zzj') ? originChecks(asked) : transportTests(asked)
    return listed(
      asked,
      all.filter(({ cp_guid }) => !farm || cp_guid === farm.cp_guid),
    )
  }),
  'GET /api/QOV/GetListFZZWJCCJ': lookup<typeof app_qov.getListJCCJ>(asked => listed(asked, traceTests(asked))),
  'GET /api/QOV/GetListFZZWCL': lookup<typeof app_qov.getListWHH>(asked => listed(asked, disposals(asked))),

  'GET /api/QOV/GetModelFZZW': lookup<typeof app_qov.getModelFZZW>(asked =>
    keyed(asked, [...selfTests(asked), ...kept.samplings(asked), ...kept.slaughterChecks(asked)]),
  ),
  'GET /api/qov/GetModelFZZWCDJY': lookup<typeof app_qov.getCDJYFZZW>(
    asked =>
      [...herdSamples(asked), ...kept.originChecks(asked)].find(
        one => one.inspect_guid === asked.value('inspect_guid'),
      ) ?? {},
  ),
  'GET /api/QOV/GetModelFZZWJCCJ': lookup<typeof app_qov.getJCCJFZZW>(asked => keyed(asked, kept.traceTests(asked))),
  'GET /api/QOV/GetModelFZZWCL': lookup<typeof app_qov.getWHHFZZW>(asked => keyed(asked, kept.disposals(asked))),

  'POST /api/QOV/PostAuditFZZWZJ': enveloped<typeof app_qov.AuditFZZWZJ>(asked => {
    // Takes the test from `selfTests` itself, because a change to the copies from `ownTests` would
    // be lost.
    const test = selfTests(asked).find(({ fzzw_guid }) => fzzw_guid === asked.value('fzzw_guid'))
    // Only a test with `priv_audit` 1 waits for an audit. An unknown guid ends here as well, as
    // undefined is not 1.
    if (test?.priv_audit !== 1) return new Refusal('记录不存在或已审核！')
    const file_path = keepSignature(asked, 'second_sign_base64')
    if (!file_path) return new Refusal('请签字！')
    const signature = { file_id: crypto.randomUUID(), file_path, file_tbtype: 1002, file_remark: '官方兽医签字' }
    // Clearing `priv_audit` takes the test out of the 'toaudit' stage, so a second audit is
    // refused. This comes after the signature check, so a request without one leaves the test as
    // it was.
    Object.assign(test, {
      priv_audit: 0,
      audit_status: 1,
      audit_username: asked.value('second_sign_name'),
      audit_time: now(),
      photo_list: [...test.photo_list, { ...signature, media_type: 1, file_fullpath: '' }],
    })
  }),
})
