const SIGNS = 'ABCDEFGHJKLMNPQRSTUVWXYZabcdefghijkmnpqrstuvwxyz23456789'

/** Random letters and digits, for names that must not meet. */
export const randomWord = (length: number): string =>
  [...crypto.getRandomValues(new Uint8Array(length))].map(value => SIGNS[value % SIGNS.length]).join('')
