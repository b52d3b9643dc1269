import { firstUnanswered, firstWithoutPhoto, type PhotoBlock, type PhotoSet } from './photoSet'

/** As the checks of a form. */
type Check = [fails: () => unknown, message: () => string, tell: undefined, about: () => string]

function checkOf(firstWrong: () => PhotoBlock | undefined, message: (name: string) => string): Check {
  const name = (): string => firstWrong()?.photo_name ?? ''
  return [firstWrong, () => message(name()), undefined, name]
}

/** Every block that needs a picture has one, new or stored. */
export const areTaken = (photos: () => PhotoSet, missing = (name: string) => `${name} 不允许为空`): Check =>
  checkOf(() => firstWithoutPhoto(photos()), missing)

/** Every block's question has its answer. */
export const areAnswered = (photos: () => PhotoSet): Check =>
  checkOf(
    () => firstUnanswered(photos()),
    name => `请选择 ${name} 的选项`,
  )
