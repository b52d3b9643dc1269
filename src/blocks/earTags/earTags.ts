import { alert, storage } from '#platform'
import { type Ask, app, getSettings } from '#requests'

export const EAR_TAG_STATES: Record<string, string> = { 1: '已入库', 2: '已配标', 3: '已出库' }

const KIND = '$erbiao_anm'

/** The kind of animal whose ear tags are entered next; an empty text is none, and null was never chosen. */
export const earTagKind = {
  get: (): string | null => storage.get(KIND),
  set: (kind: string): void => storage.set(KIND, kind),
}

/** The first seven digits of the area's ear tags for this kind. */
export async function readPrefix(ask: Ask): Promise<string> {
  const reply = await ask(app.GetErnoPrefix, [earTagKind.get() ?? ''], { offline: () => alert('网络无连接！') })
  return reply?.ernoqz ?? ''
}

/** The same where no kind stands for the area's usual animals. */
export async function readPrefixOrDefault(ask: Ask): Promise<string> {
  if (earTagKind.get() !== '') return readPrefix(ask)
  return getSettings().server_setting?.ernoqz ?? ''
}

const FIRST_DIGITS: Record<string, string> = { 猪: '1', 牛: '2', 羊: '3' }

/** What is wrong with a prefix for the kind chosen last. */
export function prefixProblem(prefix: string): string | undefined {
  if (prefix.length !== 7) return '请正确的填写耳标前7位！'
  const kind = earTagKind.get() ?? ''
  const digit = FIRST_DIGITS[kind]
  return digit && !prefix.startsWith(digit) ? `${kind}的耳标前缀必须为${digit}！` : undefined
}

export const wearsEarTags = (kind: string): boolean => Object.hasOwn(FIRST_DIGITS, kind)

/** The first tag, and how many there are. */
export const shortList = (tags: string[]): string => (tags[0] ? `${tags[0]} 等 ${tags.length} 条` : '')
