/*
 * Serves an official's visit to a counterpart: it compares the scanned code and position with the
 * record, shows the tasks, lists the forms that can still be added and changes the instant task.
 * The handlers find the counterpart with `partyOf` and pass it on. `offered` feeds both the list
 * of forms and the adding of them, so the two agree on what is available. Tasks are shared state
 * and are edited in place.
 */
import type { app } from '#requests'
import { type Asked, answer, lookup, pageOf, Refusal, withStatus } from '../core'
import { farms, type Party, plants } from '../counterparts/counterparts'
import { detailOf, partyOf } from '../counterparts/detail'
import {
  addInstantWork,
  asWorkItem,
  instantTaskOf,
  type KeptTask,
  STATUS_NAMES,
  statusOf,
  tasks,
  type Work,
  works,
} from './tasks'

/** How many metres from a counterpart an official counts as being there. */
const NEAR = 2000
/**
 * Holds for latitude; a degree of longitude is shorter, which the cosine in `objection` makes up
 * for.
 */
const METRES_PER_DEGREE = 111_200

/** The code at the gate holds the number of the file. Where the file has no position, any one will do. */
function objection({ value }: Asked, party?: Party): string | undefined {
  // A missing counterpart ends here as well, since the code is a string and never equals
  // undefined; the lines below rely on that.
  if (value('qrcode') !== party?.doc_sn) return '二维码与监管对象不符'
  const [east, north] = [Number(value('longitude')), Number(value('latitude'))]
  if (!east || !north) return '未获取到位置信息，请重新定位'
  if (!party.longitude || !party.latitude) return undefined
  // At latitude 30, 0.01 degrees east shrink to 0.00866; with 0.01 degrees north that makes about
  // 1471 metres, which is near enough.
  const across = (east - Number(party.longitude)) * Math.cos((north * Math.PI) / 180)
  const metres = Math.hypot(across, north - Number(party.latitude)) * METRES_PER_DEGREE
  return metres > NEAR ? `距离监管对象${(metres / 1000).toFixed(1)}公里，请到现场后再扫描` : undefined
}

/** Among the finished ones stand those under way, too, with what has been done. */
const isShown = (task: KeptTask, flags: string[]): boolean =>
  flags.includes(statusOf(task)) || (flags.includes('finish') && statusOf(task) === 'doing')

function taskDetail(asked: Asked, party: Party): app.TaskDetail {
  // Several statuses can come joined, as in "tobe_doing". With "finish" alone, a task under way
  // lists just its finished items; with "doing" it lists them all.
  const flags = asked.value('flag').split('_')
  const own = tasks(asked).filter(task => task.cp_guid === party.cp_guid && isShown(task, flags))
  const { cp_name, cp_type_name, cp_statename, lic_state, risk_name } = detailOf(asked, party)
  const { cp_guid, cp_type_id, cp_state = 1, sanqu, responsor, telno, address } = party
  return {
    cp_guid,
    cp_name,
    cp_type_id,
    cp_type_name,
    cp_state,
    cp_statename,
    risk_name,
    sanqu,
    lic_state: Number(lic_state),
    responsor,
    telno,
    address,
    task_status_name: own[0] && STATUS_NAMES[statusOf(own[0])],
    tasklist: own.map(task => ({
      task_guid: task.task_guid,
      task_name: task.task_name,
      worklist: task.items
        .filter(({ done }) => done || flags.includes(statusOf(task)))
        .map(item => asWorkItem(task, item)),
    })),
  }
}

/** What suits the counterpart and isn't in its instant task yet. Samples are taken at farms and slaughterhouses. */
function offered(asked: Asked, party: Party): Work[] {
  const { daily, full, farmSample, plantSample, attachments, state } = works
  // Compared by identity, so `party` has to be the stored object and not a copy.
  const isFarm = farms(asked).some(farm => farm === party)
  const own = isFarm ? [full, farmSample] : plants(asked).includes(party) ? [plantSample] : []
  const there = instantTaskOf(asked, party.cp_guid)?.items ?? []
  return [daily, ...own, state, attachments].filter(({ work_id }) => !there.some(item => item.work_id === work_id))
}

function changeInstantTask(asked: Asked): object | Refusal {
  const party = partyOf(asked)
  if (!party) return new Refusal('监管对象不存在')
  const ids = asked.value('work_ids').split(',')
  const isMeant = ({ work_id }: Work): boolean => ids.includes(work_id)
  if (asked.value('exeflag') === 'add') {
    // Forms already in the task drop out silently; the request is refused only when none is left.
    const wanted = offered(asked, party).filter(isMeant)
    if (!wanted.length) return new Refusal('所选表项已在任务中')
    addInstantWork(asked, party.cp_guid, wanted)
    return {}
  }
  const task = instantTaskOf(asked, party.cp_guid)
  if (task?.task_guid !== asked.value('task_guid')) return new Refusal('任务不存在或已结束')
  const left = task.items.filter(item => item.done || !isMeant(item))
  // Each distinct id must have removed one item, or nothing changes: with ids "1,6" and form 1
  // done, one item goes where two were asked for. An empty list counts as one id that matches
  // nothing.
  if (task.items.length - left.length < new Set(ids).size) return new Refusal('已完成的表项不能删除')
  task.items = left
  // Without items its status would be "tobe", and it would stay in the lists with nothing to do.
  if (!left.length) tasks(asked).splice(tasks(asked).indexOf(task), 1)
  return {}
}

answer({
  'GET /api/task/gettaskdetail_0228': lookup<typeof app.gettaskdetail_0228>(asked => {
    const party = partyOf(asked)
    return party ? taskDetail(asked, party) : {}
  }),
  'GET /api/Task/GetVerifyLocation': lookup<typeof app.getVerifyLocation>(asked => {
    const result = objection(asked, partyOf(asked))
    return { status: result ? -1 : 1, result }
  }),
  'GET /api/work/getlistworks': lookup<typeof app.getlistworks>(asked => {
    const { value } = asked
    const party = partyOf(asked)
    const found = party ? offered(asked, party).filter(({ work_name }) => work_name.includes(value('name'))) : []
    return { rows: pageOf(found, value('PageIndex'), value('PageSize')) }
  }),
  'POST /api/task/PostAddTask': withStatus<typeof app.PostAddTask>(changeInstantTask),
})
