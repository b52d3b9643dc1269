import { hosting } from '#blocks/page'
import type { Address } from '#platform'

const frame = (address: Address, usual: string) =>
  hosting<{ title?: string; data_title?: string }>(({ title }) => ({ title: title || usual, address }))

export const PutAsideFrame = frame('pages/qov/chose_glfy_cache_sub', '公路检疫缓存')
export const WaitingFrame = frame('pages/qov/chose_glfy_dai_sub', '公路检疫待检')
export const SlaughterhouseFrame = frame('pages/qov/cp_tuzai_list', '选择屠宰场')
