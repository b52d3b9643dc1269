import { timeStamp } from '#blocks/dates'
import { alert, chooseFrom, files, otherFormat, pictures, toast, wait } from '#platform'
import { randomWord } from './random'

/** A picture that was taken for a record and isn't sent yet. */
export interface Photo {
  path: string
  size: number
  /** When it was taken, as 14 digits; of some pictures in milliseconds. */
  name: string
  /** Where: longitude and latitude with a line between them. */
  point: string
  /** The block that it belongs to. */
  block: string
  type: Source
}

/** The camera or the gallery, as uploads call them. */
export type Source = 'pic' | 'gallery'

export interface Capture {
  block: string
  /** Private folder below the one for pictures, with a slash at the end. */
  folder?: string
  /** Where the phone is when the picture is there. */
  point: () => string | Promise<string>
  /** How many may be picked from the gallery in one go. */
  atOnce?: number
  /** What the user reads while they are made ready. */
  waiting?: string
  /** Names pictures of the gallery by the millisecond, for records that tell those of one go apart by it. */
  byMillisecond?: boolean
}

/** Lets the user say where pictures come from; nothing when he turns back. */
export const askSource = async (): Promise<Source | undefined> =>
  (['gallery', 'pic'] as const)[await chooseFrom(['选择照片', '拍照'], '请选择上传图片方式：')]

/**
 * Lets the user add pictures, and hands over each as soon as it is ready to be sent. They are made ready one after
 * another, so that a phone with little memory gets through; one that can't be read is left out. Nothing can be tapped
 * meanwhile, or a record could go out without its last pictures.
 */
export async function capture(
  source: Source,
  { block, folder = '', point, atOnce = 9, waiting = '正在处理照片…', byMillisecond }: Capture,
  add: (photo: Photo) => void,
): Promise<void> {
  const taken = source === 'pic' ? await pictures.take() : await pickSome(atOnce)
  const place = point()
  const stopWaiting = taken.length ? wait(waiting) : () => {}
  try {
    for (const file of taken) {
      const name = source === 'gallery' && byMillisecond ? String(Date.now()) : timeStamp()
      const path = `_doc/camera/${folder}${name}${randomWord(4)}.jpg`
      const kept = await pictures.keep(file, path).catch(reason => tellNotKept(file, reason))
      if (kept) add({ ...kept, name, point: await place, block, type: source })
    }
  } finally {
    stopWaiting()
  }
}

function tellNotKept(file: File, reason: unknown): undefined {
  console.warn('picture not kept', String(reason))
  const isFull = reason instanceof DOMException && reason.name === 'QuotaExceededError'
  toast(isFull ? '手机存储空间不足，请清理后重试！' : (otherFormat(file) ?? '压缩照片失败！'))
}

async function pickSome(atOnce: number): Promise<File[]> {
  const picked = await pictures.pick()
  if (picked.length > atOnce) await alert(`最多只能选择${atOnce}张图片`)
  return picked.slice(0, atOnce)
}

/** Removes the files of pictures that are not needed any more. */
export async function forget(photos: Photo[]): Promise<void> {
  await Promise.all(photos.map(({ path }) => files.remove(path)))
}
