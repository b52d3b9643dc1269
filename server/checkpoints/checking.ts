/*
 * Takes in what was found when a transport was checked on the road, as a new record or as a change
 * to an earlier one. The handler first looks for the earlier record, stops at the first rule that
 * is broken, and only then builds the complete record. Sent fields form its base, and values that
 * are looked up or set here go on top. A change keeps the guid, serial number and time of the
 * first entry.
 */
import type { app_qov, StoredPhoto } from '#requests'
import { isNumber } from '../certificates/certificates'
import {
  type Asked,
  answer,
  entriesOf,
  enveloped,
  keepSignature,
  lookup,
  now,
  Refusal,
  sentPictures,
  textOf,
} from '../core'
import { plants } from '../counterparts/counterparts'
import { type RoadCheck, roadChecks, serialNumber } from './roadChecks'
import { stopOf } from './stops'

const SIGNATURE = 1001
/**
 * Names that are not copied into the record as sent: they steer the request or, like the
 * signature, reach the record in another form.
 */
const NOT_KEPT = /^(userid|token|action|upload_photo_count|del_file_ids|first_sign_\w+)$/

/** The pictures that stay, those that came, and the signature, which takes the place of the one before. */
function picturesOf(asked: Asked, before?: RoadCheck): StoredPhoto[] {
  const removed = asked.value('del_file_ids').split(',')
  // `del_file_ids` holds its ids in single quotes, so the id is quoted before the comparison. The
  // former signature drops out here because a new one is appended below.
  const staying = (before?.photo_list ?? []).filter(
    ({ file_id, file_tbtype }) => file_tbtype !== SIGNATURE && !removed.includes(`'${file_id}'`),
  )
  const file_path = keepSignature(asked, 'first_sign_base64')
  return [
    ...staying,
    ...sentPictures(asked, 1),
    { file_id: crypto.randomUUID(), file_path, file_tbtype: SIGNATURE, file_remark: asked.value('first_sign_name') },
  ]
}

answer({
  'GET /api/QOV/GetBufangxingReason': lookup<typeof app_qov.GetBufangxingReason>(() =>
    entriesOf('证物不符', '无检疫证明', '疑似染疫'),
  ),
  'GET /api/qov/GetZDDWYQQK': lookup<typeof app_qov.GetZDDWYQQK>(() => entriesOf('未发现', '疑似', '确诊')),
  'POST /api/QOV/PostSaveFZZWGLFY': enveloped<typeof app_qov.PostSaveFZZWGLFY>((asked, { userid, username }) => {
    const text = (name: string): string => textOf(asked, name)
    const checks = roadChecks(asked)
    // Only the user who entered a record can change it; for others it counts as not found.
    const before = checks.find(check => check.fzzw_guid === text('fzzw_guid') && check.userid === userid)
    const stop = stopOf(text('gljcz_guid'))
    if (text('fzzw_guid') && !before) return new Refusal('记录不存在或无权修改！')
    if (!stop) return new Refusal('检查站不存在！')
    if (!isNumber(text('quarantine_no'))) return new Refusal('检疫证号不正确！')
    if (!['1', '2', '3'].includes(text('result_fangxing'))) return new Refusal('通行情况不正确！')
    if (!text('first_sign_base64')) return new Refusal('缺少报送人员签字！')
    // Two files against a stated count of three are refused, so a record is not saved with
    // pictures missing.
    if (asked.contents.size !== Number(asked.value('upload_photo_count'))) return new Refusal('照片上传不完整！')

    const sent = asked.values.filter(([name]) => !NOT_KEPT.test(name)).map(([name]) => [name, text(name)])
    // The sent fields come first so that those below win over the same names. A new serial number
    // is one above that of the first record in the list, read from its third character on; an
    // empty list starts at 1.
    const check: RoadCheck = {
      ...Object.fromEntries(sent),
      fzzw_guid: before?.fzzw_guid ?? crypto.randomUUID(),
      fzzw_sysno: before?.fzzw_sysno ?? serialNumber(Number(checks[0]?.fzzw_sysno?.toString().slice(2) ?? 0) + 1),
      gljcz_name: stop.gljcz_name,
      daoda_cpname: plants(asked).find(({ cp_guid }) => cp_guid === text('daoda_cpguid'))?.cp_name,
      result_fangxing: Number(text('result_fangxing')),
      userid,
      input_username: username,
      input_time: before?.input_time ?? now(),
      photo_list: picturesOf(asked, before),
    }
    // A changed record keeps its place. A new one must go to the front, where the next serial
    // number is read.
    if (before) Object.assign(before, check)
    else checks.unshift(check)
  }),
})
