import { type Photo, storedByCategory } from '#blocks/photos'
import { app, type BlockPhoto, type PickerEntry } from '#requests'

export type Role = 'monitor1' | 'monitor2'

const OFFICIALS = [
  ...(['monitor1_id', 'monitor1', 'monitor1_certno', 'monitor1_tel'] as const),
  ...(['monitor2_id', 'monitor2', 'monitor2_certno', 'monitor2_tel'] as const),
]

export type Text = app.Filed | 'shenbao_num'

/** What a filing form holds. Whose filing it is stands apart, so that no draft can name a counterpart. */
export interface cp_form extends Record<Text, string> {
  /** The pictures that aren't sent yet. */
  photo_list: Photo[]
  stored: BlockPhoto[]
  /** The ids of stored pictures that the user has removed. */
  removed: string[]
}

const textsOf = (stored: app.CounterpartFiling = {}) =>
  Object.fromEntries(app.FILED.map(name => [name, String(stored[name] ?? '')])) as Record<app.Filed, string>

export const emptyTexts = (): Record<Text, string> => ({ ...textsOf({}), shenbao_num: '' })

export const newRecord = (): cp_form => ({ ...emptyTexts(), photo_list: [], stored: [], removed: [] })

export const fromServer = (stored: app.CounterpartFiling): Partial<cp_form> => ({
  ...textsOf(stored),
  stored: storedByCategory(stored.photo_list),
})

// A choice in two levels is held as a pair, "26,19", or "37," where there is no second level.

export const pairOf = ([first, second]: PickerEntry[], part: 'value' | 'text'): string =>
  `${first?.[part] ?? ''},${second?.[part] ?? ''}`

export const firstOf = (pair: string): string => pair.split(',')[0] ?? ''

export const deepestOf = (pair: string): string => pair.split(',')[1] || firstOf(pair)

export const townText = ({ town, village }: cp_form): string => town && `${town}-${village}`

export const areaText = ({ province, city, district }: cp_form): string =>
  city ? [province, city, district].join() : province

const empty = <Name extends Text>(...names: Name[]) =>
  Object.fromEntries(names.map(name => [name, ''])) as Record<Name, string>

export const NO_OFFICIALS = empty(...OFFICIALS)
export const NO_TOWN = { ...empty('town', 'village'), ...NO_OFFICIALS }

/** What goes with the rows that only some types have. */
export const HIDEABLE = {
  farm: empty('sanqu', 'cp_scale'),
  supervised: NO_TOWN,
}

type Circumstances = Pick<app.SentFiling, 'cp_guid' | 'longitude' | 'latitude'>

export const getFormData = (
  { photo_list, stored, removed, ...texts }: cp_form,
  more: Circumstances,
): app.SentFiling => ({
  ...texts,
  ...more,
  cp_type: deepestOf(texts.cp_type_p),
  anm_type_id: deepestOf(texts.anm_type_id_p),
  del_file_ids: removed.join(),
  pics: photo_list.map(({ path }) => path),
  pics_id: photo_list.map(({ block }) => block),
  pics_name: photo_list.map(({ name }) => name),
  pics_point: photo_list.map(({ point }) => point),
})
