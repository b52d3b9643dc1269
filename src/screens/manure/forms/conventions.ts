import dayjs from 'dayjs'
import { thisMinute } from '#blocks/dates'
import { type Check, type RecordForm, required, type UnsentOptions, useUnsent } from '#blocks/form'
import { type Place, type Position, usePosition } from '#blocks/phone'
import { areTaken, type PhotoSet, photoStrip, picturesOf } from '#blocks/photos'
import { alert, position, useView } from '#platform'
import {
  alertOffline,
  alertReason,
  fillIn,
  lostByStatus,
  type Operation,
  type Pictures,
  type Policy,
  pick,
  type StatusResult,
} from '#requests'

/** What every manure form holds beside its own fields. */
export interface ManureRecord {
  remark: string
  photos: PhotoSet
  /** A record is from there, wherever it is sent. Nothing if the phone couldn't tell. */
  begunAt: Partial<Place>
}

export const newRecord = (photos = '附件信息', { cameraOnly = true } = {}): ManureRecord => ({
  remark: '',
  photos: photoStrip(photos, { required: true, cameraOnly }),
  begunAt: {},
})

export const getNowTime = thisMinute

/** Manure is recorded within a day after it was moved. */
export const lastDay = { earliest: () => dayjs().subtract(1, 'day').toDate(), latest: () => new Date() }

async function tellNotLocated(): Promise<void> {
  const reason = (await position.denied()) ? '定位权限未开启' : '暂时无法定位'
  void alert(`获取百度定位位置信息失败：${reason}`)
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

/** What is sent beside the record itself. */
type Added = Pictures & Place & { del_file_ids: string }

interface ManureForm<Held> extends UnsentOptions<NoInfer<Held>> {
  /** The fields' own objections and the photo follow these. */
  checks: Check[]
  upload: Operation<[NoInfer<Held & Added>], StatusResult>
  after?: () => void
  /** As in a policy. */
  relogin?: string
}

export type LocatedForm = RecordForm & Pick<Position, 'point'>

/** The way of all manure forms to the server. They have no draft while they are filled. */
export function useManureForm<Held extends ManureRecord>(
  record: Held,
  { checks, upload, after, relogin, emptied, ...keeping }: ManureForm<Held>,
): LocatedForm {
  const view = useView()
  const here = usePosition('0')
  const draft = useUnsent(record, {
    ...keeping,
    emptied() {
      emptied?.()
      void locate()
    },
  })

  /** One that comes back has its place. */
  async function locate(): Promise<void> {
    const found = await position.fix()
    const begunAt = found ? pick(found, 'longitude', 'latitude') : {}
    if (!draft.waits()) void fillIn(() => Object.assign(record, { begunAt }))
    if (!found && view.alive) await tellNotLocated()
  }
  if (!keeping.isStored) void locate()

  const hasPhoto = areTaken(
    () => record.photos,
    () => '请拍照后上传',
  )
  const sent = (place: Place) => ({
    ...place,
    ...record.begunAt,
    ...record,
    ...stampedPictures(record.photos),
    del_file_ids: record.photos.removed.join(),
  })
  return {
    draft,
    point: here.point,
    checks: [...checks, required, hasPhoto],
    confirm: false,
    send: (ask, place) => ask(upload, [sent(place)], { ...uploadingManure, relogin }),
    after() {
      void alert('上传完成！')
      after?.()
    },
  }
}
