import { toast } from './dialogs'
import { shell, textsOf } from './shell'

interface Activity {
  package: string
  /** Without one, the one with which the app begins. */
  activity?: string
  action?: string
  extras?: Record<string, string>
}

/** What only an Android shell can do: companion apps, packages, local sockets. A browser answers like a phone without them. */
export const android = {
  async installed(packageName: string): Promise<boolean> {
    const { text = '' } = await shell.ask('packages')
    return text.includes(packageName)
  },

  /** Starts an app and waits for the texts it hands back; nothing when it can't be started, which the user is told. */
  async start(asked: Activity): Promise<Record<string, string> | undefined> {
    const { package: app, activity = '', action = '', extras = {} } = asked
    const { text } = await shell.ask('start', app, activity, action, JSON.stringify(extras))
    if (text !== undefined) return textsOf(text)
    toast('应用无法打开！')
    return undefined
  },

  /** Which app a package file holds, and the fingerprint of the certificate that signed it; nothing for other files. */
  async readPackage(path: string): Promise<{ package: string; certificate: string } | undefined> {
    const name = await shell.give(path)
    const { package: app, certificate } = textsOf(name && (await shell.ask('readPackage', name)).text)
    return app && certificate ? { package: app, certificate } : undefined
  },

  /** Installs a downloaded package, which the system verifies first. What comes back is why it couldn't be done. */
  async install(path: string, { force }: { force: boolean }): Promise<string | undefined> {
    const name = await shell.give(path)
    return name ? (await shell.ask('install', name, Number(force))).failure : 'no file'
  },

  /** Sends a text to a local port and waits for one line of answer: empty when none is given, nothing when nobody listens. */
  async talk(port: number, text: string, seconds: number): Promise<string | undefined> {
    return (await shell.ask('talk', port, text, seconds)).text?.trim()
  },
}
