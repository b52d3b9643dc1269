/** The reply of most writes: 1 done, -1 refused with a message; other figures depend on the operation. */
export interface Envelope<R = unknown> {
  status: number
  msg?: string | null
  result?: R
}

/** Fields that a reply may leave out or send as null. */
export type Sparse<T> = { [Field in keyof T]?: T[Field] | null }

/** A page of the records of slaughterhouses and checkpoints, and how many there are in all. */
export interface Records<Row> {
  list: Row[]
  totalContent: number
}
