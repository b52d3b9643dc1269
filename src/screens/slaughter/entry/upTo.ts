import { alert } from '#platform'

/** Cuts what is typed beyond a length, and says so. */
export function upTo(length: number, complaint: string, text: string): string {
  if (text.length > length) void alert(complaint)
  return text.slice(0, length)
}
