import { businessServer } from './operation'

/** The address of a file that a server keeps; some records carry it whole, some only its path. */
export const serverFile = (path: string, server = businessServer()): string =>
  /^(https?:|data:image\/)/.test(path) ? path : `${server}/${path.replace(/^\/+/, '')}`
