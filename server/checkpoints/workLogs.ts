/*
 * Keeps the work logs and answers their list, details, saving and deletion. Saving serves new and
 * existing logs alike: a key picks the stored log, an empty key makes a new one. All refusals come
 * before the log is written, so a refused save leaves the list unchanged. The userid in each log
 * decides who may change it.
 */
import type { app_qov, StoredPhoto } from '#requests'
import { answer, day, enveloped, keepSignature, lookup, now, picture, Refusal, stateOf, textOf } from '../core'
import { paged } from './paged'
import { changedPhotos } from './photos'
import { checkpoints, stopOf } from './stops'

type WorkLog = app_qov.WorkLog & { userid: string; photo_list: StoredPhoto[] }

/**
 * Marks the signature among the pictures of a log, so that a save can find and replace it.
 */
const SIGNATURE = 1
const OWN = { ...checkpoints[0], userid: 'user-qov', input_username: '关卡长' }
const OTHER = { ...checkpoints[2], userid: 'user-other', input_username: '石守桥' }

/** One a day, the newest first. */
const workLogs = stateOf((): WorkLog[] =>
  Array.from({ length: 23 }, (_, place) => ({
    ...(place % 2 ? OTHER : OWN),
    worldiary_guid: `work-log-${place + 1}`,
    zhixingjilu: `检查运输车辆${12 + place}辆，消毒${9 + place}辆，未发现异常。`,
    tianqi: ['晴', '多云', '小雨'][place % 3],
    create_time: day(-1 - place, '17:30'),
    photo_list: place % 3 ? [] : [picture('shift'), picture('signature', SIGNATURE)],
  })),
)

/** Everybody reads all logs, and may change his own. */
answer({
  'GET /api/QOV/GetListJCZDGZRZ': lookup<typeof app_qov.GetListJCZDGZRZ>((asked, { userid }) => {
    // Keywords may match the checkpoint, the writer or the text. The flag goes on copies, since it
    // differs from user to user and must not be stored.
    const found = workLogs(asked)
      .filter(log =>
        `${log.gljcz_name} ${log.input_username} ${log.zhixingjilu}`.includes(asked.value('filter_keywords')),
      )
      .map(log => ({ ...log, priv_del: Number(log.userid === userid) }))
    return { ...paged(asked, found), totalContent: found.length }
  }),
  'GET /api/QOV/getModelJCZDGZRZ': lookup<typeof app_qov.getModelJCZDGZRZ>((asked, { userid }) => {
    const log = workLogs(asked).find(({ worldiary_guid }) => worldiary_guid === asked.value('worldiary_guid'))
    return log && { ...log, priv_edit: Number(log.userid === userid) }
  }),
  'POST /api/QOV/PostSaveJCZDGZRZ': enveloped<typeof app_qov.PostSaveJCZDGZRZ>((asked, { userid, username }) => {
    // Uploads send an empty text as "0"; read plainly, the key of a new log would look like that
    // of a missing one and be refused below.
    const key = textOf(asked, 'worldiary_guid')
    const stored = workLogs(asked).find(log => log.worldiary_guid === key && log.userid === userid)
    const checkpoint = stopOf(asked.value('gljcz_guid'))
    const written = { zhixingjilu: textOf(asked, 'zhixingjilu'), tianqi: textOf(asked, 'tianqi') }
    // Without this refusal, a save to an unknown or foreign log would go on and add a new one.
    if (key && !stored) return new Refusal('记录不存在或无权修改！')
    if (!checkpoint) return new Refusal('检查站不存在！')
    if (!written.zhixingjilu) return new Refusal('工作日志不能为空！')
    // A new log has no earlier pictures and starts from an empty list.
    const photos = changedPhotos(asked, stored?.photo_list ?? [])
    if (photos instanceof Refusal) return photos

    // Comes after the last refusal because it keeps the file at once; without a signature it
    // returns an empty path.
    const file_path = keepSignature(asked, 'sq_sign_base64')
    const signature = { file_id: crypto.randomUUID(), file_path, file_tbtype: SIGNATURE }
    // A new signature takes the place of the old one; without one, the old signature stays among
    // the photos.
    const photo_list = file_path ? [...photos.filter(photo => photo.file_tbtype !== SIGNATURE), signature] : photos
    const entered = { worldiary_guid: crypto.randomUUID(), userid, input_username: username, create_time: now() }
    // A stored log keeps its id, writer, creation time and place in the list; a new one goes to
    // the front, as the newest come first.
    if (stored) Object.assign(stored, written, { photo_list })
    else workLogs(asked).unshift({ ...checkpoint, ...entered, ...written, photo_list })
  }),
  'POST /api/QOV/PostDelJCZDGZRZ': enveloped<typeof app_qov.PostDelJCZDGZRZ>((asked, { userid }) => {
    const logs = workLogs(asked)
    const place = logs.findIndex(log => log.worldiary_guid === asked.value('id') && log.userid === userid)
    // Must come before splice, which would take -1 as the last log.
    if (place < 0) return new Refusal('记录不存在或无权删除！')
    logs.splice(place, 1)
  }),
})
