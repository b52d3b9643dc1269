import { ref, watch } from 'vue'
import { type Place, placeIn } from '#blocks/phone'
import type { StoredRecord } from '#blocks/record'
import { alert, confirm, network, type Question, sayingAlso, toast, useView } from '#platform'
import { type Ask, alertRefusal, getNeeds, isLoginLost, unlessDone, useAsk } from '#requests'
import type { Keeper } from './changes'
import { isCurrent } from './current'
import { bringIntoView, namedIn } from './sight'

/** Stands among the checks where the required fields are gone through, in the order of the page. */
export const required = Symbol('the required fields')

/**
 * What must not hold when the form is sent, and what the user reads when it does. What that names comes into view; where it
 * names nothing, the check says what it is `about`.
 */
export type Check =
  | typeof required
  | [fails: () => unknown, message: string | (() => string), tell?: (message: string) => unknown, about?: () => string]

export interface RecordForm<Reply = unknown> {
  /** What keeps the record until it has arrived: `useDraft`, `useUnsent`, or the question before the form is left. */
  draft?: Keeper
  /** In this order; the first one that fails is told, and the form stays. */
  checks?: Check[]
  /** How that is told, unless a check has its own way; by default in an alert. */
  tell?: (message: string) => unknown
  /** The question before sending; false asks none. A getter can word it by the record. */
  confirm?: string | (Question & { text: string }) | false
  /**
   * What else is asked or looked up before a record can go out; a no ends it. `send` itself asks the user nothing: while he
   * thinks, others may correct the record.
   */
  prepare?: (ask: Ask, place: Place) => Promise<unknown>
  /**
   * Sends the record; without a reply the user has been told, and the form stays as it is. Its place is where the user first
   * sent it: whoever has to do so again may be elsewhere by then.
   */
  send: (ask: Ask, place: Place) => Promise<Reply | undefined>
  /** Whether the reply says that the record is stored; if it doesn't, the user has been told. */
  stored?: (reply: Reply) => boolean
  /** A short text after success. */
  done?: string
  /** What else follows a success, before the form closes. */
  after?: (reply: Reply) => unknown
  /** Leaves the form open after a success. */
  stays?: boolean
}

export const CONFIRM = '确认表单信息是否无误。是否提交？'
/** The same question, as the records of a farm word it. */
export const CONFIRM_FORM = { title: '确认提交当前表单吗？', text: '提交表单' }

/** What a form's own buttons need of its submission. */
export interface Submitting {
  submit: () => unknown
  busy: boolean
  /** For a button that does something else with the record, and says whether it has: no other one works meanwhile. */
  act: (deed: () => unknown) => unknown
}

/** A form that stays open is empty after a success. Its buttons rest, or the second tap of a thumb would find it so. */
const REST = 1000

/** What the user reads beside having no network. */
const KEPT = '本单已保存在手机上，有网络后可再次提交。'

/** The way of every record to the server: checks, question, sending, what follows from it, closing. */
export function useSubmission<Reply>(
  form: RecordForm<Reply>,
  missingField = (): string | undefined => undefined,
  stored = (): StoredRecord<unknown> | undefined => undefined,
) {
  const view = useView()
  const ask = useAsk()
  const busy = ref(false)

  async function act(deed: () => unknown): Promise<void> {
    if (busy.value) return
    busy.value = true
    try {
      if (await deed()) await new Promise(rested => setTimeout(rested, REST))
    } finally {
      busy.value = false
    }
  }

  /** Whether the record has arrived, and the form is still there. */
  async function run(): Promise<unknown> {
    const { tell = alert } = form
    // The checks see only what has arrived.
    const needs = await getNeeds(view, async text => tell(text + (await hold())))
    if (!needs) return false
    const tellNews = () => tell('表单内容已加载完整，请查看后再提交！')
    const tellProblem = firstProblem(form, missingField) ?? (needs === 'unseen' ? tellNews : undefined)
    if (tellProblem) return void (await tellProblem())
    if (!(await isConfirmed(form.confirm))) return false
    const reply = await send()
    if (reply === undefined || form.stored?.(reply) === false) return false
    if (!form.stored && unlessDone(reply)) return void (await alertRefusal(reply))
    form.draft?.clear()
    if (form.done) toast(form.done)
    await form.after?.(reply)
    if (!form.stays) view.close()
    return form.stays
  }

  /** Keeps the record until it has arrived. Answers what the user then reads beside having no network. */
  async function hold(): Promise<string> {
    return (await form.draft?.hold?.()) && !network.connected ? KEPT : ''
  }

  async function send(): Promise<Reply | undefined> {
    const { draft, prepare = () => true } = form
    const more = network.connected ? '' : await hold()
    const place = draft?.place?.() ?? placeIn(view)
    const asking: Ask = (...asked) => sayingAlso(more, () => ask(...asked))
    const isReady = (await sayingAlso(more, async () => prepare(asking, place))) && (await isCurrent(ask, stored()))
    // With a network the user has turned back by himself, or has something to look at first.
    if (isReady || !network.connected) await hold()
    if (!isReady) return undefined
    const sending = () => sayingAlso(more, () => form.send(asking, place))
    return draft?.whileOnItsWay?.(sending) ?? sending()
  }

  // A new record waits for its user until he has logged in again.
  watch(isLoginLost, isLost => isLost && form.draft?.wouldLose?.() && hold(), { flush: 'sync' })

  return { submit: () => act(run), busy, act }
}

/** How the user is told of the first thing that is wrong, if anything is. */
function firstProblem(
  { checks = [required], tell: tellUsually = alert }: Pick<RecordForm, 'checks' | 'tell'>,
  missingField: () => string | undefined,
): (() => unknown) | undefined {
  for (const check of checks) {
    if (check === required) {
      const missing = missingField()
      if (missing) return () => tellUsually(missing)
    } else {
      const [fails, message, tell = tellUsually, about] = check
      if (!fails()) continue
      const text = typeof message === 'string' ? message : message()
      void bringIntoView(namedIn(about?.() || text))
      return () => tell(text)
    }
  }
  return undefined
}

async function isConfirmed(question: RecordForm['confirm'] = CONFIRM): Promise<boolean> {
  if (question === false) return true
  const { text, ...options } = typeof question === 'string' ? { text: question } : question
  return confirm(text, options)
}
