/*
 * Takes in filled inspection forms, lets a second person review them, and answers what the pages
 * ask about forms, photos and notices. A submitted form is matched with its work item, rebuilt
 * from the separate lists in the request and kept in `inspections`. It may be sent again until it
 * is reviewed, which sets `ranked` and closes it. A failed review leaves the record closed and
 * creates new work for the same counterpart.
 */
import type { app } from '#requests'
import {
  type Asked,
  answer,
  forAnyone,
  keepFile,
  keepSignature,
  lookup,
  now,
  pdf,
  Refusal,
  textOf,
  type User,
  userOf,
  withStatus,
} from '../core'
import { checkTables } from './checkTables'
import {
  answered,
  coInspectorOf,
  colleagues,
  headOf,
  inspections,
  type KeptInspection,
  keepSignatures,
} from './inspections'
import { addInstantWork, checkHeaderOf, markDone, taskOf, workItemOf } from './tasks'

/**
 * Items in order through all groups; an index into this list is the place by which remarks and
 * scores are matched.
 */
const itemsOf = ({ groups }: app.CheckTable<app.AnsweredItem>): app.AnsweredItem[] =>
  groups.flatMap(({ items }) => items)

const inspectionBy = (asked: Asked, key: 'task_work_guid' | 'record_guid'): KeptInspection | undefined =>
  inspections(asked).find(one => one[key] === asked.value(key))

/** Answers come with the ids of their items; remarks and scores only by their place. */
function sentTable(asked: Asked, check_table_id: string, former?: KeptInspection) {
  // Three parallel lists: the result at an index belongs to the id at the same index.
  const [ids, results, scores] = ['item_ids', 'res_ids', 'score_vals'].map(name => asked.value(name).split(','))
  // Remarks are free text that may contain commas, hence the longer separator.
  const remarks = textOf(asked, 'remarks').split('@_#_$')
  const before = former ? itemsOf(former) : []
  const photosOf = (id: string) =>
    [...asked.contents]
      .filter(([key]) => key.endsWith(`@${id}`))
      .map(([, file]) => ({ file_guid: crypto.randomUUID(), url: keepFile(asked, file) }))
  // An id that was not sent gives index -1, thus no result and NaN, which the check below catches.
  // Photos kept earlier stay, and new ones are added after them.
  const table = answered(check_table_id, ({ check_item_id, item_type }, place) => ({
    check_res: Number(results?.[ids?.indexOf(check_item_id) ?? -1]),
    remark: remarks[place],
    item_score: item_type === '2' ? Number(scores?.[place]) : null,
    photos: [...(before[place]?.photos ?? []), ...photosOf(check_item_id)],
  }))
  const items = itemsOf(table)
  // The short form has six items, so it needs six remarks, even if empty, and a number as the
  // result of each item.
  const isWhole = remarks.length === items.length && items.every(({ check_res }) => !Number.isNaN(check_res))
  return isWhole ? table : undefined
}

/**
 * Refusals come before the work is marked done, so an incomplete form or a missing signature
 * leaves the task open.
 */
function submit(asked: Asked, user: User): object | Refusal {
  const { task, item } = workItemOf(asked) ?? {}
  if (!task || !item) return new Refusal('任务不存在或已删除')
  const former = inspectionBy(asked, 'task_work_guid')
  if (former?.ranked) return new Refusal('该记录已督查，不能修改')
  const table = sentTable(asked, item.check_table_id, former)
  if (!table) return new Refusal('检查项目不完整')
  const signatures = keepSignatures(asked)
  if (!signatures) return new Refusal('缺少签名')
  markDone(item, user.username, coInspectorOf(asked))
  // An empty date for the remedy stays empty; a given one gets midnight added.
  const inspection: KeptInspection = {
    ...headOf(asked, task, item),
    ...table,
    remark: textOf(asked, 'remark'),
    fix_date: textOf(asked, 'fix_date') && `${asked.value('fix_date')} 00:00:00`,
    present_place: `东经${asked.value('present_lon')}，北纬${asked.value('present_lat')}`,
    ...signatures,
  }
  // A repeated form overwrites the record where it stands; a new one goes to the top of the list.
  if (former) Object.assign(former, inspection)
  else inspections(asked).unshift(inspection)
  return {}
}

function review(asked: Asked, user: User): object | Refusal {
  const inspection = inspectionBy(asked, 'record_guid')
  if (!inspection) return new Refusal('记录不存在')
  if (inspection.ranked) return new Refusal('该记录已督查')
  // Split first so that whole names are compared; within the joined text, a short name would also
  // match part of a longer one.
  if (inspection.check_usernames?.split(',').includes(user.username)) return new Refusal('不能督查本人参与的检查')
  const inspecter_sign = keepSignature(asked, 'inspecter_sign')
  if (!inspecter_sign) return new Refusal('缺少签名')
  const passed = asked.value('audit_res') === '1'
  // Each item in `rank_item` costs ten points: "a,b" leaves 80. Empty text splits into one empty
  // piece, which the filter drops, so nothing named leaves 100.
  Object.assign(inspection, {
    ranked: 1,
    rank_val: 100 - 10 * asked.value('rank_item').split(',').filter(Boolean).length,
    rank_reason: passed ? '审核通过' : '审核不通过，已重派任务',
    note: asked.value('note'),
    rank_user: user.username,
    rank_time: now(),
    inspecter_sign,
  })
  const { item } = workItemOf(asked, inspection.task_work_guid) ?? {}
  // The failed form cannot be changed any more, so the same item is handed out again as new work.
  if (!passed && item) addInstantWork(asked, inspection.cp_guid, [item])
  return {}
}

/** Here strangers get the status -2. */
const orStranger =
  (act: (asked: Asked) => unknown) =>
  (asked: Asked): unknown =>
    userOf(asked) ? act(asked) : { status: -2 }

/**
 * Both the address given to the client and the path answered below, so the two cannot drift apart.
 */
const NOTICE = '/download/notices/notice.pdf'

const PRODUCT: app.TracedProduct = {
  cpname: '阿莫西林可溶性粉',
  spm: '畜康宁',
  jxname: '粉剂',
  minpackunit: '袋',
  mintagunit: '袋',
  ph: '20260301',
  pzwh: '兽药字220011199',
  qyname: '青林动物药业有限公司',
  scrq: '2026-03-01',
  specification: '100g:10g',
  sxrq: '2028-02-29',
}

// Two paths here differ only in the case of `Task`: the capital one puts the task's header before
// the form, the other gives the form alone.
answer({
  // A quality check asks too, for the header alone.
  'GET /api/Task/GetCheckItems': lookup<typeof app.getCheckItems>(asked => {
    const task = taskOf(asked)
    const table = checkTables[asked.value('check_table_id')] ?? { groups: [] }
    // An unknown form leaves just the header with no groups, while an unknown task gives an empty
    // list.
    return task ? [{ ...checkHeaderOf(asked, task), check_date: now().replace(' ', 'T'), ...table }] : []
  }),
  'GET /api/task/GetCheckItems': lookup<typeof app.GetCheckItemsPreview>(
    ({ value }) => checkTables[value('check_table_id')] ?? { groups: [] },
  ),
  'GET /api/task/getuserlist': lookup<typeof app.getuserlist>(() => colleagues),
  'GET /api/Task/GetUcheckDetail': lookup<typeof app.GetUcheckDetail>(asked =>
    inspections(asked).filter(({ task_work_guid }) => task_work_guid === asked.value('task_work_guid')),
  ),
  'POST /api/FileUpload/PostSubmitUcheck': withStatus<typeof app.PostAddItemPhotos1>(submit),
  'POST /api/Task/PostAddRecordInspect': withStatus<typeof app.PostAddRecordInspect>(review),

  'GET /api/FileUpload/GetDelItemimg': orStranger(asked => {
    const isMeant = ({ file_guid }: { file_guid: string }): boolean => file_guid === asked.value('file_guid')
    // These are the kept items themselves, not copies, so the new photo list below changes the
    // stored inspection.
    const items = inspections(asked).flatMap(itemsOf)
    const item = items.find(({ photos }) => photos?.some(isMeant))
    if (!item) return new Refusal('图片不存在')
    item.photos = item.photos?.filter(photo => !isMeant(photo))
    return { status: 1 }
  }),

  'GET /api/Task/GetDownloadInformPdf': orStranger(asked =>
    inspectionBy(asked, 'record_guid') ? { status: 1, msg: NOTICE } : new Refusal('记录不存在'),
  ),
  [`GET ${NOTICE}`]: () => pdf('Notice of rectification'),

  // Codes of 24 digits are known; those that begin with 2 stand for a box.
  'GET /api/AppBaseData/GetEwmInfo': forAnyone<typeof app.GetEwmMed>(({ value }) =>
    /^\d{24}$/.test(value('ewm'))
      ? { result: value('ewm').startsWith('2') ? 2 : 1, resultTable: [[PRODUCT]] }
      : { result: -1, message: '未查询到该追溯码' },
  ),
})
