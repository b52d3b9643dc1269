import { decoded } from '../decoded'
import { files } from './files'

export interface DownloadTask {
  address: string
  /** Private folder, with a slash at the end; the file keeps the plain name that the server gives it. */
  folder: string
  /** After how long without anything arriving it is given up; 60 where nobody says. */
  seconds?: number
  /** How often a download that never began is tried again. */
  retries?: number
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
    await new Promise(resolve => setTimeout(resolve, 5000))
    return downloader.get({ ...task, retries: task.retries - 1 })
  },
}

async function attempt({ address, folder, seconds = 60, progress }: DownloadTask): Promise<DownloadResult> {
  const waiting = new AbortController()
  let timer = 0
  const stillArriving = (): void => {
    clearTimeout(timer)
    timer = window.setTimeout(() => waiting.abort(), seconds * 1000)
  }
  try {
    // Without its server an address would lead to the client's own.
    const url = new URL(address)
    stillArriving()
    // Otherwise browsers take a file of last week for that of today, if its name is the same.
    const response = await fetch(url, { cache: 'no-cache', signal: waiting.signal })
    if (!response.ok) return { status: response.status, path: '' }
    const content = await readAll(response, (received, total) => {
      stillArriving()
      progress?.(received, total)
    })
    const path = folder + nameFor(response)
    await files.write(path, content)
    return { status: response.status, path }
  } catch (reason) {
    console.warn('download failed', address.replace(/\?.*/s, ''), (reason as Error).name)
    return { path: '' }
  } finally {
    clearTimeout(timer)
  }
}

async function readAll(response: Response, progress: (received: number, total: number) => void): Promise<Blob> {
  const total = Number(response.headers.get('Content-Length'))
  const parts: Uint8Array<ArrayBuffer>[] = []
  let received = 0
  progress(received, total)
  const reader = response.body?.getReader()
  for (let part = await reader?.read(); part?.value; part = await reader?.read()) {
    parts.push(part.value)
    received += part.value.length
    progress(received, total)
  }
  return new Blob(parts, { type: response.headers.get('Content-Type') ?? '' })
}

/** Servers write a name that isn't English in one of two ways, or only at the end of the address. */
function nameFor(response: Response): string {
  const header = response.headers.get('Content-Disposition') ?? ''
  const given = /filename\*=[\w-]*'[^']*'([^;]+)/i.exec(header) ?? /filename="?([^";]+)/i.exec(header)
  return plainName(decoded(given?.[1] ?? new URL(response.url).pathname)) || 'download'
}

/** The last piece of a name from outside, without anything that could lead to another folder. */
export function plainName(name: string): string {
  const last = name.split(/[/\\]/).at(-1) ?? ''
  return /^\.*$/.test(last) ? '' : last
}
