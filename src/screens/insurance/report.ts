import { newPhotoSet, type PhotoBlock, type PhotoSet } from '#blocks/photos'
import { alert } from '#platform'
import { type Ask, app_bx, aside, codeOf, getState, LOGGED_OUT, never, type Policy, updateState } from '#requests'

/** For questions to which null means a lost login: nobody gets in with it any more, but the screen and its user stay. */
export const staying: Policy = { ...aside, lost: never }

export async function unlessLost<Reply>(asked: Promise<Reply | null | undefined>): Promise<Reply | undefined> {
  const reply = await asked
  if (reply === null) {
    updateState('token', '')
    void alert(LOGGED_OUT)
  }
  return reply ?? undefined
}

export const readReport = (ask: Ask, report_guid: string): Promise<app_bx.StoredLossReport | undefined> =>
  unlessLost(ask(app_bx.GetModelBXReport, [report_guid, getState().doc_sn], staying))

export const blocksOf = (categories: app_bx.PhotoCategory[]): PhotoBlock[] =>
  categories.map(({ id, photo_type, photo_name, is_must, is_gallery }) => ({
    id,
    flag_id: photo_type,
    photo_name,
    is_must,
    present_only: Number(codeOf(is_gallery) === 0),
  }))

export const photosOf = ({ photocf_list, photo_list }: app_bx.StoredLossReport): PhotoSet => ({
  ...newPhotoSet(blocksOf(photocf_list)),
  stored: (photo_list ?? []).map(({ file_id, file_tbtype, file_fullpath }) => ({
    file_guid: file_id,
    file_id: file_tbtype,
    file_path: file_fullpath,
  })),
})

export const counted = (name: string, photos: number): string => `${name}(${photos}张照片)`

export const masked = (card?: string | null): string => `${card?.slice(0, 6) ?? ''}********${card?.slice(14) ?? ''}`

/** A report that says nothing about it may be changed. */
export const mayEdit = ({ priv_edit }: Pick<app_bx.StoredLossReport, 'priv_edit'>): boolean =>
  ![0, '0', ''].includes(priv_edit ?? 1)
