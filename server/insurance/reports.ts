/*
 * Takes in loss reports from farms, with photos, and lists and shows them again. Saving finds the
 * sender by trying the known accounts with userOf, then checks the farm, the report and the photos
 * before it stores anything in reports. It starts with 23 reports of the first farm, whose
 * statuses run 0, 1, 2 and then stay at 3, so only the newest of them can be edited.
 */
import type { app_bx } from '#requests'
import { accounts } from '../account/accounts'
import {
  type Asked,
  answer,
  day,
  drawn,
  enveloped,
  keepFile,
  lookup,
  now,
  pageOf,
  Refusal,
  stateOf,
  textOf,
  type User,
  userOf,
} from '../core'
import { type Farm, farmOf, farms, firstFarms } from '../counterparts/counterparts'

/**
 * An upload is matched by photo_type, not by id. Only type 1 is a must.
 */
const CATEGORIES: app_bx.PhotoCategory[] = [
  { id: 11, photo_type: 1, photo_name: '死亡动物', is_must: 1, is_gallery: 0 },
  { id: 12, photo_type: 2, photo_name: '耳标特写', is_must: 0, is_gallery: 0 },
  { id: 14, photo_type: 4, photo_name: '保单凭证', is_must: 0, is_gallery: 1 },
]

interface Report extends app_bx.LossReportRow {
  farm_code: string
  farm_cardno: string
  /** Their addresses are still without the server's. */
  photos: app_bx.InsurancePhoto[]
}

/**
 * Copies the farm's details into the report under the report's own field names; later changes to
 * the farm don't reach it.
 */
const about = ({ doc_sn, cp_name, responsor, address }: Farm) => ({
  farm_code: doc_sn,
  farm_name: cp_name,
  farm_responsor: responsor,
  farm_address: address,
})

/** The newest first. */
const reports = stateOf((): Report[] =>
  firstFarms.slice(0, 1).flatMap(farm =>
    Array.from({ length: 23 }, (_, place) => ({
      ...about(farm),
      report_guid: `report-${place + 1}`,
      report_status: Math.min(place, 3),
      report_num: 1 + (place % 4),
      report_username: farm.responsor,
      report_time: day(-3 - 11 * place),
      farm_cardno: farm.idno,
      photos: [{ file_id: `loss-${place + 1}`, file_tbtype: 1, file_fullpath: drawn('死亡动物') }],
    })),
  ),
)

/** A report comes with the token alone. */
const senderOf = (asked: Asked): User | undefined =>
  accounts(asked).users.find(({ userid }) =>
    userOf({ ...asked, value: name => (name === 'userid' ? userid : asked.value(name)) }),
  )

/** A keeper may have several farms. */
const keeps = ({ cp_guid, childFarm }: User, farm: Farm): boolean =>
  [{ cp_guid }, ...((childFarm ?? []) as Pick<Farm, 'cp_guid'>[])].some(one => one.cp_guid === farm.cp_guid)

/**
 * Builds its own status answers: -2 when no account fits the request, 1 when the report is saved.
 * Other failures are Refusals.
 */
function save(asked: Asked): unknown {
  const user = senderOf(asked)
  if (!user) return { status: -2 }
  const farm = farms(asked).find(({ doc_sn }) => doc_sn === asked.value('farm_code'))
  if (!farm || !keeps(user, farm)) return new Refusal('养殖场编号与当前账号不符！')
  const key = textOf(asked, 'report_guid')
  // The farm must match as well, so a report can't be changed under the code of another farm.
  const former = reports(asked).find(one => one.report_guid === key && one.farm_code === farm.doc_sn)
  // Without a key a new report begins. With one, the report must exist and have status 0; an
  // unknown key gives undefined, which is refused too.
  if (key && former?.report_status !== 0) return new Refusal('该报案已不能修改！')
  const photos = [
    ...(former?.photos.filter(({ file_id }) => !asked.value('del_file_ids').includes(`'${file_id}'`)) ?? []),
    ...[...asked.contents].map(([part, file]) => ({
      file_id: crypto.randomUUID(),
      file_tbtype: Number(part.split('@')[1]),
      file_fullpath: keepFile(asked, file),
    })),
  ]
  // Looks at the kept and the new photos together, so an edit needs no new type 1 photo unless it
  // removes the last one.
  const lacking = CATEGORIES.find(one => one.is_must && !photos.some(photo => photo.file_tbtype === one.photo_type))
  if (lacking) return new Refusal(`请上传${lacking.photo_name}照片！`)
  const told = {
    report_num: asked.value('report_num'),
    report_username: asked.value('username'),
    farm_cardno: asked.value('farm_cardno'),
    photos,
  }
  if (former) Object.assign(former, told)
  else {
    // New reports go to the front, because the list is paged in stored order. Status 0 leaves them
    // open to edits.
    const begun = { report_guid: crypto.randomUUID(), report_status: 0, report_time: now() }
    reports(asked).unshift({ ...about(farm), ...told, ...begun })
  }
  return { status: 1 }
}

const ofFarm = (asked: Asked): Report[] => reports(asked).filter(one => one.farm_code === asked.value('farm_code'))

answer({
  'GET /api/Base/GetPhotoConfig': enveloped<typeof app_bx.GetPhotoConfig_bxba>(() => CATEGORIES),
  'POST /api/Baoxian/PostSaveReport': save,
  'GET /api/Baoxian/GetListBXReport': lookup<typeof app_bx.GetListBXReport>(asked => ({
    list: pageOf(ofFarm(asked), asked.value('pageindex'), asked.value('pagesize')),
  })),
  'GET /api/Baoxian/GetModelBXReport': lookup<typeof app_bx.GetModelBXReport>(asked => {
    const report = ofFarm(asked).find(one => one.report_guid === asked.value('report_guid'))
    if (!report) return new Refusal('报案记录不存在！')
    // Photos are taken out because they go back as photo_list, where asked.base is put before each
    // stored path.
    const { photos, ...fields } = report
    return {
      ...fields,
      username: report.report_username,
      priv_edit: Number(report.report_status === 0),
      photocf_list: CATEGORIES,
      photo_list: photos.map(photo => ({ ...photo, file_fullpath: asked.base + photo.file_fullpath })),
    }
  }),
  'POST /api/Base/PostCpPoint': lookup<typeof app_bx.PostCpPoint>(asked => {
    // The request spells the field longtitude, while the farm stores it as longitude.
    const [longitude, latitude] = [asked.value('longtitude'), asked.value('latitude')]
    Object.assign(farmOf(asked, 'cp_guid') ?? {}, { longitude, latitude })
    return 1
  }),
})
