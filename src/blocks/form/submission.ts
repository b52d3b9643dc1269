import { ref, watch } from 'vue'
import { now } from '#blocks/dates'
import { findPlace, placed, type SentFrom } from '#blocks/phone'
import { alert, confirm, overhear, type Question, toast, useView, yesOrNo } from '#platform'
import { type Ask, alertReason, alertRefusal, getNeeds, isLoginLost, OFFLINE, unlessDone, useAsk } from '#requests'
import { bringIntoView, namedIn } from './fields/sight'
import type { Keeper } from './keeping/keeper'

/** Stands among the checks where the required fields are gone through, in the order of the page. */
export const required = Symbol('the required fields')

/**
 * What must not hold when the form is sent, and what the user reads when it does. What that names comes into view; where it
 * names nothing, the check says what it is `about`.
 */
export type Check =
  | typeof required
  | [fails: () => unknown, message: string | (() => string), tell?: (message: string) => unknown, about?: () => string]

export interface RecordForm<Reply = unknown, Prepared = unknown> {
  /** What keeps the record until it has arrived: `useDraft`, `useUnsent`, or the question before the form is left. */
  draft: Keeper
  /** In this order; the first one that fails is told, and the form stays. */
  checks?: Check[]
  /** How that is told, unless a check has its own way; by default in an alert. */
  tell?: (message: string) => unknown
  /** The question before sending; false asks none. A getter can word it by the record. */
  confirm?: string | (Question & { text: string }) | false
  /** What else is asked or looked up before a record can go out, and is given to `send`; nothing or a no ends it. */
  prepare?: (ask: Ask) => Promise<Prepared | false | undefined>
  /**
   * Sends the record; without a reply the user has been told, and the form stays as it is. Its place and time are those of
   * the first try that wasn't refused: whoever has to send it again may be elsewhere by then.
   */
  send: (ask: Ask, place: SentFrom, prepared: Prepared) => Promise<Reply | undefined>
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

/** The way of every record to the server: checks, question, sending, what follows from it, closing. */
export function useSubmission<Reply, Prepared>(
  form: RecordForm<Reply, Prepared>,
  /** Absent for a button beside the form's own: what it does needs nothing of the form. */
  missingField?: () => string | undefined,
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
    const { draft, tell = alert } = form
    const from = { time: now(), ...(await findPlace()), ...draft.sentFrom() }
    // What nobody has filled has nothing to wait for.
    const needs =
      !missingField ||
      (await getNeeds(view, text => (draft.isFilled() ? tellInVain(from, text, () => tell(text)) : tell(text))))
    if (!needs) return false
    // The checks see only what has arrived.
    const tellNews = () => tell('表单内容已加载完整，请查看后再提交！')
    const tellProblem = firstProblem(form, missingField) ?? (needs === 'unseen' ? tellNews : undefined)
    if (tellProblem) return void (await tellProblem())
    if (!(await isConfirmed(form.confirm))) return false
    const reply = await send(from)
    if (reply === undefined || form.stored?.(reply) === false) return false
    if (!form.stored && unlessDone(reply)) return void (await alertRefusal(reply))
    draft.clear()
    // What the phone had to say of the record meanwhile is over.
    toast(form.done ?? '')
    await form.after?.(reply)
    if (!form.stays) view.close()
    return form.stays
  }

  /** A record that couldn't be sent waits on the phone, and leaves its form free for the next one. True says that it has begun. */
  async function tellInVain(from: SentFrom, words: string, tell: () => unknown): Promise<unknown> {
    const { draft } = form
    if (!(await draft.hold(from))) return tell()
    const text = `${words}\n本单已保存在手机上，可稍后再次提交。`
    if (!draft.begin) return alert(text)
    return (await yesOrNo(text, { yes: '继续本单', no: '另建一单' })) === false && draft.begin()
  }

  async function send(from: SentFrom): Promise<Reply | undefined> {
    const { draft, prepare } = form
    /** Another record stands in the form. */
    let isOver = false
    const asking: Ask = async (operation, args, policy = {}) => {
      if (isOver) return undefined
      let told: Promise<unknown> | undefined
      const { offline = () => toast(OFFLINE), failed = alertReason } = policy
      const telling =
        <Why extends unknown[]>(tell: (...why: Why) => unknown) =>
        (...why: Why) => {
          const words = overhear(() => tell(...why))
          // What is only looked up may fail without one.
          if (words) told ??= tellInVain(from, words, () => tell(...why))
        }
      const reply = await ask(operation, args, {
        // Whoever could turn back meanwhile would never read what became of it.
        wait: operation.isWrite ? '' : undefined,
        ...policy,
        offline: telling(offline),
        failed: telling(failed),
        sending: operation.isWrite ? request => draft.sending(request, placed(from)) : undefined,
      })
      isOver = (await told) === true
      return reply
    }
    const prepared = prepare ? await prepare(asking) : true
    if (prepared === undefined || prepared === false || isOver) return undefined
    return form.send(asking, placed(from), prepared as Prepared)
  }

  // A new record waits for its user until he has logged in again.
  watch(isLoginLost, isLost => isLost && form.draft.wouldLose() && form.draft.hold(), { flush: 'sync' })

  return { submit: () => act(run), busy, act }
}

/** How the user is told of the first thing that is wrong, if anything is. */
function firstProblem(
  { checks = [required], tell: tellUsually = alert }: Pick<RecordForm, 'checks' | 'tell'>,
  missingField?: () => string | undefined,
): (() => unknown) | undefined {
  for (const check of checks) {
    if (check === required) {
      const missing = missingField?.()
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
