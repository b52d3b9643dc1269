import { confirm, network, type Question, toast } from '#platform'
import { type Ask, alertOffline, asText, type Envelope, type Policy, useAsk, writing } from '#requests'

interface Deletion<Row> {
  question: string | (Question & { text: string })
  /** What stands below the question, so that the user sees which one he has tapped. */
  named: (row: Row) => unknown
  send: (ask: Ask, row: Row) => Promise<unknown>
  /** Where it differs from a short write that only the status 1 confirms. */
  policy?: Policy<Envelope>
  /** A short text after success. */
  done?: string
  /** What the list then does: `remove` the row, or `refresh`. */
  after: (row: Row) => unknown
}

/** Deletes the record behind a row when the user has said yes. Without a network he isn't asked in vain. */
export function useDeletion<Row>({
  question,
  named,
  send,
  policy,
  done,
  after,
}: Deletion<Row>): (row: Row) => Promise<void> {
  const ask = useAsk()
  const usual = { ...writing, ...policy } as Policy
  const askToDelete: Ask = (operation, args, own) => ask(operation, args, { ...usual, ...own })
  const { text, ...wording } = typeof question === 'string' ? { text: question } : question

  return async row => {
    if (!network.connected) return void (await (usual.offline ?? alertOffline)())
    if (!(await confirm(text, { ...wording, about: asText(named(row)) }))) return
    if (!(await send(askToDelete, row))) return
    if (done) toast(done)
    await after(row)
  }
}
