import { firstUnanswered, firstWithoutPhoto, type PhotoSet } from './photoSet'

/** As the checks of a form. */
type Check = [fails: () => unknown, message: () => string, tell: undefined, about: () => string]

/** Every block that needs a picture has one, new or stored. */
export const areTaken = (photos: () => PhotoSet, missing = (name: string) => `${name} 不允许为空`): Check => [
  () => firstWithoutPhoto(photos()),
  () => missing(firstWithoutPhoto(photos())?.photo_name ?? ''),
  undefined,
  () => firstWithoutPhoto(photos())?.photo_name ?? '',
]

/** Every block's question has its answer. */
export const areAnswered = (photos: () => PhotoSet): Check => [
  () => firstUnanswered(photos()),
  () => `请选择 ${firstUnanswered(photos())?.photo_name} 的选项`,
  undefined,
  () => firstUnanswered(photos())?.photo_name ?? '',
]
