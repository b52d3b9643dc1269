import { type app, type BlockPhoto, codeOf, isAmong, type Pictures } from '#requests'
import type { Photo } from './capture'

/** A block of pictures, as the server configures it for a form or a screen fixes it. */
export interface PhotoBlock {
  /** Id of the configuration; a form sends the ids of the blocks that it showed. */
  id?: string | number
  /** Number of the block, which its pictures carry. */
  flag_id: string | number
  photo_name: string
  is_must?: number | string | boolean
  /** Only from the camera. */
  present_only?: number | string
  /** A question with two answers, "yes/no"; the first counts 1, the second 0. */
  choose_item?: string | null
  /** The answer that a stored record carries. */
  choose_val?: number | string | null
}

export const isCameraOnly = ({ present_only }: PhotoBlock): boolean => codeOf(present_only) === 1

/** All pictures of one record, with the blocks that ask for them and the answers to their questions. */
export interface PhotoSet {
  blocks: PhotoBlock[]
  /** The farm or the animals to which these blocks belong. */
  of?: string
  taken: Photo[]
  stored: BlockPhoto[]
  /** Stored pictures that the user removed. */
  removed: string[]
  answers: Record<string, string>
  /** Whether `is_must` alone says which blocks need a picture, whatever is answered to their questions. */
  mustAlone?: boolean
}

export const newPhotoSet = (blocks: PhotoBlock[] = []): PhotoSet => ({
  blocks,
  taken: [],
  stored: [],
  removed: [],
  answers: savedAnswers(blocks),
})

/** A category of pictures that a screen fixes; a form with only one calls it 0. */
export const photoCategory = (
  photo_name: string,
  { id = 0, required = false, cameraOnly = false } = {},
): PhotoBlock => ({
  flag_id: id,
  photo_name,
  is_must: required,
  present_only: Number(cameraOnly),
})

/** The pictures of a form that has one strip of them. */
export const photoStrip = (...category: Parameters<typeof photoCategory>): PhotoSet =>
  newPhotoSet([photoCategory(...category)])

/** Shows other blocks. Pictures keep their block's number and come back into view with it. */
export function showBlocks(set: PhotoSet, blocks: PhotoBlock[], of?: string): void {
  Object.assign(set, { blocks, of })
  set.answers = { ...savedAnswers(blocks), ...set.answers }
}

/**
 * A draft with the blocks that its form shows by now: pictures and answers come back to those. Where they are still to
 * come from the server, the former ones stand until then.
 */
export function withBlocksOf(record: object, draft: object): object {
  const shown = record as Record<string, Partial<PhotoSet> | undefined>
  return Object.fromEntries(
    Object.entries(draft).map(([name, value]) => {
      const { blocks, of } = shown[name] ?? {}
      return [name, blocks?.length ? { ...value, blocks, of } : value]
    }),
  )
}

const savedAnswers = (blocks: PhotoBlock[]): Record<string, string> =>
  Object.fromEntries(
    blocks.flatMap(({ flag_id, choose_val }) =>
      isAnswer(choose_val) ? [[String(flag_id), String(codeOf(choose_val))]] : [],
    ),
  )

const isAnswer = (value: unknown): boolean => isAmong(value, [0, 1])

export const photosIn = ({ taken }: PhotoSet, { flag_id }: PhotoBlock): Photo[] =>
  taken.filter(({ block }) => block === String(flag_id))

export const storedIn = ({ stored }: Pick<PhotoSet, 'stored'>, { flag_id }: PhotoBlock): BlockPhoto[] =>
  stored.filter(({ file_id }) => String(file_id) === String(flag_id))

/** Whoever says that there are farm records needs no pictures of them, and the other way round. */
export function isRequired({ answers, mustAlone }: PhotoSet, { photo_name, flag_id, is_must }: PhotoBlock): boolean {
  const answer = answers[String(flag_id)]
  if (!mustAlone && photo_name.includes('养殖档案') && answer) return answer === '0'
  return codeOf(is_must) === 1
}

/** The blocks that need a picture and have none. */
export const withoutPhoto = (set: PhotoSet): PhotoBlock[] =>
  set.blocks.filter(block => isRequired(set, block) && !photosIn(set, block).length && !storedIn(set, block).length)

export const firstWithoutPhoto = (set: PhotoSet): PhotoBlock | undefined => withoutPhoto(set)[0]

/** The first block whose question nobody has answered. */
export const firstUnanswered = ({ blocks, answers }: PhotoSet): PhotoBlock | undefined =>
  blocks.find(({ choose_item, flag_id }) => choose_item && !isAnswer(answers[String(flag_id)]))

/** The pictures of the blocks on screen, in page order, as uploads want them. */
export function picturesOf(...sets: PhotoSet[]): Pictures {
  const sent = sets.flatMap(set => set.blocks.flatMap(block => photosIn(set, block)))
  return {
    pics: sent.map(({ path }) => path),
    pics_name: sent.map(({ name }) => name),
    pics_point: sent.map(({ point }) => point),
    pics_size: sent.map(({ size }) => size),
    pics_id: sent.map(({ block }) => block),
    pics_type: sent.map(({ type }) => type),
  }
}

/** The same with the blocks, and the answers to their questions. */
export const picturesAndAnswers = (set: PhotoSet) => ({
  ...picturesOf(set),
  photo_config: set.blocks.map(({ id }) => id).join(','),
  photo_choose_res: answersOf(set),
})

const answersOf = ({ blocks, answers }: PhotoSet): app.PhotoAnswer[] =>
  blocks.map(({ id, flag_id, choose_item, photo_name }) => ({
    id: Number(id),
    flag_id: Number(flag_id),
    choose_item: choose_item ?? null,
    photo_name,
    res: (choose_item && answers[String(flag_id)]) || '',
  }))
