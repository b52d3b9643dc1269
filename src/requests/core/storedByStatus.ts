import { whenNo } from './ask'
import type { Envelope } from './envelope'
import { FAILED } from './operation'
import { readJson } from './texts'
import type { Outcome, StatusResult } from './upload'

/**
 * For actions that say yes with any word or none. An envelope may say no, null tells of a lost login, and a page isn't from
 * them. Without a status the text is the client's own.
 */
export const storedByStatus: Outcome<StatusResult> = ({ status = 0, body }) => {
  if (status !== 200) return { code: status, content: body && status ? FAILED + status : body }
  const reply = readJson<Partial<Envelope>>(body)
  const isYes = reply?.status === undefined ? !/^\s*(<|null\s*$)/.test(body) : !whenNo(reply)
  return { code: status, content: isYes ? '{"status":1}' : body }
}
