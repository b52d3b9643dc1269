import { TONES } from '#blocks/list'
import { asText } from '#requests'

/** How far a declaration has come, by the server's own words. */
export const STATE_COLOURS: Record<string, string> = {
  待受理: TONES.yellow,
  待检疫: TONES.amber,
  待出证: TONES.blue,
  已出证: TONES.green,
  不受理: TONES.rose,
  检疫不通过: TONES.red,
  不出证: TONES.orange,
  待审核: TONES.red,
  A证待审: TONES.red,
}

/** These animals are named within longer names, such as 仔猪. */
const FAMILIES = { 猪: '#ff9797', 牛: '#6a4922', 羊: '#6b6b6b', 鸡: '#ef9a4e', 鸭: '#de4e00' }

const KINDS: Record<string, string> = {
  鹅: '#41c2b7',
  鸽: '#47c241',
  犬科: '#9e4413',
  猫科: '#e23998',
  马属: '#ce3147',
  水生: '#0a83e9',
  鹿: '#22586a',
  骆驼: '#446a22',
  鸵鸟: '#6a223b',
  其他: '#6300de',
  鹌鹑: '#524781',
  蜜蜂: '#dabe00',
}

/** What is under way, as "猪30头". Whoever hasn't decided on a number has certified none. */
export const loadText = (kind: unknown, count: unknown, unit: unknown): string =>
  [kind, ...(asText(count) === '0' ? ['待定'] : [count, unit])].join('')

export const kindColour = (kind?: string | null): string | undefined =>
  kind ? (Object.entries(FAMILIES).find(([family]) => kind.includes(family))?.[1] ?? KINDS[kind]) : undefined
