interface Activity {
  package: string
  /** Without one, the one with which the app begins. */
  activity?: string
  action?: string
  extras?: Record<string, string>
}

export interface Installation {
  done: boolean
  code?: number
  message?: string
}

const NOT_AVAILABLE = 'not available on this phone'

/**
 * What only an Android shell can do: companion apps, packages, local sockets. A browser answers like a phone without
 * them, and says so in its log.
 */
export const android = {
  async installed(packageName: string): Promise<boolean> {
    return missing('package list', packageName, false)
  },

  /** Starts an app and waits for the texts it hands back; nothing when it can't be started. */
  async start(activity: Activity): Promise<Record<string, string> | undefined> {
    return missing('start', activity.package, undefined)
  },

  /** Which app a package file holds, and the fingerprint of the certificate that signed it; nothing for other files. */
  async readPackage(path: string): Promise<{ package: string; certificate: string } | undefined> {
    return missing('package file', path, undefined)
  },

  /** Installs a downloaded package, which the system verifies first. */
  async install(path: string, _options: { force: boolean }): Promise<Installation> {
    return missing('install', path, { done: false, code: -1, message: NOT_AVAILABLE })
  },

  /** Sends a text to a local port and waits for one line of answer: empty when none is given, nothing when nobody listens. */
  async talk(port: number, _text: string, _seconds: number): Promise<string | undefined> {
    return missing('socket', String(port), undefined)
  },
}

function missing<T>(service: string, subject: string, answer: T): T {
  console.info(service, subject, NOT_AVAILABLE)
  return answer
}
