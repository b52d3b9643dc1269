import dayjs from 'dayjs'
import { thisMinute } from '#blocks/dates'
import { type Check, type RecordForm, required, useUnsent } from '#blocks/form'
import { areTaken, forget, type PhotoSet, photoStrip, picturesOf } from '#blocks/photos'
import { alert, position, useView } from '#platform'
import {
  alertOffline,
  alertReason,
  lostByStatus,
  type Operation,
  type Pictures,
  type Policy,
  type StatusResult,
} from '#requests'

/** What every manure form holds beside its own fields. */
export interface ManureRecord {
  remark: string
  photos: PhotoSet
  /** Empty without a fix, and then sent as zeros. */
  longitude: string | number
  latitude: string | number
}

export const newRecord = (photos = '附件信息', { cameraOnly = true } = {}): ManureRecord => ({
  remark: '',
  photos: photoStrip(photos, { required: true, cameraOnly }),
  longitude: '',
  latitude: '',
})

export const getNowTime = thisMinute

/** Manure is recorded within a day after it was moved. */
export const lastDay = () => ({ earliest: dayjs().subtract(1, 'day').toDate(), latest: new Date() })

/** Takes the position once. */
export async function grtpoint(record: ManureRecord): Promise<void> {
  const view = useView()
  const fix = await position.fix()
  if (fix) return void Object.assign(record, { longitude: fix.longitude, latitude: fix.latitude })
  const reason = (await position.denied()) ? '定位权限未开启' : '暂时无法定位'
  if (view.alive) void alert(`获取百度定位位置信息失败：${reason}`)
}

/** A picture's name is its time and four random digits, which count on so that no two of a record share them. */
function stampedPictures(photos: PhotoSet): Pictures {
  const pictures = picturesOf(photos)
  const first = Math.floor(Math.random() * 9000)
  return { ...pictures, pics_name: pictures.pics_name?.map((time, place) => time + (1000 + ((first + place) % 9000))) }
}

const uploadingManure: Policy = {
  wait: '上传中...',
  offline: alertOffline,
  lost: lostByStatus,
  failed(reason, status) {
    if (status && status !== 200) void alert(String(status))
    void alertReason(reason)
  },
}

interface ManureForm<Sent> {
  /** The fields' own objections and the photo follow these. */
  checks: Check[]
  upload: Operation<[Sent & Pictures], StatusResult>
  after?: () => void
  isStored?: boolean
  /** As in a policy. */
  relogin?: string
}

/** The way of all manure forms to the server. They have no draft while they are filled. */
export function useManureForm<Held extends ManureRecord>(
  record: Held,
  { checks, upload, after, relogin, isStored }: ManureForm<NoInfer<Held> & { del_file_ids: string }>,
): RecordForm {
  useUnsent(record, { isStored })
  const hasPhoto = areTaken(
    () => record.photos,
    () => '请拍照后上传',
  )
  const sent = () => ({ ...record, ...stampedPictures(record.photos), del_file_ids: record.photos.removed.join() })
  return {
    checks: [...checks, required, hasPhoto],
    confirm: false,
    send: ask => ask(upload, [sent()], { ...uploadingManure, relogin }),
    after() {
      void alert('上传完成！')
      void forget(record.photos.taken)
      after?.()
    },
  }
}
