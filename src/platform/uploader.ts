import { shallowRef } from 'vue'
import { files } from './files'
import { storage } from './storage'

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

/** How far an upload is: 0 begun, 1 connecting, 2 beginning to send, 3 sending. */
type UploadState = 0 | 1 | 2 | 3

const DEFAULT_SECONDS = 120
const state = shallowRef<UploadState>()

export const uploader = {
  /** How far the newest upload is; nothing when none runs. Reading it while drawing draws again when it changes. */
  get state(): UploadState | undefined {
    return state.value
  },

  async send(task: UploadTask): Promise<UploadResult> {
    state.value = 0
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
      let result = await attempt(task, form)
      for (let left = task.retries ?? 0; left > 0 && !result.status && !result.sent; left--) {
        result = await attempt(task, form)
      }
      return result
    } finally {
      state.value = undefined
    }
  },
}

/**
 * Once another tab is the client, nothing more goes out from here, and what is under way breaks off: that tab finds the
 * record unsent, and would send it beside this one.
 */
const attempt = ({ address, seconds = DEFAULT_SECONDS }: UploadTask, form: FormData): Promise<UploadResult> =>
  new Promise(resolve => {
    const { sealing } = storage
    if (sealing.aborted) return resolve({ body: '', sent: false })
    const request = new XMLHttpRequest()
    let sent = false
    request.upload.onprogress = ({ loaded }) => {
      if (!loaded) return
      state.value = sent ? 3 : 2
      sent = true
    }
    request.upload.onload = () => {
      state.value = 3
    }
    request.onloadend = () => {
      sealing.removeEventListener('abort', stop)
      resolve({ status: request.status || undefined, body: request.responseText, sent })
    }
    const stop = (): void => request.abort()
    sealing.addEventListener('abort', stop)
    try {
      request.open('POST', address)
      request.timeout = seconds * 1000
      state.value = 1
      request.send(form)
    } catch (reason) {
      console.warn('upload not begun', String(reason))
      resolve({ body: '', sent })
    }
  })
