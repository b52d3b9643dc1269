const SECRET = 'pwd|oldpwd|newpwd|password|truck_pwd|token|push_token'
const secretName = new RegExp(`^(${SECRET})$`, 'i')
const inAddress = new RegExp(`([?&](?:${SECRET})=)[^&#\\s]*`, 'gi')
const inJson = new RegExp(`(\\\\*"(?:${SECRET})\\\\*"\\s*:\\s*)(?:\\\\*"[^"\\\\]*\\\\*"|[^,}\\s]+)`, 'gi')

/** A copy that may be shown to anybody: passwords and tokens are left out, whatever carries them. */
export function withoutSecrets(value: unknown): unknown {
  if (typeof value === 'string') return shortened(value.replace(inAddress, '$1…').replace(inJson, '$1"…"'))
  if (Array.isArray(value)) return value.map(withoutSecrets)
  if (!value || typeof value !== 'object') return value
  return Object.fromEntries(
    Object.entries(value).map(([name, content]) => [name, secretName.test(name) ? '…' : withoutSecrets(content)]),
  )
}

/** A signature is a picture written as text, and nobody reads it in a log. */
const shortened = (text: string): string => (text.length > 2000 ? `${text.slice(0, 200)}…` : text)

export function log(...values: unknown[]): void {
  console.info(...values.map(withoutSecrets))
}
