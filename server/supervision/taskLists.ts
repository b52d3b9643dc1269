/*
 * Turns tasks and inspections into lists, map points and counts. `taskRows` joins each task with
 * its counterpart and its progress, and `flagged` picks rows by status and town; lists and
 * counters of tasks both go through it, so their numbers agree. The lists of checked counterparts
 * and of inspection records start from `inspections` instead. Nothing is stored here: each answer
 * is worked out anew from the shared state.
 */
import type { app } from '#requests'
import { chosenTowns } from '../areas/chosen'
import { type Asked, addCounters, answer, day, lookup, pageOf } from '../core'
import { counterparts, type Party, typeName } from '../counterparts/counterparts'
import { here } from '../counterparts/here'
import { inspections } from './inspections'
import { partyFor, STATUS_NAMES, statusOf, tasks, workItemOf } from './tasks'

/** Every task of the chosen area, with its counterpart and the days on which its forms came. */
export const taskRows = (asked: Asked) =>
  here(asked, tasks(asked)).flatMap(task => {
    const party = partyFor(asked, task)
    // A task whose counterpart can't be found gives no row, and so is missing from the counts too.
    if (!party) return []
    const { cp_name, town, address, longitude, latitude } = party
    const { items, plan_check_date, ...named } = task
    const status = statusOf(task)
    const checks = items.flatMap(({ done }) => done ?? [])
    // Sorted, so that `days.at(-1)` is the last day on which a form came; without one, the planned
    // date stands in. Repeated days stay, because the counter of today's forms counts each of
    // them.
    const days = checks.map(({ check_date }) => check_date.slice(0, 10)).sort()
    const progress = { status, task_status_name: STATUS_NAMES[status], plan_check_date, checks, days }
    const whom = { cp_name, cp_type_name: typeName(party), town, address, longitude, latitude }
    return [{ ...named, ...whom, ...progress, check_date: days.at(-1) ?? plan_check_date }]
  })

/** By status; "today" are those for which a form came today, whether they are finished or not. */
const flagged = (asked: Asked, flag: string, town = '') =>
  taskRows(asked).filter(
    row => row.town.includes(town) && (flag === 'today' ? row.days.includes(day(0, '')) : row.status === flag),
  )

/**
 * The total counts the rows before they are cut to a page.
 */
const paged = <Row>({ value }: Asked, rows: Row[]) => ({
  rows: pageOf(rows, value('PageIndex'), value('PageSize')),
  total: rows.length,
})

function checkedOnes(asked: Asked): app.CheckedCounterpart[] {
  // An empty town or search text matches everything, as every string includes the empty one.
  const isMeant = ({ town, cp_name, responsor }: Party): boolean =>
    town.includes(asked.value('town')) && [cp_name, responsor].some(text => text.includes(asked.value('searchtxt')))
  return here(asked, counterparts(asked))
    .filter(isMeant)
    .flatMap(party => {
      const own = inspections(asked).filter(({ cp_guid }) => cp_guid === party.cp_guid)
      // An inspection with `ranked` 0 still waits for its review. A counterpart with two
      // inspections, one of them with `ranked` 1, gets a count of 1.
      const unranked_cnt = own.filter(({ ranked }) => !ranked).length
      // Counterparts without an inspection are left out, not listed with a zero.
      return own.length ? [{ ...party, cp_type_name: typeName(party), unranked_cnt }] : []
    })
}

addCounters({
  // For today there are two counts: `todaycnt` takes each counterpart once, `todaycnt_tb` takes
  // each form. A farm that had two forms today adds 1 to the first and 2 to the second.
  risk: asked => ({
    tobecnt: flagged(asked, 'tobe').length,
    doingcnt: flagged(asked, 'doing').length,
    todaycnt: new Set(flagged(asked, 'today').map(({ cp_guid }) => cp_guid)).size,
    todaycnt_tb: taskRows(asked).flatMap(({ days }) => days.filter(date => date === day(0, ''))).length,
  }),
})

answer({
  'GET /api/task/GetTaskList': lookup<typeof app.GetTaskList_0228>(asked => {
    const { value } = asked
    const found = flagged(asked, value('flag')).filter(
      ({ cp_name, address }) => cp_name.includes(value('cp_name')) && address.includes(value('cp_addr')),
    )
    return paged(asked, found)
  }),
  'GET /api/Task/GetTaskList_finish': lookup<typeof app.GetTaskList_finish_123>(asked => {
    const { value } = asked
    // Whatever the flag, apart from "today", this list shows finished tasks.
    const found = flagged(asked, value('flag') === 'today' ? 'today' : 'finish', value('town')).filter(
      ({ cp_name, check_date }) => cp_name.includes(value('searchtxt')) && check_date.includes(value('check_date')),
    )
    return paged(asked, found)
  }),
  'GET /api/task/GetTaskList_0228_Map': lookup<typeof app.GetTaskList_0228_Map>(asked =>
    flagged(asked, asked.value('flag')),
  ),
  'GET /api/Task/GetTaskCntByTown': lookup<typeof app.GetTaskCntByTown>(asked =>
    chosenTowns(asked).map(name => ({ name, value: flagged(asked, asked.value('task_status'), name).length })),
  ),
  'GET /api/Task/GetScheduleList': lookup<typeof app.GetScheduleList>(asked =>
    chosenTowns(asked).map(town => ({
      town,
      tobecnt: flagged(asked, 'tobe', town).length,
      doingcnt: flagged(asked, 'doing', town).length,
      finishcnt: flagged(asked, 'finish', town).length,
    })),
  ),

  'GET /api/Counterpart/GetCpListWithCKRecord': lookup<typeof app.GetCpListWithCKRecord>(asked => {
    const { rows, total } = paged(asked, checkedOnes(asked))
    return { Counterpart: rows, total }
  }),
  'GET /api/Counterpart/GetCpTaizhang': lookup<typeof app.GetCpTaizhang>(asked => {
    // An empty `cp_guid` in the request keeps the inspections of all counterparts in the area; a
    // given one has to match exactly.
    const rows = here(asked, inspections(asked))
      .filter(({ cp_guid }) => ['', cp_guid].includes(asked.value('cp_guid')))
      .map(({ task_guid, task_work_guid, ranked, ...one }) => ({
        task_guid,
        task_work_guid,
        ranked,
        check_table_id: workItemOf(asked, task_work_guid)?.item.check_table_id ?? '',
        check_table_name: one.check_table_name ?? '',
        cp_name: one.cp_name ?? '',
        check_date: one.check_date ?? '',
        check_usernames: one.check_usernames ?? '',
      }))
    return paged(asked, rows)
  }),
})
