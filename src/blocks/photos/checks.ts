import { firstUnanswered, firstWithoutPhoto, type PhotoBlock, type PhotoSet } from './photoSet'

/** As the checks of a form; the last part brings what is missing into view. */
type Check = [fails: () => unknown, message: () => string, tell: undefined, show: () => void]

function showBlock(block?: PhotoBlock): void {
  const blocks = [...document.querySelectorAll('.view:not([inert]) .photo-block')]
  blocks.find(({ ariaLabel }) => ariaLabel === block?.photo_name)?.scrollIntoView({ block: 'center' })
}

/** Every block that needs a picture has one, new or stored. */
export const areTaken = (photos: () => PhotoSet, missing = (name: string) => `${name} 不允许为空`): Check => [
  () => firstWithoutPhoto(photos()),
  () => missing(firstWithoutPhoto(photos())?.photo_name ?? ''),
  undefined,
  () => showBlock(firstWithoutPhoto(photos())),
]

/** Every block's question has its answer. */
export const areAnswered = (photos: () => PhotoSet): Check => [
  () => firstUnanswered(photos()),
  () => `请选择 ${firstUnanswered(photos())?.photo_name} 的选项`,
  undefined,
  () => showBlock(firstUnanswered(photos())),
]
