/*
 * Runs one measure in the client that this page has just started: it loads the measure's file,
 * waits for the login screen, logs in the right account and returns the figure beside its limit.
 */
import { storage } from '#platform'
import { frame, logIn, type Measure } from './measure'
import '../src/main'

/**
 * Loads a file only when it is asked for, so the others' routes aren't registered.
 */
const measures = import.meta.glob<Measure>('./inside/*', { import: 'default' })

/** What scripts/bench.mjs calls, once for each time that it opens this page. */
async function take(file: string, slow: boolean) {
  const measure = await measures[`./inside/${file}`]?.()
  if (!measure) throw new Error(`${file} is no measure`)
  const { account = 'met' } = measure
  const [name, limit] = slow ? [`slowed four times: ${measure.name}`, measure.slowed] : [measure.name, measure.limit]
  if (limit === undefined) return []
  while (!document.querySelector('.login') || !storage.get('$Kestrav_server')) await frame()
  await logIn(account)
  const taken = await measure.take()
  if (typeof taken === 'number') return [{ name, limit, figure: taken }]
  // The greatest comes first; an empty map gives Infinity, which exceeds any limit instead of
  // passing unnoticed.
  const [[worst, figure] = ['none', Infinity]] = [...taken].sort(([, a], [, b]) => b - a)
  return [{ name: `${name}: ${worst}, the slowest of ${taken.size}`, limit, figure }]
}

Object.assign(window, { take })
