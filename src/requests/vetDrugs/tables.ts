/** How this service answers: above 0 all is well, and the message says why it isn't. */
export interface Answer {
  result: number
  message?: string | null
}

/** Rows come as the first of several tables. */
export interface Tables<Row> extends Answer {
  resultTable?: Row[][]
}
