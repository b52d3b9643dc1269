import { isUnanswered, refusesLogin, type UploadPart, type UploadResult, type UploadTask, uploader } from '#platform'
import { log } from './log'
import {
  addressOf,
  businessServer,
  FAILED,
  forgetMoment,
  getErrorText,
  type Operation,
  type RequestResult,
  splitCall,
  type Unanswered,
  type Values,
} from './operation'
import { asText } from './texts'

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
/** Checkpoints call every picture one of the camera, wherever it came from. */
export const checkpointKey: PartKey = ({ id, name, point }) => `@${id}@camera@0@${name}@${point}@`
/** Photos of a checkpoint's site and of an entry into a slaughterhouse end with where they came from. */
export const siteKey: PartKey = ({ id, name, point, type }) =>
  `@${id}@${name}@${point}@${type === 'pic' ? 'camera' : type}@`
export const insuranceKey: PartKey = ({ id, type, name, point }) => `@${id}@${type}@${name}@${point}@`

/** What the caller of an upload receives. */
export type Outcome<Result> = (upload: UploadResult) => Result

/** The reply as a record, like any other operation. */
export const parsed =
  <R>(noReply = getErrorText('null')): Outcome<RequestResult<R>> =>
  ({ status, body }) => {
    if (!status) return { code: 0, content: body || noReply }
    if (status !== 200) return { code: 0, content: getErrorText('error') + status }
    try {
      return { code: 1, content: JSON.parse(body) as R }
    } catch {
      return { code: 0, content: FAILED, mayBeStored: true }
    }
  }

/** The HTTP status and the reply as it came; the caller reads both. */
export interface StatusResult extends Unanswered {
  code: number
  content: string
}

export const status: Outcome<StatusResult> = upload => ({ code: upload.status ?? 0, content: upload.body })

interface UploadOptions<Result> {
  key: PartKey
  outcome: Outcome<Result>
  seconds?: number
  /** How often it is tried again when nothing of it was sent. */
  retries?: number
  server?: () => string
}

/** Stands among the texts of a row where its pictures go, if they don't go first. */
export const pictures = Symbol('pictures')

/**
 * A record with pictures, sent as one multipart request: the pictures first, then the texts in the order in which the
 * row lists them. Pairs in place of an object let a row send a name twice, or its pictures in between.
 */
export function upload<Record extends object, Result>(
  path: string,
  { key, outcome, server = businessServer, ...options }: UploadOptions<Result>,
  build: (record: Record, pictureCount: number) => Values | (typeof pictures | [name: string, value: unknown])[],
): Operation<[record: Record & Pictures], Result> {
  const send = (...call: unknown[]): void => {
    const [[record], done] = splitCall<[Record & Pictures], Result>(call)
    const address = addressOf(server(), path)
    const files = (record.pics ?? []).map((file, place): UploadPart => [key(factsOf(record, place)), { file }])
    const built = build(record, files.length)
    const listed = Array.isArray(built) ? built : Object.entries(built)
    const parts = (listed.includes(pictures) ? listed : [pictures, ...listed]).flatMap((part): UploadPart[] =>
      typeof part === 'symbol' ? files : [[part[0], orZero(part[1])]],
    )
    log(address, record, ...files)
    void sendTo({ address, parts, ...options }).then(result => {
      log(address, result.status, result.body)
      forgetMoment()
      const answer = refusesLogin(result.status, result.body) ? { ...result, status: 200 } : result
      const mayBeStored = result.status ? result.status !== 200 && isUnanswered(result.status) : result.sent
      done(Object.assign(outcome(answer) as object, mayBeStored && { mayBeStored }) as Result)
    })
  }
  return Object.assign(send, { isWrite: true })
}

const sendTo = async (task: UploadTask): Promise<UploadResult> =>
  task.address ? uploader.send(task) : { body: '', sent: false }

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
