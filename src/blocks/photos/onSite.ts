import { chooseFrom, confirm } from '#platform'
import type { Source } from './capture'
import { isCameraOnly, type PhotoBlock } from './photoSet'

// What some forms ask when pictures are taken or removed; most of them belong to slaughterhouses and checkpoints.

/** Lets the user say where pictures come from; nothing when he turns back. */
export const askSourceOnSite = async (title = ''): Promise<Source | undefined> =>
  (['pic', 'gallery'] as const)[await chooseFrom(['拍照', '从相册选择'], title)]

/** The question of the forms that ask before any picture is removed. */
export const confirmRemoval = (): Promise<boolean> => confirm('您确定要删除这张照片吗？')

/** The same question, as filings and manure records word it. */
export const confirmDeletion = (): Promise<boolean> => confirm('确认是否删除照片？', { title: '删除确认' })

/** As many come from the gallery as the user picks. */
export const takingOnSite = {
  source: (block: PhotoBlock) => (isCameraOnly(block) ? 'pic' : askSourceOnSite()),
  manner: { atOnce: Infinity, waiting: '正在加载照片…' },
  mayRemove: confirmRemoval,
}
