import { files } from './files'

/**
 * What an app shell around the client can do, each function at will. It takes texts and numbers, and answers with a text,
 * at once or by a promise; what it can't do, it throws or rejects. docs/app-shell.md tells shells what each has to do.
 */
interface Shell {
  packages(): unknown
  start(app: string, activity: string, action: string, extras: string): unknown
  talk(port: number, text: string, seconds: number): unknown
  write(name: string, part: string, place: number): unknown
  readPackage(name: string): unknown
  install(name: string, force: number): unknown
  open(name: string, type: string): unknown
  openApp(address: string, identity: string): unknown
  pushClient(): unknown
  badge(count: number): unknown
  userAgent(text: string): unknown
  quit(): unknown
}

type Answer = { text: string; failure?: undefined } | { text?: undefined; failure: string }

// Only now: later, a bulletin could bring an element that browsers find under this name.
const { appShell } = window as { appShell?: Partial<Shell> }

/** As many bytes of a file as a phone hands over at once without running short of memory. */
const PART = 1e6

/** In these the user takes part, or a service far away. Any other that says nothing for so many seconds has failed. */
const UNHURRIED: (keyof Shell)[] = ['start', 'install', 'pushClient']
const SECONDS = 20

const tooLate = (): Promise<never> =>
  new Promise((_, reject) => setTimeout(() => reject(`no answer for ${SECONDS} s`), SECONDS * 1000))

export const shell = {
  get isThere(): boolean {
    return !!appShell
  },

  offers: (...names: (keyof Shell)[]): boolean => names.every(name => typeof appShell?.[name] === 'function'),

  /** Never rejects. */
  async ask<Name extends keyof Shell>(name: Name, ...values: Parameters<Shell[Name]>): Promise<Answer> {
    if (!shell.offers(name)) return { failure: 'not available on this phone' }
    try {
      // Android wants them called on their own object.
      const answer = (appShell as Record<Name, (...values: unknown[]) => unknown>)[name](...values)
      const inTime = UNHURRIED.includes(name) ? answer : Promise.race([answer, tooLate()])
      return { text: String((await inTime) ?? '') }
    } catch (reason) {
      const failure = reason instanceof Error ? reason.message : String(reason)
      console.info('app shell', name, failure)
      return { failure }
    }
  },

  /** Hands over a private file of the client, and answers the name under which the shell has it. */
  async give(path: string): Promise<string | undefined> {
    const file = await files.read(path)
    if (!file) return undefined
    for (let place = 0; place === 0 || place < file.size; place += PART) {
      const { failure } = await shell.ask('write', file.name, await base64(file.slice(place, place + PART)), place)
      if (failure !== undefined) return undefined
    }
    return file.name
  },
}

const base64 = (part: Blob): Promise<string> =>
  new Promise((resolve, reject) => {
    const reader = new FileReader()
    reader.onload = () => resolve(String(reader.result).replace(/^.*,/, ''))
    reader.onerror = () => reject(reader.error)
    reader.readAsDataURL(part)
  })

/** The texts of a record that the shell wrote as JSON; what can't be read holds none, and null is no text. */
export function textsOf(json = ''): Record<string, string> {
  try {
    return Object.fromEntries(
      Object.entries(JSON.parse(json) ?? {}).map(([name, value]) => [name, String(value ?? '')]),
    )
  } catch {
    return {}
  }
}
