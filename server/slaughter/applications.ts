/*
 * Keeps the farm applications of slaughterhouses and leads them through two audits. Saving puts an
 * application into the first waiting state; each audit moves it on or turns it down, and a pass in
 * the second also files the farm with the checkpoints' records. Lists, counters and audits work on
 * the same stored list, and a reader gets a copy with the plant's data and the reader's own rights
 * added. A changed application starts again from the first state.
 */
import type { app_qov, StoredPhoto } from '#requests'
import { provinces } from '../areas/provinces'
import { filings } from '../checkpoints/filings'
import {
  type Asked,
  addCounters,
  answer,
  day,
  enveloped,
  isOfficial,
  keepFile,
  keepSignature,
  lookup,
  now,
  pageOf,
  picture,
  Refusal,
  stateOf,
  textOf,
  type User,
} from '../core'
import { plants } from '../counterparts/counterparts'
import { here } from '../counterparts/here'
import { isOfPlant } from './plants'

interface Application extends app_qov.FilingApplication {
  cp_guid: string
  ddd_state: number
  photo_list: StoredPhoto[]
}

/**
 * The numbers matter beyond their names: 0 and 1 are also the places in `AUDITS`, and `audit`
 * takes its stage from the state plus one.
 */
const STATES = { dcs: 0, dzs: 1, zsg: 2, csbg: 3, zsbg: 4 }
/**
 * Photo categories. 2 and 4 are left out because the signatures of the two audits take them.
 */
const [FORM, APPLICANT, CERTIFICATE] = [0, 1, 3]
/** By the state that waits for it: the states to which an audit leads, and the category of its signature. */
const AUDITS = [
  { pass: STATES.dzs, fail: STATES.csbg, signature: 2 },
  { pass: STATES.zsg, fail: STATES.zsbg, signature: 4 },
]
/** What the registry calls the enterprise of an application that has passed. */
const FARM = 1
/**
 * Field names without their `ddd_` prefix. `save` builds the application anew from this list, so a
 * text field missing here is lost on saving.
 */
const TEXTS = ['docsn', 'name', 'areaid', 'addr', 'contact', 'telno', 'renzheng', 'niannum', 'auditorg']

/**
 * Stage 2 gives `audit2_userid`, `audit2_username` and `audit2_time`, so the second audit doesn't
 * overwrite the first.
 */
const audited = (stage: number, username: string, time: string) => ({
  [`audit${stage}_userid`]: stage,
  [`audit${stage}_username`]: username,
  [`audit${stage}_time`]: time,
})

/**
 * Place 3 is created nine days ago with a yearly number of 15000 and a first audit eight days ago.
 * An application in state `dcs` gets no audit, as spreading `false` adds nothing. `more` comes
 * last and may add a second audit or a remark.
 */
const seeded = (place: number, ddd_name: string, ddd_state: number, more?: object): Application => ({
  ddd_guid: `application-${place}`,
  cp_guid: 'plant-01',
  ddd_name,
  ddd_state,
  ddd_areaid: provinces[place % provinces.length]?.value,
  ddd_addr: `丰收县向阳镇${place}号`,
  ddd_contact: '向丰收',
  ddd_telno: `1390000030${place}`,
  ddd_niannum: 5000 * place,
  create_time: day(-3 * place),
  create_username: '屠小宰',
  photo_list: Object.entries({ 备案表: FORM, 防疫合格证: CERTIFICATE, 屠小宰: APPLICANT }).map(([name, category]) => ({
    ...picture(name, category),
    file_id: `seed-${category}`,
  })),
  ...(ddd_state !== STATES.dcs && audited(1, '刘官医', day(1 - 3 * place))),
  ...more,
})

/** What slaughterhouses have applied for, the newest first. */
const applications = stateOf(() => [
  seeded(1, '向阳生猪养殖场', STATES.dcs),
  seeded(2, '北岭种猪场', STATES.dzs),
  seeded(3, '河套牧业', STATES.csbg, { audit_remark: '备案表未盖章' }),
  seeded(4, '金穗养殖公司', STATES.zsg, audited(2, '马管理', day(-10))),
])

/**
 * Only the states 0 and 1 have a row in `AUDITS`, so in 2, 3 and 4 nobody may audit.
 */
const mayAudit = (one: Application, user: User): boolean => !!AUDITS[one.ddd_state] && isOfficial(user)

/**
 * The plant may change what waits for its first audit or was turned down, but not what has passed
 * one or both.
 */
const mayEdit = (one: Application, user: User): boolean =>
  one.cp_guid === user.cp_guid && ![STATES.dzs, STATES.zsg].includes(one.ddd_state)

/**
 * Builds a copy, so the rights of one reader never get into the stored application. `priv_audit`
 * is the stage the reader may audit, 1 or 2, and 0 for none.
 */
function shown(asked: Asked, user: User, one: Application): Application {
  const plant = plants(asked).find(({ cp_guid }) => cp_guid === one.cp_guid)
  return {
    ...one,
    ddd_area: provinces.find(({ value }) => value === one.ddd_areaid)?.text,
    cp_name: plant?.cp_name,
    cp_telno: plant?.telno,
    cp_addr: plant?.address,
    cp_responsor: plant?.responsor,
    tzc_code: plant?.doc_sn,
    priv_edit: Number(mayEdit(one, user)),
    priv_audit: mayAudit(one, user) ? one.ddd_state + 1 : 0,
  }
}

const named = (asked: Asked): Application | undefined =>
  applications(asked).find(({ ddd_guid }) => ddd_guid === asked.value('ddd_guid'))

/**
 * An empty stage lets all states through; a name that `STATES` doesn't know matches no
 * application.
 */
const standingAt = (asked: Asked, stage: string): Application[] =>
  here(asked, applications(asked)).filter(
    one => isOfPlant(asked, one) && (!stage || one.ddd_state === STATES[stage as keyof typeof STATES]),
  )

const stored = (file_path: string, file_tbtype: number): StoredPhoto => ({
  file_id: crypto.randomUUID(),
  file_path,
  file_tbtype,
})

/** A changed application keeps the photos that weren't removed, and begins its audits anew. */
function save(asked: Asked, user: User): Refusal | undefined {
  const before = named(asked)
  // The ids arrive in single quotes, separated by commas, so the quotes must be added before
  // comparing. Old signatures are left out by their category, because the applicant signs again
  // and the audits start over.
  const removed = asked.value('del_file_ids').split(',')
  const photos = [
    ...(before?.photo_list ?? []).filter(
      ({ file_id, file_tbtype }) =>
        [FORM, CERTIFICATE].includes(Number(file_tbtype)) && !removed.includes(`'${file_id}'`),
    ),
    ...[...asked.contents].map(([key, file]) => stored(keepFile(asked, file), Number(key.split('@')[1]))),
  ]
  const signature = keepSignature(asked, 'sq_sign_base64')
  if (!textOf(asked, 'cp_guid')) return new Refusal('账号未关联屠宰场！')
  if (textOf(asked, 'ddd_guid') && !(before && mayEdit(before, user))) return new Refusal('该申请不能修改！')
  // Only the newly sent files are counted, not those kept from before.
  if (asked.contents.size !== Number(asked.value('upload_photo_count'))) return new Refusal('照片上传不完整！')
  // Looks at the kept and the new photos together: removing the old form without sending another
  // makes the application incomplete.
  const isWhole =
    ['ddd_name', 'ddd_areaid', 'ddd_addr'].every(name => textOf(asked, name)) &&
    [FORM, CERTIFICATE].every(category => photos.some(({ file_tbtype }) => file_tbtype === category))
  if (!isWhole || !signature) return new Refusal('申请信息不完整！')

  const all = applications(asked)
  // Taking the old one out and putting the new one in front moves a changed application to the top
  // under its old guid. This comes after the last refusal, so a refused change leaves the list as
  // it was.
  if (before) all.splice(all.indexOf(before), 1)
  all.unshift({
    ...Object.fromEntries(TEXTS.map(name => [`ddd_${name}`, textOf(asked, `ddd_${name}`)])),
    ddd_guid: before?.ddd_guid ?? crypto.randomUUID(),
    cp_guid: asked.value('cp_guid'),
    ddd_state: STATES.dcs,
    create_time: now(),
    create_username: user.username,
    photo_list: [...photos, stored(signature, APPLICANT)],
  })
}

function audit(asked: Asked, user: User): Refusal | undefined {
  const one = named(asked)
  const due = one && mayAudit(one, user) && AUDITS[one.ddd_state]
  const verdict = Number(asked.value('audit_state'))
  // In state 0 the verdict must be 1 or 3, in state 1 it must be 2 or 4. A missing verdict becomes
  // 0 and fits neither pair.
  if (!due || ![due.pass, due.fail].includes(verdict)) return new Refusal('该申请当前不能审核！')
  const signature = keepSignature(asked, 'audit_sign_base64')
  if (!signature) return new Refusal('缺少审核人签名！')
  one.photo_list.push(stored(signature, due.signature))
  // The stage is worked out from the state before the verdict replaces it; setting the state first
  // would write the audit under a wrong stage.
  Object.assign(one, audited(one.ddd_state + 1, user.username, now()), {
    ddd_state: verdict,
    audit_remark: asked.value('audit_remark'),
  })
  if (verdict === STATES.zsg) {
    filings(asked).unshift({ ...shown(asked, user, one), ddd_type: FARM, areas: [String(one.ddd_areaid)] })
  }
}

addCounters({
  plant: asked => ({ ddd_sqdcs: standingAt(asked, 'dcs').length, ddd_sqdzs: standingAt(asked, 'dzs').length }),
})

answer({
  'GET /api/QOV/GetListDDDSQ': lookup<typeof app_qov.GetListDDDSQ>((asked, user) => {
    const { value } = asked
    // Filtered before paging, so `totalContent` counts all matches and not just those on the page.
    const all = standingAt(asked, value('statestr')).filter(one => one.ddd_name?.includes(value('filter_keywords')))
    const list = pageOf(all, value('pageIndex'), value('pageSize')).map(one => shown(asked, user, one))
    return { list, totalContent: all.length }
  }),
  'GET /api/QOV/GetModelDDDSQ': lookup<typeof app_qov.GetModelDDDSQ>((asked, user) => {
    const one = named(asked)
    return one && shown(asked, user, one)
  }),
  'POST /api/QOV/PostSaveDDDSQ': enveloped<typeof app_qov.PostSaveDDDSQ>(save),
  'POST /api/QOV/PostAuditDDDSQ': enveloped<typeof app_qov.PostAuditDDDSQ>(audit),
})
