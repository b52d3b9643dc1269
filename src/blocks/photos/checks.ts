import type { OwnCheck } from '#blocks/form'
import { firstUnanswered, firstWithoutPhoto, type PhotoSet } from './photoSet'

/** Every block that needs a picture has one, new or stored. */
export const areTaken = (photos: () => PhotoSet, missing = (name: string) => `${name} 不允许为空`): OwnCheck => [
  () => firstWithoutPhoto(photos()),
  () => missing(firstWithoutPhoto(photos())?.photo_name ?? ''),
]

/** Every block's question has its answer. */
export const areAnswered = (photos: () => PhotoSet): OwnCheck => [
  () => firstUnanswered(photos()),
  () => `请选择 ${firstUnanswered(photos())?.photo_name} 的选项`,
]
