import { ref } from 'vue'
import { files } from '#platform'
import { type app_fyym, ownText, readJson } from '#requests'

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

const changes = ref(0)
let read: { text: string; records: Queued[] } = { text: '', records: [] }

/** Who is logged in has a queue of his own. */
const stored = () => ownText('$localMyList')
/** The phone numbers of those whose upload has begun, and got no answer. */
const storedAttempts = () => ownText('$localMyListUnanswered')

function records(): Queued[] {
  void changes.value
  const text = stored().get()
  if (text !== read.text) {
    read = { text, records: readJson(text) ?? [] }
    // Whoever takes a queue without an owner takes what is known of its uploads.
    attempts()
  }
  return read.records
}

const attempts = (): Record<string, unknown> => readJson(storedAttempts().get()) ?? {}

export async function updateCache(text: string): Promise<boolean> {
  const isKept = await stored().keep(text)
  changes.value++
  return isKept
}

/**
 * Immunisations that wait on the phone. Whatever draws from it follows its changes. Each change answers whether it would
 * outlast the end of the browser; one that wouldn't, because the phone is full, isn't made, and the user has been told.
 * A picture's file goes only after the last mention of it has.
 */
export const queue = {
  records,

  find: (telno?: string): Queued | undefined => records().find(record => record.telno === telno),

  /** Adds a record, or puts it in the place of the holder's former one. */
  async put(record: Queued): Promise<boolean> {
    const former = queue.find(record.telno)
    const all = former ? records().map(one => (one === former ? record : one)) : [...records(), record]
    if (!(await updateCache(JSON.stringify(all)))) return false
    void removeFiles(former?.pics?.filter(path => !record.pics?.includes(path)))
    return true
  },

  async remove({ telno, pics }: Queued): Promise<boolean> {
    if (!(await updateCache(JSON.stringify(records().filter(record => record.telno !== telno))))) return false
    void queue.note(telno, false)
    void removeFiles(pics)
    return true
  },

  isUnanswered: (telno: string): boolean => !!attempts()[telno],

  note: (telno: string, isUnanswered: boolean): Promise<boolean> =>
    storedAttempts().keep(JSON.stringify({ ...attempts(), [telno]: isUnanswered || undefined })),
}

const removeFiles = (paths: string[] = []): Promise<unknown> => Promise.all(paths.map(files.remove))
