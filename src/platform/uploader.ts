import { files } from './files'

export interface UploadTask {
  address: string
  /** Files by their path on the phone, in the order in which they are sent. */
  files: [key: string, path: string][]
  /** Texts, sent after the files. */
  texts: [key: string, text: string][]
  seconds?: number
  progress?: (sent: number, total: number) => void
}

export interface UploadResult {
  /** The HTTP status; absent when no reply arrived. */
  status?: number
  body: string
  /** Whether anything had gone out; only an upload of which nothing was sent may be tried again. */
  sent: boolean
}

const DEFAULT_SECONDS = 120

export const uploader = {
  async send(task: UploadTask): Promise<UploadResult> {
    const form = new FormData()
    for (const [key, path] of task.files) {
      const file = await files.read(path)
      if (!file) return { body: '', sent: false }
      form.append(key, file, file.name)
    }
    for (const [key, text] of task.texts) form.append(key, text)
    return new Promise(resolve => {
      const request = new XMLHttpRequest()
      let sent = false
      request.upload.onprogress = event => {
        sent ||= event.loaded > 0
        task.progress?.(event.loaded, event.total)
      }
      request.onloadend = () => resolve({ status: request.status || undefined, body: request.responseText, sent })
      request.open('POST', task.address)
      request.timeout = (task.seconds ?? DEFAULT_SECONDS) * 1000
      request.send(form)
    })
  },
}
