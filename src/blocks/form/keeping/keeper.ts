import type { SentFrom } from '#blocks/phone'
import type { Unanswered } from '#requests'
import type { Waiting } from './useKeeping'

/** What sees to it that nothing is lost of what stands in a form. */
export interface Keeper {
  /** Whether something would be lost if the form closed now. */
  wouldLose(): boolean
  /**
   * The record is being sent, or can't be: from now on it waits by itself until it has arrived. Answers whether it would
   * outlast the end of the client. Where it is sent from is told with it, and counts for the first time only.
   */
  hold(from?: SentFrom): Promise<boolean>
  /** The record waits there from now on, unless the phone is full. */
  moveTo?(store: Waiting): Promise<boolean>
  /** Whether the record waits by itself, and not as the draft of this form. */
  waits(): boolean
  /** Where and when the user sent it first: whoever has to send it again may be elsewhere by then. */
  sentFrom(): SentFrom | undefined
  /** While this request runs, and after it if there was no answer, the record is kept as one that may have arrived. */
  sending<Result extends Unanswered>(request: () => Promise<Result>, from?: SentFrom): Promise<Result>
  /** The record has arrived, or is given up: nothing is left of it on the phone, nor of its pictures. */
  clear(): unknown
  /** Whether the user has entered something. */
  isFilled(): boolean
  /**
   * Another record begins in the form, as empty as the first one. One that waits by itself goes on waiting, and any other one is
   * deleted. Answers whether the phone has room for that. There is no such way from a stored record, nor while the only one
   * waits for which the form was opened.
   */
  begin?(): Promise<boolean>
}

/** For a form of which nothing is worth keeping. */
export const nothingKept: Keeper = {
  wouldLose: () => false,
  hold: async () => false,
  waits: () => false,
  sentFrom() {
    return undefined
  },
  sending: request => request(),
  clear() {},
  isFilled: () => false,
}
