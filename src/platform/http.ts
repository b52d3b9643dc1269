import { storage } from './storage'

/** Why there is no reply: too late, refused with an HTTP status or no connection, not readable, or never sent. */
export interface HttpFailure {
  kind: 'timeout' | 'error' | 'parsererror' | 'abort'
  status: number
}

export type HttpAnswer = { reply: unknown } | { failure: HttpFailure }

export interface HttpRequest {
  method: 'GET' | 'POST'
  address: string
  parameters: [name: string, value: string][]
  seconds?: number
  /** Sends this as a JSON body in place of the parameters. */
  json?: unknown
  /** Otherwise an empty body is a reply that can't be read. */
  emptyIsNull?: boolean
}

/** The slowest network on which work still gets done, in bytes a second. */
const SLOWEST = 4096

/**
 * How long a request may take that sends so many bytes. Whether it still moves doesn't tell: browsers count as sent what the
 * phone has taken over from them, and are silent until that has really gone out.
 */
export const secondsFor = (seconds: number, size: number): number => seconds + size / SLOWEST

/** Something on the way has waited in vain: the server may still do what it was asked. */
export const GATEWAY_TIMEOUT = 504

/** Whether a request that has failed may have done what it was to do: only an HTTP error says no, unless it's a gateway's. */
export const isUnanswered = (status = 0): boolean => status < 400 || [502, GATEWAY_TIMEOUT].includes(status)

/** A server may say by HTTP, too, that a login is no longer valid. Then its reply is read like any other. */
const FORBIDDEN = [401, 403]

export function refusesLogin(status = 0, body = ''): boolean {
  try {
    return FORBIDDEN.includes(status) && Number(JSON.parse(body)?.status) === -9
  } catch {
    return false
  }
}

export const http = {
  /** A file as it lies on a server, or nothing if it doesn't come whole. */
  async file(address: string): Promise<Blob | undefined> {
    try {
      const response = await fetch(address, { cache: 'no-store', signal: AbortSignal.timeout(30_000) })
      return response.ok ? await response.blob() : undefined
    } catch {
      return undefined
    }
  },

  /** Once another tab is the client, nothing more goes out from here. */
  async send({ method, address, parameters, seconds, json, emptyIsNull }: HttpRequest): Promise<HttpAnswer> {
    if (storage.isSealed()) return { failure: { kind: 'abort', status: 0 } }
    const encoded = new URLSearchParams(parameters)
    const query = method === 'GET' && parameters.length ? `${address.includes('?') ? '&' : '?'}${encoded}` : ''
    const body = json === undefined ? encoded : JSON.stringify(json)
    const tooLate = seconds ? AbortSignal.timeout(secondsFor(seconds, String(body).length) * 1000) : undefined
    let status = 0
    try {
      const response = await fetch(address + query, {
        method,
        // Replies are never older than the question, and addresses with passwords don't stay on the phone.
        cache: 'no-store',
        signal: tooLate,
        body: method === 'POST' ? body : undefined,
        headers: json === undefined ? undefined : { 'Content-Type': 'application/json' },
      })
      status = response.status
      const text = response.ok || FORBIDDEN.includes(status) ? await response.text() : ''
      if (!response.ok && !refusesLogin(status, text)) return { failure: { kind: 'error', status } }
      return { reply: emptyIsNull && !text.trim() ? null : JSON.parse(text) }
    } catch (error) {
      if (error instanceof SyntaxError) return { failure: { kind: 'parsererror', status } }
      // A reply that broke off in the middle counts as none.
      return { failure: { kind: tooLate?.aborted ? 'timeout' : 'error', status: 0 } }
    }
  },
}
