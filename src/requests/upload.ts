import { type UploadResult, type UploadTask, uploader } from '../platform'
import { log } from './log'
import {
  addressOf,
  businessServer,
  FAILED,
  getErrorText,
  type Operation,
  type RequestResult,
  splitCall,
  type Values,
} from './operation'
import { asText } from './session'

/** The pictures of a record: entry i of every list belongs to the same file. */
export interface Pictures {
  pics?: string[]
  pics_name?: string[]
  pics_point?: string[]
  pics_size?: (string | number)[]
  pics_id?: (string | number)[]
  pics_type?: string[]
  /** The same as `pics_type`, in records that the server knows by this name. */
  file_tbtype?: string[]
}

interface PictureFacts {
  place: number
  name: string
  point: string
  size: string
  id: string
  type: string
}

/** Under which key a picture goes. */
export type PartKey = (facts: PictureFacts) => string
export const indexedKey: PartKey = ({ place, type, name, point }) => `pic${place}@${type}@${name}@${point}@`
export const sizedKey: PartKey = ({ size, name, point, id }) => `pic@${size}@${name}@${point}@${id}`
export const typedKey: PartKey = ({ type, size, name, point, id }) => `${type}@${size}@${name}@${point}@${id}`
export const licenceKey: PartKey = ({ size, name, point }) => `pic@${size}@${name}@${point}`
export const insuranceKey: PartKey = ({ id, type, name, point }) => `@${id}@${type}@${name}@${point}@`

/** What the caller of an upload receives. */
export type Outcome<Result> = (upload: UploadResult) => Result

/** The reply as a record, like any other operation. */
export const parsed =
  <R>(noReply = getErrorText('null')): Outcome<RequestResult<R>> =>
  ({ status, body }) => {
    if (!status) return { code: 0, content: noReply }
    if (status !== 200) return { code: 0, content: getErrorText('error') + status }
    try {
      return { code: 1, content: JSON.parse(body) as R }
    } catch {
      return { code: 0, content: FAILED }
    }
  }

/** The HTTP status and the reply as it came; the caller reads both. */
export interface StatusResult {
  code: number
  content: string
}

export const status: Outcome<StatusResult> = upload => ({ code: upload.status ?? 0, content: upload.body })

interface UploadOptions<Result> {
  key: PartKey
  outcome: Outcome<Result>
  seconds?: number
  server?: () => string
}

/**
 * A record with pictures, sent as one multipart request: the pictures first, then the texts in the order in which the
 * row lists them. Pairs in place of an object let a row send a name twice.
 */
export function upload<Record extends object, Result>(
  path: string,
  { key, outcome, seconds, server = businessServer }: UploadOptions<Result>,
  build: (record: Record, pictureCount: number) => Values | [name: string, value: unknown][],
): Operation<[record: Record & Pictures], Result> {
  return (...call: unknown[]) => {
    const [[record], done] = splitCall<[Record & Pictures], Result>(call)
    const address = addressOf(server(), path)
    const files = (record.pics ?? []).map((file, place): [string, string] => [key(factsOf(record, place)), file])
    const built = build(record, files.length)
    const texts = (Array.isArray(built) ? built : Object.entries(built)).map(([name, value]): [string, string] => [
      name,
      orZero(value),
    ])
    log(address, record, ...files)
    void sendTo(address, { files, texts, seconds }).then(result => {
      log(address, result.status, result.body)
      done(outcome(result))
    })
  }
}

const sendTo = async (address: string, task: Omit<UploadTask, 'address'>): Promise<UploadResult> =>
  address ? uploader.send({ address, ...task }) : { body: '', sent: false }

/** Some phones drop empty parts, so what is empty goes as "0". Lists go joined by commas, and stay empty. */
const orZero = (value: unknown): string => (Array.isArray(value) ? value.join(',') : asText(value || '0'))

/** A list or record inside a text part. */
export const json = (value: unknown): string => JSON.stringify(value || '0')

function factsOf(record: Pictures, place: number): PictureFacts {
  const entry = (list: (string | number)[] | undefined): string => String(list?.[place] || '')
  return {
    place,
    name: entry(record.pics_name),
    point: entry(record.pics_point),
    size: entry(record.pics_size),
    id: entry(record.pics_id),
    type: entry(record.file_tbtype ?? record.pics_type),
  }
}
