/** The reply of most writes: 1 done, -1 refused with a message; other figures depend on the operation. */
export interface Envelope<R = unknown> {
  status: number
  msg?: string | null
  result?: R
}
