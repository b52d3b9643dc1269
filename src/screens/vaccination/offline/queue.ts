import { ref } from 'vue'
import { files, storage } from '#platform'
import type { app_fyym } from '#requests'

/** A small holder, as the vaccinator meets him. He needn't be on file. */
export interface Holder {
  contactor: string
  /** His key in the queue, which holds one record for each number. */
  telno: string
  idno: string
  town: string
  village: string
  address: string
}

export interface Queued extends app_fyym.Immunisation, Holder {
  /** When it was queued, in milliseconds. */
  cache_time?: number
}

/** By what a record is known in the server's ledger. */
export interface Trace extends Pick<Holder, 'contactor' | 'town'> {
  /** By the name of each kind that was immunised. */
  doses: Record<string, number>
}

const QUEUE = '$localMyList'
/** By phone number, what began to go up and got no answer. The record may have been changed since. */
const UNANSWERED = '$localMyListUnanswered'

const changes = ref(0)
let read: { text: string | null; records: Queued[] } = { text: null, records: [] }

function records(): Queued[] {
  void changes.value
  const text = storage.get(QUEUE)
  if (text !== read.text) read = { text, records: JSON.parse(text || '[]') }
  return read.records
}

const unanswered = (): Record<string, Trace> => JSON.parse(storage.get(UNANSWERED) || '{}')

export function updateCache(text: string): void {
  storage.set(QUEUE, text)
  changes.value++
}

/**
 * Immunisations that wait on the phone. Whatever draws from it follows its changes, and each change resolves when it
 * would outlast the end of the browser. A picture's file goes only after the last mention of it has.
 */
export const queue = {
  records,

  find: (telno?: string): Queued | undefined => records().find(record => record.telno === telno),

  /** Adds a record, or puts it in the place of the holder's former one. */
  async put(record: Queued): Promise<void> {
    const former = queue.find(record.telno)
    updateCache(JSON.stringify(former ? records().map(one => (one === former ? record : one)) : [...records(), record]))
    await storage.written()
    void removeFiles(former?.pics?.filter(path => !record.pics?.includes(path)))
  },

  async remove({ telno, pics }: Queued): Promise<void> {
    updateCache(JSON.stringify(records().filter(record => record.telno !== telno)))
    await storage.written()
    await queue.setUnanswered(telno, undefined)
    void removeFiles(pics)
  },

  unanswered: (telno: string): Trace | undefined => unanswered()[telno],

  async setUnanswered(telno: string, trace: Trace | undefined): Promise<void> {
    storage.set(UNANSWERED, JSON.stringify({ ...unanswered(), [telno]: trace }))
    await storage.written()
  },
}

const removeFiles = (paths: string[] = []): Promise<unknown> => Promise.all(paths.map(files.remove))
