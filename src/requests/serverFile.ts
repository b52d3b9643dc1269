import { businessServer } from './operation'

/** The address of a file that the business server keeps; some records carry it whole, some only its path. */
export const serverFile = (path: string): string =>
  /^(https?:|data:image\/)/.test(path) ? path : `${businessServer()}/${path.replace(/^\/+/, '')}`
