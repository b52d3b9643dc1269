import { reactive, toRef } from 'vue'
import { newPhotoSet, picturesByFile, quotedRemovals, storedByCategory, withoutPhoto } from '#blocks/photos'
import { type app, isAmong, type StoredPhoto } from '#requests'
import type { EntryRecord } from './record'

/** The other categories of a stored entry are signatures. */
const isPhoto = ({ file_tbtype }: StoredPhoto): boolean => Number(file_tbtype) <= 5 || isAmong(file_tbtype, [9, 10])

/**
 * The photos that the server asks for, in two areas: those of the entry and those of its audit. What was taken stays
 * in the record, so that its draft doesn't depend on whether the items have come.
 */
export function photoItemsOf(record: EntryRecord) {
  const area = () => reactive({ ...newPhotoSet(), taken: toRef(record, 'photos'), removed: toRef(record, 'removed') })
  const [entry, audit] = [area(), area()]
  const areas = [entry, audit]
  return {
    entry,
    audit,
    show(items: app.PhotoSlot[], stored: StoredPhoto[] = []): void {
      const ofType = (type: string) =>
        items.filter(({ photo_type }) => photo_type === type).map(({ choose_item, ...item }) => item)
      entry.blocks = ofType('jinchang')
      audit.blocks = ofType('jinchang_sh')
      for (const set of areas) set.stored = storedByCategory(stored.filter(isPhoto))
    },
    missing: (): string[] => areas.flatMap(withoutPhoto).map(({ photo_name }) => photo_name),
    toSend: () => ({
      ...picturesByFile(...areas),
      photo_config_ids: entry.blocks.map(({ id }) => id).join(),
      photo_config_ids_sh: audit.blocks.map(({ id }) => id).join(),
      del_file_ids: quotedRemovals(entry),
    }),
  }
}

export type PhotoItems = ReturnType<typeof photoItemsOf>
