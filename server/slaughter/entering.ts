/*
 * Registers batches of animals as they enter a slaughterhouse, from the list of awaited shipments
 * to the audited entry. `enter` first collects refusals, then looks for a conflicting entry or
 * carrier, and only then creates or changes the entry. An auditor may finish it in the same step;
 * otherwise it waits, and a finished audit can be undone until the meat inspection moves the entry
 * on. Once an entry bears a shipment's certificate number, the shipment is no longer awaited.
 */
import type { StoredPhoto, tzapp } from '#requests'
import { certificateOf } from '../certificates/certificates'
import {
  type Asked,
  addCounters,
  answer,
  asSwitched,
  day,
  enveloped,
  keepSignature,
  lookup,
  now,
  Refusal,
  sentPictures,
  textOf,
  type User,
  withStatus,
} from '../core'
import { trips } from '../vehicles/trips'
import {
  batchNumber,
  type Entry,
  entries,
  entriesAt,
  entryOf,
  entryUnder,
  holds,
  isInPeriod,
  PASSED,
  paged,
  SENT_BACK,
  TO_AUDIT,
  waitingFor,
} from './entries'
import { entryPhotoItems, UNKNOWN_CERTIFICATE } from './entryLookups'
import { meant } from './plants'
import { atTheGate, carrierUnderWay } from './shipments'

/**
 * Names as the form sends them; `enter` stores each with a leading underscore.
 */
const TEXTS = [
  'fzzw_guid',
  'owner',
  'origin_from',
  'quarantine_no',
  'lanwei_id',
  'lanwei_no',
  'clilic_condition',
  'unqualified_process_method',
]
/**
 * These are stored as sent, as text, so whoever adds or compares them must use `Number` first.
 * Adding them directly would join the digits.
 */
const FIGURES = [
  'quarantine_amount',
  'amount',
  'qualified_num',
  'jizai_num',
  'ear_tag_no_status',
  'is_ernoqi',
  'is_quntijk',
  'instore_price',
  'farm_name_fit',
  'arrive_time_fit',
  'anm_fit',
  'is_arrive',
]

const audits = (user: User): boolean => [2, 12, 10, 20].includes(Number(user.tuzai_plant_reltype))

/** The pictures that stay, the new ones, and the signature in the category of who gave it. */
function photosAfter(asked: Asked, user: User, before: StoredPhoto[]): StoredPhoto[] {
  // The same test that grants the right to audit decides the category, so the two signatures can
  // be told apart.
  const signature = { file_path: keepSignature(asked, 'jdy_sign_base64'), file_tbtype: audits(user) ? 6 : 8 }
  // The quotes around the id keep it from matching a part of a longer one.
  return [
    ...before.filter(({ file_id }) => !asked.value('del_file_ids').includes(`'${file_id}'`)),
    ...sentPictures(asked, 1),
    signature,
  ]
}

/**
 * Puts the entry into the list at once, with no state yet. `enter` must therefore call it after
 * the last refusal and fill it straight away.
 */
function newEntry(asked: Asked, user: User): Entry {
  const entry = {
    _instore_guid: crypto.randomUUID(),
    _instore_sysno: batchNumber(0, entries(asked).length + 1),
    cp_guid: asked.value('cp_guid'),
    _tuzai_plant_name: String(user.cp_name),
    _qcm_name: user.username,
    _input_time_f: now(),
    _input_type: Number(user.tuzai_plant_reltype),
    _CONFIG_JCFZZW: asSwitched<tzapp.AreaSettings>(asked, {}).CONFIG_JCFZZW,
    _jc_tuzai_distance: 0,
  }
  entries(asked).unshift(entry)
  return entry
}

function refusalOf(asked: Asked, user: User): string | undefined {
  const stored = entryOf(asked)
  // A stored entry is judged by its own plant, not by the one named in the request; only a new one
  // relies on the request.
  if (!user.cp_guid || user.cp_guid !== (stored?.cp_guid ?? asked.value('cp_guid'))) return '您没有操作权限！'
  if (asked.value('is_confirm') === '1' && !audits(user)) return '您没有审核权限！'
  if (textOf(asked, 'instore_guid') && !stored) return '进厂记录不存在！'
  // A passed entry must have its audit undone before it can be changed, and one whose meat was
  // inspected stays closed.
  if (stored && ![TO_AUDIT, SENT_BACK].includes(Number(stored._instore_status))) return '已审核，不能修改！'
  if (!certificateOf(asked, asked.value('quarantine_no'))) return UNKNOWN_CERTIFICATE
  if (!textOf(asked, 'jdy_sign_base64')) return '请签名！'
  return asked.files.length === Number(asked.value('upload_photo_count')) ? undefined : '照片上传不完整！'
}

function enter(asked: Asked, user: User) {
  const { value } = asked
  const refusal = refusalOf(asked, user)
  if (refusal) return new Refusal(refusal)
  // The entry being edited finds itself under its own certificate, which is no conflict. Another
  // entry with that number, at whatever plant, is answered with -2 and its guid.
  const twin = entryUnder(asked, value('quarantine_no'))
  if (twin && twin !== entryOf(asked)) return { status: -2, msg: '该检疫证号已登记进厂！', result: twin._instore_guid }
  const carrier = carrierUnderWay(asked, value('quarantine_no'))
  if (carrier) return { status: -3, result: carrier }

  const entry = entryOf(asked) ?? newEntry(asked, user)
  // Of 60 animals with 59 qualified, 1 failed.
  const failed = Number(value('amount')) - Number(value('qualified_num'))
  const finished = value('is_confirm') === '1'
  // Saving an entry that was sent back clears the remark and lets it wait for its audit again,
  // unless an auditor confirms it now. The right to confirm was checked in `refusalOf`.
  Object.assign(entry, {
    ...Object.fromEntries(TEXTS.map(name => [`_${name}`, textOf(asked, name)])),
    ...Object.fromEntries(FIGURES.map(name => [`_${name}`, value(name)])),
    _unqualified_num: failed,
    _isfzzw: Number(!!textOf(asked, 'fzzw_guid')),
    amount_remark: textOf(asked, 'amount_remark'),
    quarantine_huishou: audits(user) ? value('quarantine_huishou') : null,
    _photo_list: photosAfter(asked, user, entry._photo_list ?? []),
    _stz_guid: trips(asked).findLast(({ hege_no }) => hege_no === value('quarantine_no'))?.stz_guid,
    _instore_status: finished ? PASSED : TO_AUDIT,
    _supervisor_name: finished ? user.username : '',
    _confirm_time_f: finished ? now() : '',
    _confirm_remark: '',
  })
  // The result has two places split by a semicolon, and an empty one for what wasn't needed. With
  // no emergency and 1 failed animal it is `;disposal-` and the entry's guid.
  const opened = (kind: string, count: number): string => (count > 0 ? `${kind}-${entry._instore_guid}` : '')
  return { result: `${opened('emergency', Number(value('jizai_num')))};${opened('disposal', failed)}` }
}

function isListed(asked: Asked, entry: Entry): boolean {
  const { value } = asked
  // An empty parameter sets no limit, since every text includes the empty one. The conditions all
  // have to hold together.
  return (
    (!value('instore_guids') || value('instore_guids').split(',').includes(entry._instore_guid)) &&
    ['', String(entry._instore_status)].includes(value('status_code')) &&
    holds(asked, 'oneday', entry._input_time_f) &&
    isInPeriod(asked, entry._input_time_f) &&
    holds(asked, 'keywords', entry._quarantine_no, entry._owner, entry._origin_from) &&
    holds(asked, 'filter_quarantineno', entry._quarantine_no) &&
    holds(asked, 'filter_qcm', entry._qcm_name) &&
    holds(asked, 'filter_supervisor', entry._supervisor_name)
  )
}

/** What the plants that a request is about have yet to take in. */
const awaited = (asked: Asked) => meant(asked).flatMap(({ cp_guid }) => waitingFor(asked, cp_guid))

/**
 * Searches only what is bound for the user's own plant, so a batch of another plant isn't found.
 */
const batchOf = (asked: Asked, { cp_guid = '' }: User) =>
  waitingFor(asked, String(cp_guid)).find(({ from_id }) => from_id === asked.value('from_id'))

answer({
  'POST /api/TZJinchang/PostJinchang115': withStatus<typeof tzapp.PostJinchang115>(enter),
  'GET /api/TZJinchang/GetList': lookup<typeof tzapp.GetjinchangList>(asked =>
    paged(
      asked,
      entriesAt(asked).filter(entry => isListed(asked, entry)),
    ),
  ),
  'GET /api/TZJinchang/GetModel': lookup<typeof tzapp.GetModel>(asked => {
    const entry = entryOf(asked)
    return entry ? { ...entry, _photo_config_list: entryPhotoItems() } : {}
  }),
  'POST /api/TZJinchang/PostUnConfirm': enveloped<typeof tzapp.PostJinchangUnConfirm>((asked, user) => {
    const entry = entryOf(asked)
    if (!audits(user) || entry?.cp_guid !== user.cp_guid) return new Refusal('您没有审核权限！')
    // Only a passed entry can be reopened. After the meat inspection the state is `INSPECTED`, and
    // undoing the audit would contradict the inspection already recorded.
    if (entry?._instore_status !== PASSED) return new Refusal('当前状态不能撤销审核！')
    // Back in `TO_AUDIT` the entry can be edited again; its figures and photos stay.
    Object.assign(entry, { _instore_status: TO_AUDIT, _supervisor_name: '', _confirm_time_f: '' })
  }),
  'GET /api/TZJinchang/GetListDai': lookup<typeof tzapp.GetjinchangListDai>(asked =>
    paged(
      asked,
      awaited(asked).filter(one => holds(asked, 'keywords', one.quarantine_no, one.huozhu, one.from_truckno)),
    ),
  ),
  'GET /api/TZJinchang/GetModelDai': lookup<typeof tzapp.GetModelDai>((asked, user) => batchOf(asked, user) ?? {}),
  'POST /api/TZJinchang/PostDaoda': enveloped<typeof tzapp.PostDaijinchangDaoda>((asked, user) => {
    // A batch that has an entry is no longer awaited, so it can't be reported as arrived
    // afterwards.
    if (!batchOf(asked, user)) return new Refusal('该批次不存在或已进厂！')
    atTheGate(asked).add(asked.value('from_id'))
  }),
})

addCounters({
  plant(asked) {
    const all = entriesAt(asked)
    // The strict comparison works because states are stored as numbers, unlike the figures from
    // the form.
    const inState = (state: number): number => all.filter(({ _instore_status }) => _instore_status === state).length
    const todays = all.filter(({ _input_time_f }) => _input_time_f?.startsWith(day(0, '')))
    return {
      jinchang_dai: awaited(asked).length,
      jinchang_confirm: inState(TO_AUDIT),
      jinchang_tuihui: inState(SENT_BACK),
      weijingwu_do: inState(PASSED),
      today_jinchang_cnt: todays.length,
      today_jinchang: todays.reduce((sum, { _amount }) => sum + Number(_amount), 0),
    }
  },
})
