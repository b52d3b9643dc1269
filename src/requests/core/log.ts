import { decoded } from '../../decoded'

const SECRET = '(?:old|new|truck_)?pwd|password|(?:push_)?token|authcode'
const secretName = new RegExp(`^(${SECRET})$`, 'i')
const inAddress = new RegExp(`((?:^|[?&\\s])(?:${SECRET})=)[^&#\\s]*`, 'gi')
/** In JSON that is cut off, or stands in the middle of a text; a text that closes nowhere is left out to its end. */
const inJson = new RegExp(`(\\\\*)"(${SECRET})\\1"\\s*:\\s*(?:\\1"(?:.*?(?<!\\\\)\\1"(?!")|.*)|[^,}\\s]+)`, 'gis')

/** A copy that may be shown to anybody: passwords and tokens are left out, whatever carries them. */
export function withoutSecrets(value: unknown): unknown {
  if (typeof value === 'string') return withoutSecretText(shortened(value))
  if (Array.isArray(value)) return isSecretPair(value) ? [value[0], '…'] : value.map(withoutSecrets)
  if (!value || typeof value !== 'object') return value
  return Object.fromEntries(
    Object.entries(value).map(([name, content]) => [name, secretName.test(name) ? '…' : withoutSecrets(content)]),
  )
}

const isSecretPair = ([name, ...more]: unknown[]): boolean =>
  more.length === 1 && typeof name === 'string' && secretName.test(name)

function withoutSecretText(text: string): string {
  if (/^\s*[[{"]/.test(text)) {
    try {
      return JSON.stringify(withoutSecrets(JSON.parse(text)))
    } catch {
      // Not JSON as a whole.
    }
  }
  return hideSecrets(decoded(hideSecrets(text)))
}

const hideSecrets = (text: string): string => text.replace(inAddress, '$1…').replace(inJson, '$1"$2$1":"…"')

/** A signature is a picture written as text, and nobody reads it in a log. */
const shortened = (text: string): string => (text.length > 2000 ? `${text.slice(0, 200)}…` : text)

export function log(...values: unknown[]): void {
  console.info(...values.map(withoutSecrets))
}
