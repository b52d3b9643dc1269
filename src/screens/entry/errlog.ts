import { onScopeDispose } from 'vue'
import { network, openViews, storage, whenMishap } from '#platform'
import { answerTo, app, codeOf, getState, readJson, withoutSecrets } from '#requests'

interface UsageError {
  time: string
  text: string
  /** The address of the view that was opened last. */
  screen: string
}

const KEPT = 10
/** The client comes first, and the user may be waiting for it. */
const SECONDS = 5

/** Each user has a log of his own. */
const keyOf = (): string => `$Errlog${getState().userid}`

function errorsUnder(key: string): UsageError[] {
  const errors = readJson(storage.get(key))
  return Array.isArray(errors) ? errors.filter(error => error?.time) : []
}

const keep = (key: string, errors: UsageError[]): void => storage.set(key, errors.length ? JSON.stringify(errors) : '')

/** From now on, what goes wrong for a user is kept on his phone. */
export function keepErrlog(): void {
  whenMishap(reason => {
    if (!getState().userid) return
    const key = keyOf()
    const error = { time: new Date().toISOString(), text: textOf(reason), screen: openViews().at(-1)?.address ?? '' }
    const others = errorsUnder(key).filter(({ text, screen }) => text !== error.text || screen !== error.screen)
    keep(key, [...others, error].slice(-KEPT))
  })
}

/**
 * The message and the places in the code. What stands in quotes may be part of a record, a query may hold a token, and a
 * long number is somebody's.
 */
function textOf(reason: unknown): string {
  const message = String(withoutSecrets(String(reason)))
    .replace(/".*"/gs, '"…"')
    .replace(/\?\S+/g, '?…')
    .replace(/\d{8,}[xX]?/g, '…')
  const places = String((reason as Error | undefined)?.stack).match(/[\w.-]+:\d+:\d+/g) ?? []
  return [message.slice(0, 200), ...places.slice(0, 3)].join(' ')
}

/** Forgets the usage errors of a user whose last one is more than two days old. */
export function cleanErrlog(): void {
  const last = new Date(errorsUnder(keyOf()).at(-1)?.time ?? '')
  last.setDate(last.getDate() + 2)
  if (last < new Date()) keep(keyOf(), [])
}

/** Sends what earlier starts have kept for the user who is in now. He never hears of it, and what doesn't arrive stays. */
export function useErrlogReport(): void {
  const timer = setTimeout(report, SECONDS * 1000)
  onScopeDispose(() => clearTimeout(timer))
}

async function report(): Promise<void> {
  const key = keyOf()
  const sent = errorsUnder(key)
  if (!sent.length || !network.connected) return
  const { code, content } = await answerTo(app.PostAddLog, [JSON.stringify(sent)])
  if (code !== 1 || codeOf(content?.status) !== 1) return
  // More may have come meanwhile.
  const times = new Set(sent.map(({ time }) => time))
  const left = errorsUnder(key).filter(({ time }) => !times.has(time))
  keep(key, left)
}
