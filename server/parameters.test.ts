import { expect, test, vi } from 'vitest'
import { http, uploader } from '#platform'
import * as requests from '#requests'
import { logIn } from '#tests/client'

/**
 * The client sends what real servers want to know. What the stand-in ignores stands here under its reason: a name for
 * all actions, or those of one action behind its path.
 */
const IGNORED: Record<string, string[]> = {
  'Signatures and records are kept without the place and the moment at which they were made.': [
    'sign_lon sign_lat sign_time check_lon check_lat locate_lon locate_lat lng lat',
    'check_sign1_lon check_sign1_lat check_sign1_time check_sign2_lon check_sign2_lat check_sign2_time',
    'cp_sign_lon cp_sign_lat cp_sign_time jdy_sign_lon jdy_sign_lat jdy_sign_time zjy_sign_lon zjy_sign_lat zjy_sign_time',
    'sq_sign_lon sq_sign_lat sq_sign_time audit_sign_lon audit_sign_lat audit_sign_time',
    'second_sign_lon second_sign_lat second_sign_time report_longtitude report_latitude report_distance',
  ],
  'Tells servers about the phone, the edition or the menu; all of them get the same answer.': [
    'cid push_token ip phoneinfo login_account loginfo appflag system_flag feedback_from reply_from project_name iswx',
    'Base/GetAppVersion_new: areaid',
    'Base/GetAppIOSVersion_new: areaid',
    'Baoxian/GetListBXReport: app_menu',
    'TZBase/GetCpTuzaichangList: app_menu',
  ],
  'The pictures are counted as they come.': ['upload_photo_count photo_config_ids photo_config_ids_sh'],
  'Anybody may ask this.': [
    'Base/GetChoise: userid token rolecode',
    'Base/GetCpTypeList: userid token',
    'Base/GetRiskLevelList: userid token',
    'Base/GetSysinfo: userid token',
    'System/GetAreaTownTreeCombo: userid token',
    'AppBaseData/GetInfoBySN_v163: userid',
    'feedback/postadd: userid token',
    'UserFeedback/GetUfeedbackDetail: userid',
    'UserFeedback/PostAddUserFeedbackReply: userid',
  ],
  'Settings, choices and the whole tree of areas are the same wherever one asks.': [
    'Base/GetCzPointList: area_id',
    'Base/GetColonyType: cp_type_id',
    'Base/GetEtlist: area_id',
    'Base/GetGoodsTypeList: farm_guid',
    'Base/GetPhotoConfig: area_id tbname',
    'Base/GetPhotosConfig: param_areaid',
    'Base/GetSysinfo: area_id',
    'Kestrav/GetErnoPrefix: area_id',
    'Kestrav/GetHotSelectNames: farm_guid select_type',
    'Kestrav/GetOption: farm_guid',
    'Kestrav/GetSysAreaConfig: area_id farm_guid',
    'QOV/GetListChooseGLJCZ: param_areaid',
    'QOV/GetListChooseZDTD: param_areaid',
    'QOV/GetSysInfo: area_id',
    'Shenbao/GetSbCheckItemList: area_id',
    'System/GetAreaTreeComboOnlySys: area_id',
    'System/GetAreaTreeCombo_self: needall',
    'TZBase/GetCpTuzaichangChoose: param_areaid',
    'TZBase/GetCpTuzaichangListOption: param_areaid cp_guid',
    'TZBase/GetLanwei: cp_guid',
    'TZBase/GetSysInfo: area_id',
    'TZBase/GetTZConfig: cp_guid',
    'TZBase/GetTownAllFilter: param_areaid',
    'base/GetTZPhotosConfig: tuzai_plant_mode param_areaid',
    'system/GetAreaTreeComboToZN: param_areaid',
    'system/GetAreaTreeCombo_self: needall notznq area_id',
    'task/getuserlist: task_guid area_id',
    'work/getlistworks: area_id',
  ],
  'Belongs to no area: news, transports on the road, who is filed for them, and the logs of those who stop them.': [
    'Bulletin/GetBulletinList: area_id',
    'QOV/GetListDDD2: param_areaid',
    'QOV/GetListJCZDGZRZ: param_areaid',
    'qov/GetListFZZWGLFYDai: param_areaid',
  ],
  'There is one manure plant, and it works for everybody.': [
    'Base/GetFwSumInfo: area_id',
    'Base/GetOutstockLimit: flag',
  ],
  'No screen fills this in, so it is always empty or the same.': [
    'AppYm/GetEBInListDetail: status index',
    'AppYm/GetEBOutListDetail: status index iswaste',
    'AppYm/GetEbStore: ebtype code',
    'AppYm/GetInListDetail: status iswaste',
    'AppYm/GetMain: orderby',
    'AppYm/GetOutListDetail: status iswaste',
    'AppYm/GetYmStore: entername',
    'AppYm/GetYzhForWaitCount_v162: keywords',
    'Counterpart/GetCpListWithCKRecord: cp_type_id',
    'Counterpart/GetCpList_v133: enterType sanqu cp_state',
    'Counterpart/GetCpTaizhang: ranked',
    'Kestrav/GetFarmdocSumDetail: docdata',
    'Kestrav/GetLisEartag_1_1_8: start_erno erno_cnt tbname tbguid',
    'Kestrav/GetListImmunehead: immune_name',
    'Kestrav/GetPurchaseList: searchtxt',
    'Kestrav/GetSbSumDetail: docdata',
    'Kestrav/PostAddProduct: product_guid',
    'QOV/GetListJCZDGZRZ: filter_startdate filter_enddate',
    'QOV/PostAuditFZZWZJ: audit_status',
    'Shenbao/GetShenbaoCallRecord: town',
    'TZBase/GetCpTuzaichangList: filter_town filter_village',
    'TZRoupin/PostRoupin: quality_insepct_guid reldata reljcydy',
    'appym/GetHistoryData: fromdate todate',
    'qov/GetListFZZWGLFYDai: flag',
    'task/GetTaskList: sort longitude latitude cp_type_id check_date task_type',
    'task/gettaskdetail_0228: check_date',
  ],
  'Follows from what else is sent, or from the record that it names.': [
    'Baoxian/GetListBXReport: param_areaid',
    'FileUpload/GetChgStateTaskDetail: task_guid',
    'Kestrav/GetListColony: area_id',
    'Kestrav/GetShenbaoInfoDetail: farmid',
    'Kestrav/GetShenbaoInfoList_1_2_4: param_areaid',
    'Kestrav/PostAddColony: anm_type sub_type',
    'QOV/GetJYInfoByJYZHOrCPH: gljcz_guid jyzh_type',
    'Shenbao/GetDelShenbaoInfo: area_id',
    'SyOrder/GetListWaitFaHuo: Gtype',
    'TZChart/PostRealCunlan: username jinchang_num tuzai_num',
    'TZJinchang/PostJinchang115: from_id',
    'Task/GetTaskCntByTown: check_date',
    'Task/GetVerifyLocation: task_guid',
    'Task/PostAddRecordInspect: area_id',
    'Truck/GetCheckGPSInWork: serviceid fromtype',
    'Truck/GetGPSLocationInfo: truck_num',
    'Truck/GetGPSTrack: truck_guid serviceid fromtype',
    'Users/GetEditTel: oldtel',
    'Work/PostAddQcheck: area_id',
    'task/PostAddTask: area_id risk_level check_cp_type plan_check_date',
    'tzbase/GetJymx: cptype',
  ],
  'The stand-in keeps no record that this could change.': [
    'AppBaseData/GetInfoBySN_v163: billType medNo refType refNo',
    'Base/GetValidateCheckCode: telno',
    'Kestrav/GetLisEartag: tbname tbguid',
    'Shenbao/PostConfirmArrive: photo_config del_file_ids',
    'SyStock/SaveWithPicH: headerData',
    'TZRoupin/GetChooseJinchangList: quality_insepct_guid choosed_ids',
    'TZRoupin/GetList: status_code',
    'Task/PostAddRecordInspect: task_redistribute_to',
    'Truck/GetGPSTrack: date_end',
    'Truck/PostAddUser_self: area_id gender family_addr',
    'Work/PostAddQcheck: check_sign2',
    'feedback/postadd: email remark createtime isask oper_id',
  ],
}

/**
 * A piece of source: the path below this folder, and the text of one statement or of one entry in
 * a call of answer.
 */
interface Part {
  file: string
  text: string
}

/**
 * Raw text instead of modules. Eager loading makes the values plain strings at once, which the
 * loop below needs because it runs while this module loads.
 */
const sources: Record<string, string> = import.meta.glob(['./**/*.ts', '!./**/*.test.ts'], {
  query: '?raw',
  import: 'default',
  eager: true,
})

/**
 * Captures method and path without the quotes. The pattern is global and shared, so use it with
 * match and matchAll, which start from the beginning; test would remember its last position
 * between texts.
 */
const PATH = /['`]((?:GET|POST) \/api[^'`]*)['`]/g

/** The top-level statements of the stand-in by file and name, and among them those that answer and that count. */
const declared = new Map<string, Part>()
const answers: Part[] = []
const counters: Part[] = []

for (const [path, source] of Object.entries(sources)) {
  const file = path.replace('./', '')
  // A statement begins where a line starts with a small letter or a slash in the first column.
  // Indented lines and closing brackets stay with their statement, while a comment is cut off from
  // the statement below it, so that the patterns anchored at the start see the keyword first.
  for (const text of source.split(/\n(?=[a-z/])/)) {
    // Either a list of destructured names or a single one is found: "const { a, b } =" declares a
    // and b with the same text, "const papers =" just papers. Types and interfaces aren't
    // recorded.
    const [, several, one] = /^(?:export )?(?:async )?(?:const|let|function) (?:[{[](.*?)[}\]]|(\w+))/s.exec(text) ?? []
    for (const name of (several ?? one)?.match(/\w+/g) ?? []) declared.set(`${file} ${name}`, { file, text })
    if (text.startsWith('addCounters(')) counters.push({ file, text })
    // Entries start at an indent of exactly two spaces with a quote or a bracket. They are kept
    // apart so that a parameter read by one action doesn't count as read by its neighbour.
    if (text.startsWith('answer(')) answers.push(...text.split(/\n {2}(?=['[])/).map(entry => ({ file, text: entry })))
    else if (text.match(PATH)) answers.push({ file, text })
  }
}

/** What a name means in a file: something of its own, or what it imports. */
function meant(name: string, file: string): Part | undefined {
  // Looks for the first import from a relative path whose braces list the name.
  const imports = (sources[`./${file}`] ?? '').matchAll(/^import (?:type )?\{(.*?)\} from '(\..*?)'/gms)
  const from = [...imports].find(([, names]) => names?.match(/\w+/g)?.includes(name))?.[2]
  if (!from) return declared.get(`${file} ${name}`)
  // The URL resolves the dots: '../areas/chosen' seen from officials/staff.ts gives /areas/chosen,
  // which leads to the key prefix "areas/chosen.ts".
  const { pathname } = new URL(from, `file:///${file}`)
  if (pathname !== '/core') return declared.get(`${pathname.slice(1)}.ts ${name}`)
  // An import from core doesn't tell which file there declares the name, so the first declaration
  // under core/ that fits is taken.
  return [...declared].find(([key]) => key.startsWith('core/') && key.endsWith(` ${name}`))?.[1]
}

/** An answer with everything that it calls. */
function withCalled(answer: Part): Part[] {
  const parts = [answer]
  // The loop also visits what is pushed while it runs, so calls are followed to any depth. Parts
  // already present are left out, which lets it end when statements refer to each other.
  for (const { file, text } of parts) {
    // Every word is looked up, even one inside a string or a comment. Words that mean nothing in
    // the file are dropped.
    const called = [...new Set(text.match(/\b[a-z]\w*\b/gi))].flatMap(name => meant(name, file) ?? [])
    // Counters are registered through addCounters and have no name that could be followed, so an
    // answer that uses countsOf gets all of them.
    parts.push(...[...called, ...(text.includes('countsOf(') ? counters : [])].filter(part => !parts.includes(part)))
  }
  return parts
}

/** A parameter is read where its name stands between quotes, or where a record is taken as it comes. */
function reads(request: string): (name: string) => boolean {
  // A path may be a template. Each placeholder such as ${name} stands for one run of word
  // characters, and the whole request has to match.
  const isFor = ({ text }: Part): boolean =>
    [...text.matchAll(PATH)].some(([, path = '']) =>
      new RegExp(`^${path.replace(/\$\{\w+\}/g, '\\w+')}$`).test(request),
    )
  // An entry with the literal path wins over a template that would also fit.
  const answer = answers.find(({ text }) => text.includes(`'${request}'`)) ?? answers.find(isFor)
  // Nobody answers what only the screens ask that are still missing.
  if (!answer) return () => true
  const text = withCalled(answer)
    .map(part => part.text)
    .join('\n')
  // All words inside quotes count, so value('roleFlag') makes roleFlag a parameter that is read.
  // Strings in single quotes end within their line, those in backquotes may span several.
  const quoted = new Set(text.match(/'[^'\n]*'|`[^`]*`/g)?.flatMap(some => some.match(/\w+/g) ?? []))
  // With Object.keys the names come from an object's keys, which stand unquoted before a colon or
  // a comma.
  const keys = text.includes('Object.keys(') ? new Set(text.match(/\w+(?=[,:])/g)) : new Set()
  // An answer that filters the values themselves is taken to read every name.
  return name => quoted.has(name) || keys.has(name) || /\bvalues\.filter\(/.test(text)
}

/** Calls every request row there is, and answers under which names it sends something. */
async function sentByAll(): Promise<Map<string, Set<string>>> {
  const sent = new Map<string, Set<string>>()
  function note(method: string, address: string, names: string[]): void {
    const request = `${method} ${new URL(address).pathname.replace(/^\/stand-in\/[^/]*/, '').replace('//', '/')}`
    // Several rows may share a request, so their names are united instead of replaced.
    sent.set(request, new Set([...(sent.get(request) ?? []), ...names]))
  }
  // Both senders are replaced, so nothing goes out. They note the names as soon as they are called
  // and then report a failure, and no reply is awaited here.
  vi.spyOn(http, 'send').mockImplementation(async ({ method, address, parameters }) => {
    note(
      method,
      address,
      parameters.map(([name]) => name),
    )
    return { failure: { kind: 'abort', status: 0 } }
  })
  vi.spyOn(uploader, 'send').mockImplementation(async ({ address, parts }) => {
    note(
      'POST',
      address,
      parts.map(([name]) => name),
    )
    return { body: '', sent: false }
  })
  // Rows are exported directly or grouped in objects, so the namespace itself is searched along
  // with each object in it. A function counts as a row if it has a shape.
  for (const module of [requests, ...Object.values(requests)].filter(one => typeof one === 'object')) {
    for (const [name, row] of Object.entries(module)) if (typeof row === 'function' && 'shape' in row) call(name, row)
  }
  return sent
}

/** With records, with texts or with lists, whatever the row takes. */
function call(name: string, row: unknown): void {
  // Twelve copies of one value cover whatever number of arguments a row takes, and a callback
  // follows them. The first value that doesn't make the row throw ends the search, so the later
  // ones serve as fallbacks.
  for (const value of [{}, { signature: {} }, 'x', []]) {
    try {
      ;(row as (...values: unknown[]) => void)(...Array(12).fill(value), () => {})
      return
    } catch {
      // It takes something else.
    }
  }
  // A row that accepts none of the values fails the test, since its parameters would otherwise go
  // unchecked without notice.
  throw new Error(`${name} can't be called`)
}

test('every parameter that the stand-in ignores has its reason, and no other one', async () => {
  await logIn('mnt')
  // The method is dropped and each name gets its own entry, in the form "Base/GetSysinfo: token",
  // the same that the excuses take below.
  const ignored = [...(await sentByAll())].flatMap(([request, names]) => {
    const isRead = reads(request)
    return [...names].filter(name => !isRead(name)).map(name => `${request.split('/api/')[1]}: ${name}`)
  })
  const excused = Object.values(IGNORED)
    .flat()
    .flatMap(line => {
      // A line without a colon has no action, so names falls back to the line itself. "cid
      // push_token" thus yields the bare names cid and push_token, while "Base/GetSysinfo: userid
      // token" yields two entries that hold for that action alone.
      const [action, names = action] = line.split(': ')
      return names?.split(' ').map(name => (names === action ? name : `${action}: ${name}`)) ?? []
    })
  // An excuse fits in full or by its bare name, which then holds for all actions.
  const isExcused = (one: string): boolean => excused.includes(one) || excused.includes(one.split(': ')[1] ?? '')
  // Comparing with an empty list instead of a count makes a failure show the names concerned.
  expect(ignored.filter(one => !isExcused(one))).toEqual([])
  // The other direction: an excuse has to go once its parameter is read or no longer sent.
  expect(excused.filter(one => !ignored.some(other => other === one || other.endsWith(`: ${one}`)))).toEqual([])
})
