import { onMounted, type WatchHandle, watch } from 'vue'
import { choose, files, storage, useView } from '../../platform'
import type { Photo } from '../photos/capture'

export interface DraftOptions {
  /** Puts an unsent record back without asking. */
  silently?: boolean
  /** What else belongs to putting the record back; saving starts only after it. */
  restored?: () => unknown
  /** What a form does that begins anew. */
  fresh?: () => unknown
}

/**
 * Keeps an unsent record on the phone under its key, with every change, and offers it when the form is opened again.
 * A form that edits a stored record has no key, and leaves the draft of a new one alone.
 */
export function useDraft(key: string | undefined, record: object, { silently, restored, fresh }: DraftOptions = {}) {
  const view = useView()
  let saving: WatchHandle | undefined

  onMounted(async () => {
    if (!key) return
    const draft = readDraft(storage.get(key))
    if (draft && (silently || (await isWanted()))) {
      await withoutLostFiles(draft)
      Object.assign(record, draft)
      await restored?.()
    } else {
      if (draft) storage.set(key, '')
      await fresh?.()
    }
    if (view.alive) saving = watch(record, () => storage.set(key, JSON.stringify(record)), { deep: true })
  })

  return {
    /** The record is stored: nothing is left to keep. */
    clear(): void {
      saving?.stop()
      if (key) storage.set(key, '')
    },
  }
}

const isWanted = async (): Promise<boolean> =>
  (await choose('是否继续编辑？', { title: '存在本地未上传表单', buttons: ['否', '是'] })) === 1

function readDraft(text: string | null): object | undefined {
  try {
    const draft = JSON.parse(text || 'null') as object | null
    return draft && Object.keys(draft).length ? draft : undefined
  } catch {
    return undefined
  }
}

/** A picture whose file is gone can't be sent, so it isn't put back. */
async function withoutLostFiles(value: unknown): Promise<void> {
  if (!value || typeof value !== 'object') return
  for (const [name, content] of Object.entries(value)) {
    if (Array.isArray(content) && content.every(isPhoto)) {
      const there = await Promise.all(content.map(({ path }) => files.exists(path)))
      Object.assign(value, { [name]: content.filter((_, place) => there[place]) })
    } else await withoutLostFiles(content)
  }
}

const isPhoto = (value: unknown): value is Photo => typeof (value as Partial<Photo> | null)?.path === 'string'
