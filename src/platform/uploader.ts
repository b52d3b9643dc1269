import { shallowReactive, shallowRef } from 'vue'
import { files } from './files'
import { GATEWAY_TIMEOUT, secondsFor } from './http'
import { storage } from './storage'
import { underWay } from './underWay'

/** A text, or a file by its path on the phone. */
export type UploadPart = [key: string, content: string | { file: string }]

export interface UploadTask {
  address: string
  /** In the order in which they are sent. */
  parts: UploadPart[]
  seconds?: number
  /** How often an upload of which nothing was sent is tried again. */
  retries?: number
}

export interface UploadResult {
  /** The HTTP status; absent when no reply arrived. */
  status?: number
  body: string
  /** Whether anything had gone out; only an upload of which nothing was sent may be tried again. */
  sent: boolean
}

interface Upload {
  /** 0 begun, 1 connecting, 2 beginning to send, 3 sending. */
  state: 0 | 1 | 2 | 3
  /** How much has gone out; at 100 only the answer is missing. */
  percent: number
  /** Aborting it stops the upload, of which the server may have got everything. It is aborted too when the upload ends. */
  over: AbortController
}

/** Stands in place of a reply when the user has stopped an upload. */
export const STOPPED = '已停止上传'

const CHECK_FIRST = '记录可能已经保存。请先核对，再重新提交，以免重复。'

/** How whoever sends a record again learns that it may have arrived, beside the reason for that. */
export const perhapsStored = (reason: string): string =>
  reason.includes(CHECK_FIRST) ? reason : reason.replace(/(?<![，。！])$/, '。') + CHECK_FIRST

/** Stands in place of a reply when something was sent and none came. */
export const UNANSWERED = perhapsStored('当前网络不稳定！没有收到服务器答复，')

const DEFAULT_SECONDS = 120
const newest = shallowRef<Upload>()

export const uploader = {
  /** The newest upload; nothing when none runs. Reading it while drawing draws again when it changes. */
  get newest(): Upload | undefined {
    return newest.value
  },

  async send(task: UploadTask): Promise<UploadResult> {
    const own: Upload = shallowReactive({ state: 0, percent: 0, over: new AbortController() })
    newest.value = own
    const ended = underWay.begin()
    try {
      const form = new FormData()
      for (const [key, content] of task.parts) {
        if (typeof content === 'string') {
          form.append(key, content)
          continue
        }
        const file = await files.read(content.file)
        if (!file) return { body: '照片文件已丢失，请删除后重新拍照！', sent: false }
        form.append(key, file, file.name)
      }
      for (let left = task.retries ?? 0; ; left--) {
        const result = await attempt(task, form, own)
        if (!result.status && own.over.signal.aborted) return { ...result, body: STOPPED }
        const isLost = result.status ? result.status === GATEWAY_TIMEOUT : result.sent
        if (isLost) return { status: undefined, body: UNANSWERED, sent: true }
        if (result.status || left <= 0) return result
      }
    } finally {
      own.over.abort()
      if (newest.value === own) newest.value = undefined
      ended()
    }
  },
}

/**
 * Once another tab is the client, nothing more goes out from here, and what is under way breaks off: that tab finds the
 * record unsent, and would send it beside this one.
 */
const attempt = (
  { address, seconds = DEFAULT_SECONDS }: UploadTask,
  form: FormData,
  upload: Upload,
): Promise<UploadResult> =>
  new Promise(resolve => {
    const { signal } = upload.over
    if (storage.isSealed() || signal.aborted) return resolve({ body: '', sent: false })
    const request = new XMLHttpRequest()
    let sent = false
    request.upload.onprogress = ({ loaded, total }) => {
      if (!loaded) return
      upload.state = sent ? 3 : 2
      upload.percent = Math.floor((loaded / total) * 100)
      sent = true
    }
    request.upload.onload = () => {
      upload.state = 3
      upload.percent = 100
    }
    request.onloadend = () => resolve({ status: request.status || undefined, body: request.responseText, sent })
    const stop = (): void => request.abort()
    signal.addEventListener('abort', stop)
    storage.sealing.addEventListener('abort', stop, { signal })
    try {
      request.open('POST', address)
      request.timeout = secondsFor(seconds, new Blob([...form.values()]).size) * 1000
      upload.state = 1
      request.send(form)
    } catch (reason) {
      console.warn('upload not begun', String(reason))
      resolve({ body: '', sent })
    }
  })
