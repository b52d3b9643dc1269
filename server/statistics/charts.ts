/*
 * Works out the figures of the charts afresh for each request. Most answers take the records of
 * the asked period, reduce each to a name such as a town, a person or a role, and count how often
 * each name occurs. The trends instead cut a month or year into moments and run the same count
 * once for each. Shares of finished tasks and sums of animals or weight are worked out in their
 * own answers.
 */
import type { app } from '#requests'
import { accounts } from '../account/accounts'
import { chosenTowns } from '../areas/chosen'
import { decisions } from '../certificates/certificates'
import { type Asked, answer, lookup } from '../core'
import { counterparts } from '../counterparts/counterparts'
import { here } from '../counterparts/here'
import { meatInspectionsAt, weightOf } from '../slaughter/meat'
import { taskRows } from '../supervision/taskLists'
import { declaredIn, isIn, type Period, periodOf } from './period'

// Nothing here is kept for the charts: they count the records that the lists show.

/** How many records there are of each name, in the order of the names. */
const counted = <Row>(names: string[], rows: Row[], nameOf: (row: Row) => unknown): app.Figure[] =>
  names.map(name => ({ name, value: rows.filter(row => nameOf(row) === name).length }))

/**
 * Sorts the given array in place, so callers must hand over one of their own; equal figures keep
 * their order.
 */
const topTen = (figures: app.Figure[]): app.Figure[] =>
  figures.sort((one, other) => other.value - one.value).slice(0, 10)

/** The forms of tasks that came in a period, with the towns and the people. */
const checked = (asked: Asked, period = periodOf(asked)) =>
  taskRows(asked).flatMap(({ town, checks }) =>
    checks.filter(({ check_date }) => isIn(period, check_date)).map(check => ({ ...check, town })),
  )

/** The days of a month, or the months of a year where the month is 0. */
function moments({ value }: Asked): (Period & { name: string })[] {
  // An absent month becomes 0 as well and so gives the year.
  const [year, month] = [value('year'), Number(value('month'))]
  const two = (figure: number): string => String(figure).padStart(2, '0')
  // Day 0 of the following month is the last day of this one: for 2024 and month 2, `new
  // Date(2024, 2, 0)` is 29 February, which gives 29 moments.
  return Array.from({ length: month ? new Date(Number(year), month, 0).getDate() : 12 }, (_, place) => {
    // For a year, place 4 gives from 2024-05 to 2024-05-31. Dates are compared as text, so the
    // shorter start sorts before 2024-05-01, and -31 serves for shorter months too.
    const from = `${year}-${month ? `${two(month)}-` : ''}${two(place + 1)}`
    return { name: `${place + 1}${month ? '日' : '月'}`, from, to: month ? from : `${from}-31` }
  })
}

/**
 * The period is passed on explicitly, since without it the count would fall back on the one in the
 * request.
 */
const trend = (asked: Asked, count: (asked: Asked, period: Period) => unknown[]): app.Figure[] =>
  moments(asked).map(({ name, ...period }) => ({ name, value: count(asked, period).length }))

/**
 * The letters by which an animal's short name is recognised: 鸭 is found in the poultry text. What
 * fits none is counted as other.
 */
const KINDS: app.ByLivestock<string> = { pig: '猪', cattle: '牛', sheep: '羊', poultry: '鸡鸭鹅', other: '' }

/** How many animals have got a certificate. Those of one declaration may get several, on different days. */
function certified(asked: Asked, kind: keyof typeof KINDS, town: string): number {
  // A missing name becomes a question mark, which no kind contains; an empty text is contained in
  // any text and would count as pig.
  const kindOf = ({ cp_type_name_abb }: app.Declaration) =>
    Object.keys(KINDS).find(one => KINDS[one as typeof kind].includes(cp_type_name_abb || '?')) ?? 'other'
  // Goes by the decisions, so that each adds its own number of animals under its own time.
  const decided = decisions(asked).flatMap(({ declarations }) => declarations)
  return here(asked, decided)
    .filter(one => one.cp_town === town && kindOf(one) === kind && isIn(periodOf(asked), one.cz_time))
    .reduce((sum, { certified = 0 }) => sum + certified, 0)
}

/**
 * Spelled out key by key, so the type checker sees that no kind is left out.
 */
const eachKind = <Value>(of: (kind: keyof typeof KINDS) => Value): app.ByLivestock<Value> => ({
  pig: of('pig'),
  cattle: of('cattle'),
  sheep: of('sheep'),
  poultry: of('poultry'),
  other: of('other'),
})

/** As what somebody declared; farmers need no account for it. */
const roleOf = (asked: Asked, { create_user }: app.Declaration): string =>
  accounts(asked).users.find(({ username }) => username === create_user)?.rolename ?? '养殖户'

answer({
  'GET /api/Report/GetJYDistribute': lookup<typeof app.getchart1>(asked =>
    counted(chosenTowns(asked), declaredIn(asked), ({ cp_town }) => cp_town),
  ),
  'GET /api/Report/GetJCDistribute': lookup<typeof app.getchart5>(asked =>
    counted(chosenTowns(asked), checked(asked), ({ town }) => town),
  ),
  'GET /api/Report/GetFinishmanTop10': lookup<typeof app.getchart2>(asked => {
    // A form counts for each person named on it: "a,b" and "a" give 2 for a and 1 for b.
    const people = checked(asked).flatMap(({ check_usernames }) => check_usernames.split(','))
    return topTen(counted([...new Set(people)], people, name => name))
  }),
  'GET /api/Report/GetFinishTownTop10': lookup<typeof app.getchart4>(asked => {
    // Tasks are chosen by the day they were planned for, not by the day they were done.
    const planned = taskRows(asked).filter(({ plan_check_date }) => isIn(periodOf(asked), plan_check_date))
    const shares = chosenTowns(asked).map(name => {
      const own = planned.filter(({ town }) => town === name)
      const finished = own.filter(({ status }) => status === 'finish')
      // A whole percentage: 2 of 3 finished give 67. A town without planned tasks gets 0; dividing
      // by zero would give NaN and upset the sorting.
      return { name, value: own.length && Math.round((100 * finished.length) / own.length) }
    })
    return topTen(shares)
  }),
  'GET /api/Report/GetTaskTrend': lookup<typeof app.getchart3>(asked => ({
    jc: trend(asked, checked),
    jy: trend(asked, declaredIn),
  })),
  'GET /api/Shenbao/GetShenbaoSumChart': lookup<typeof app.GetShenbaoSumChart>(asked =>
    eachKind(kind => chosenTowns(asked).map(name => ({ name, value: certified(asked, kind, name) }))),
  ),
  'GET /api/Shenbao/GetShenbaoTableSumdata': lookup<typeof app.GetShenbaoTableSumdata>(asked =>
    chosenTowns(asked).map(area_name => ({ area_name, ...eachKind(kind => certified(asked, kind, area_name)) })),
  ),
  'GET /api/Shenbao/GetShenbaoRoleDistribute': lookup<typeof app.GetShenbaoRoleDistribute>(asked => {
    // The names come from the records themselves, so a role appears only if somebody with it
    // declared something.
    const roles = declaredIn(asked).map(one => roleOf(asked, one))
    return counted([...new Set(roles)], roles, role => role)
  }),
  'GET /api/Shenbao/GetShenbaoTrend': lookup<typeof app.GetShenbaoTrend>(asked => trend(asked, declaredIn)),
  'GET /api/TZChart/GetCCPie': lookup<typeof app.GetCCPie>(asked => {
    // An inspection names only its plant, so the town comes from the counterpart; one whose plant
    // is not found counts for no town.
    const townOf = ({ cp_guid }: { cp_guid: string }) =>
      counterparts(asked).find(party => party.cp_guid === cp_guid)?.town
    const inspected = meatInspectionsAt(asked).filter(({ input_time }) => isIn(periodOf(asked), input_time))
    return chosenTowns(asked).map(area_name => {
      const own = inspected.filter(one => townOf(one) === area_name)
      return { area_name, cnt: own.length, weight: weightOf(own) }
    })
  }),
})
