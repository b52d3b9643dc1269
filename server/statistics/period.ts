/*
 * Reads the period from a request and tells which times fall into it; charts and farm sums share
 * this rule.
 */
import type { app } from '#requests'
import type { Asked } from '../core'
import { here } from '../counterparts/here'
import { declarations } from '../declaration/declarations'

export interface Period {
  from: string
  to: string
}

/** The days that a question is about; its parameters have three names. */
export const periodOf = ({ value }: Asked): Period => ({
  from: value('starttime') || value('start_date') || value('startdate'),
  to: value('endtime') || value('end_date') || value('enddate'),
})

/**
 * Compares the first ten characters as text, both ends included, so 2024-05-31 23:59 still belongs
 * to a period ending 2024-05-31.
 */
export function isIn({ from, to }: Period, time?: string | null): boolean {
  // A missing time becomes empty text, which lies before any given start.
  const date = time?.slice(0, 10) ?? ''
  return date >= from && date <= to
}

export const declaredIn = (asked: Asked, period = periodOf(asked)): app.Declaration[] =>
  here(asked, declarations(asked)).filter(({ create_time }) => isIn(period, create_time))
