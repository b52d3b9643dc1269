import { getCurrentInstance, onMounted, type WatchHandle, watch } from 'vue'
import { forget, type Photo } from '#blocks/photos'
import { files, storage, useView, type View, yesOrNo } from '#platform'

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
 * It begins with the first thing that the user does: what a form fills in by itself is no draft.
 * A form that edits a stored record has no key, and leaves the draft of a new one alone. Who turns back from it after a
 * change is asked first.
 */
export function useDraft(key: string | undefined, record: object, { silently, restored, fresh }: DraftOptions = {}) {
  const form = getCurrentInstance()
  let saving: WatchHandle | undefined
  let changed = false

  if (!key) {
    const view = useView()
    view.onBack(() => changed && void leaveIfSure(view))
  }

  onMounted(async () => {
    if (key) await resume(key)
    const save = (): void => {
      if (key) storage.set(key, JSON.stringify(record))
      else changed = true
    }
    const begin = (): void => {
      saving ??= watch(record, save, { deep: true })
    }
    const screen = (form?.proxy?.$el as Node | undefined)?.parentElement
    for (const touch of ['input', 'click']) screen?.addEventListener(touch, begin, { capture: true, once: true })
  })

  async function resume(key: string): Promise<void> {
    const draft = readDraft(storage.get(key))
    if (draft && (silently || (await isWanted()))) {
      await withoutLostFiles(draft)
      Object.assign(record, draft)
      await restored?.()
    } else {
      if (draft) {
        storage.set(key, '')
        void forget(photoListsIn(draft).flat())
      }
      await fresh?.()
    }
  }

  return {
    /** The record is stored: nothing is left to keep. */
    clear(): void {
      saving?.stop()
      if (key) storage.set(key, '')
    },
  }
}

async function leaveIfSure(view: View): Promise<void> {
  if ((await yesOrNo('修改尚未提交，离开后将会丢失。', { yes: '继续修改', no: '离开' })) === false) view.close()
}

/** Only a clear no gives it up; the back key doesn't. */
const isWanted = async (): Promise<boolean> =>
  (await yesOrNo('是否继续编辑？', { title: '存在本地未上传表单' })) !== false

function readDraft(text: string | null): object | undefined {
  try {
    const draft = JSON.parse(text || 'null') as object | null
    return draft && Object.keys(draft).length ? draft : undefined
  } catch {
    return undefined
  }
}

/** A picture whose file is gone can't be sent, so it isn't put back. */
async function withoutLostFiles(draft: object): Promise<void> {
  for (const photos of photoListsIn(draft)) {
    const there = await Promise.all(photos.map(({ path }) => files.exists(path)))
    photos.splice(0, photos.length, ...photos.filter((_, place) => there[place]))
  }
}

function photoListsIn(value: unknown): Photo[][] {
  if (!value || typeof value !== 'object') return []
  if (Array.isArray(value) && value.every(isPhoto)) return [value]
  return Object.values(value).flatMap(photoListsIn)
}

const isPhoto = (value: unknown): value is Photo => typeof (value as Partial<Photo> | null)?.path === 'string'
