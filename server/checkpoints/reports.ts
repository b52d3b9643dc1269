/*
 * Turns the road checks of the chosen area into figures for tables and charts. All answers but the
 * trend start from inPeriod, group the checks by some name and measure each group, by number of
 * checks or by summed load. The trend takes a year and a month instead and counts per day or per
 * month. Nothing here changes a check.
 */
import type { app_qov } from '#requests'
import { type Asked, answer, lookup } from '../core'
import { checksHere, type RoadCheck } from './roadChecks'

const CERTIFICATES = { DA: '动物A', DB: '动物B', CA: '产品A', CB: '产品B' }
const UNKNOWN = '未填写'
const OWN_PROVINCE = '青林省'

const dayOf = (check: RoadCheck): string => String(check.input_time).slice(0, 10)
/**
 * An empty name counts as unknown too, hence || and not ??.
 */
const kindOf = (check: RoadCheck): string => check.anm_type_name || UNKNOWN
const certificateOf = (check: RoadCheck): string =>
  CERTIFICATES[check.quarantine_type as keyof typeof CERTIFICATES] ?? UNKNOWN
/**
 * A check with an unknown certificate type is no product, so whoever splits by this counts it
 * among the animals.
 */
const isProduct = (check: RoadCheck): boolean => certificateOf(check).startsWith('产品')

/** Province, city and county, as far as the address names them. */
const originOf = (check: RoadCheck): (string | undefined)[] =>
  /^(.+?(?:省|自治区))?(.+?[市州])?(.+?[县区市])?/.exec(String(check.startaddr ?? ''))?.slice(1) ?? []

/**
 * Both end days are included. Days compare correctly as text because month and day have two
 * digits. A missing startdate sets no lower bound, but a missing enddate lets nothing pass.
 */
const inPeriod = (asked: Asked): RoadCheck[] =>
  checksHere(asked).filter(check => dayOf(check) >= asked.value('startdate') && dayOf(check) <= asked.value('enddate'))

/**
 * Groups stand in the order in which their names first appear, and none is empty.
 */
const grouped = (checks: RoadCheck[], nameOf: (check: RoadCheck) => string): [name: string, RoadCheck[]][] =>
  [...new Set(checks.map(nameOf))].map(name => [name, checks.filter(check => nameOf(check) === name)])

const lorries = (checks: RoadCheck[]): number => checks.length
/**
 * A missing or unreadable number becomes NaN and then counts as 0.
 */
const load = (checks: RoadCheck[]): number => checks.reduce((sum, check) => sum + (Number(check.diaoyun_num) || 0), 0)

const slices = (checks: RoadCheck[], nameOf: (check: RoadCheck) => string, measure = lorries): app_qov.Slice[] =>
  grouped(checks, nameOf).map(([name, some]) => ({ name, value: measure(some) }))

/** The lines of the trend for each `type`: animals beside products, or one of them by class of certificate. */
const LINES: Record<string, string[]> = { 0: ['动物', '产品'], 1: ['动物A', '动物B'], 2: ['产品A', '产品B'] }

function trend(asked: Asked): app_qov.Trend {
  // A missing month gives 0, which below means the whole year in twelve steps.
  const [year, month] = [Number(asked.value('year')), Number(asked.value('month'))]
  const two = (figure: number): string => String(figure).padStart(2, '0')
  // Day 0 of a month is the last day of the one before, and Date counts months from 0: month 2
  // asks for day 0 of March, so 28 or 29 steps.
  const steps = Array.from({ length: month ? new Date(year, month, 0).getDate() : 12 }, (_, place) => place + 1)
  // Matches by the beginning of the day: step 3 of month 5 looks for year-05-03, while step 3
  // without a month looks for year-03 and so takes all of March.
  const during = (step: number): RoadCheck[] =>
    checksHere(asked).filter(check => dayOf(check).startsWith(`${year}-${month ? `${two(month)}-` : ''}${two(step)}`))
  // Names work as prefixes, so 动物 counts both 动物A and 动物B. An unknown type gives no lines.
  const legend = LINES[asked.value('type')] ?? []
  return {
    legend,
    xdata: steps.map(step => `${step}${month ? '日' : '月'}`),
    ydata_list: legend.map(name =>
      steps.map(step => during(step).filter(check => certificateOf(check).startsWith(name)).length),
    ),
  }
}

answer({
  'GET /api/QOV/GetGLFYByAnmtype': lookup<typeof app_qov.GetGLFYByAnmtype>(asked =>
    grouped(inPeriod(asked), kindOf).map(([anm_type_name, checks]) => {
      const ended = (result: number) => checks.filter(check => Number(check.result_fangxing) === result).length
      return {
        anm_type_name,
        check_cnt: checks.length,
        diaoyun_num: load(checks),
        diaoyun_num_unit: checks[0]?.diaoyun_num_unit || '头',
        fangxing_cnt: ended(1),
        bufangxing_cnt: ended(2),
        kouliu_cnt: ended(3),
      }
    }),
  ),
  'GET /api/qov/GetCntByJYType': lookup<typeof app_qov.GetCntByJYType>(asked => slices(inPeriod(asked), certificateOf)),
  'GET /api/qov/GetCntByDWCPType': lookup<typeof app_qov.GetCntByDWCPType>(asked => {
    const checks = inPeriod(asked)
    const animals = checks.filter(check => !isProduct(check))
    return { dw: slices(animals, kindOf, load), cp: slices(checks.filter(isProduct), kindOf, load) }
  }),
  'GET /api/qov/GetCntWithMorD': lookup<typeof app_qov.GetCntWithMorD>(trend),
  'GET /api/qov/GetCntByJCZ': lookup<typeof app_qov.GetCntByJCZ>(asked =>
    grouped(inPeriod(asked), check => String(check.gljcz_name)).map(([name, checks]) => {
      // A check whose type is none of these four adds to no column, though its checkpoint still
      // gets a row.
      const under = (type: string) => checks.filter(check => check.quarantine_type === type).length
      return { name, dwa: under('DA'), dwb: under('DB'), cpa: under('CA'), cpb: under('CB') }
    }),
  ),
  'GET /api/qov/GetCntByLYD': lookup<typeof app_qov.GetCntByLYD>(asked => {
    // Unless hassn is '1', checks from OWN_PROVINCE drop out; an address that names no province
    // stays in.
    const counted = inPeriod(asked).filter(check => asked.value('hassn') === '1' || originOf(check)[0] !== OWN_PROVINCE)
    // Level 1 is the province, 2 the city, 3 the county. For 青林省安宁市青河县青山乡, level 2 reads index 1,
    // 安宁市. A part that the address lacks is counted as UNKNOWN.
    return slices(counted, check => originOf(check)[Number(asked.value('city_level')) - 1] ?? UNKNOWN)
  }),
})
