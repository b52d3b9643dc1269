import { files } from './files'

export interface DownloadTask {
  address: string
  /** Private folder, with a slash at the end; the file keeps the plain name that the server gives it. */
  folder: string
  seconds?: number
  /** How often a download that never began is tried again, and how many seconds apart. */
  retries?: number
  interval?: number
  /** Called when the server answers and with every part that arrives; `total` is 0 when the server doesn't tell it. */
  progress?: (received: number, total: number) => void
}

export interface DownloadResult {
  /** The HTTP status; absent when no reply arrived. */
  status?: number
  path: string
}

export const downloader = {
  async get(task: DownloadTask): Promise<DownloadResult> {
    const result = await attempt(task)
    if (result.status || !task.retries) return result
    await new Promise(resolve => setTimeout(resolve, (task.interval ?? 5) * 1000))
    return downloader.get({ ...task, retries: task.retries - 1 })
  },
}

async function attempt({ address, folder, seconds, progress }: DownloadTask): Promise<DownloadResult> {
  const waiting = new AbortController()
  const timer = seconds && setTimeout(() => waiting.abort(), seconds * 1000)
  try {
    const response = await fetch(address, { signal: waiting.signal })
    clearTimeout(timer)
    if (!response.ok) return { status: response.status, path: '' }
    const content = await readAll(response, progress)
    const path = folder + nameFor(response)
    await files.write(path, content)
    return { status: response.status, path }
  } catch (reason) {
    console.warn('download failed', new URL(address, location.href).pathname, String(reason))
    return { path: '' }
  }
}

async function readAll(response: Response, progress: DownloadTask['progress']): Promise<Blob> {
  const total = Number(response.headers.get('Content-Length'))
  const parts: Uint8Array<ArrayBuffer>[] = []
  let received = 0
  progress?.(received, total)
  for await (const part of response.body ?? []) {
    parts.push(part)
    received += part.length
    progress?.(received, total)
  }
  return new Blob(parts, { type: response.headers.get('Content-Type') ?? '' })
}

function nameFor(response: Response): string {
  const given = /filename="?([^";]+)/i.exec(response.headers.get('Content-Disposition') ?? '')?.[1]
  return plainName(given ?? decodeURIComponent(new URL(response.url).pathname)) || 'download'
}

/** The last piece of a name from outside, without anything that could lead to another folder. */
export function plainName(name: string): string {
  const last = name.split(/[/\\]/).at(-1) ?? ''
  return /^\.*$/.test(last) ? '' : last
}
