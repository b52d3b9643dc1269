import type { BlockPhoto, StoredPhoto } from '#requests'
import { pdf } from './pdf'
import { type Asked, stateOf } from './world'

const kept = stateOf(() => new Map<string, Blob>())

/** Keeps a file that a client sent, and answers the path under which it can be fetched. */
export function keepFile(asked: Asked, file: Blob): string {
  const files = kept(asked)
  const path = `/upload/${files.size + 1}.jpg`
  files.set(path, file)
  return path
}

/** The same for a signature, which comes as a picture written as text; without one the answer is empty. */
export function keepSignature(asked: Asked, sign = 'sign'): string {
  const [, picture] = asked.value(sign).split(';base64,')
  return picture ? keepFile(asked, new Blob([Buffer.from(picture, 'base64')], { type: 'image/png' })) : ''
}

/** Pictures as they were sent; one part of a key, by default the last, says what each of them shows. */
export const sentPictures = (asked: Asked, part = -1): StoredPhoto[] =>
  [...asked.contents].map(([key, file]) => ({
    file_id: crypto.randomUUID(),
    file_path: keepFile(asked, file),
    file_tbtype: Number(key.split('@').at(part)),
  }))

/** The same for forms whose blocks of pictures the server configures. */
export const sentInBlocks = (asked: Asked): BlockPhoto[] =>
  sentPictures(asked).map(({ file_id, file_path, file_tbtype }) => ({
    file_guid: String(file_id),
    file_id: file_tbtype,
    file_path,
  }))

/** Path of a picture that shows nothing but its own name; records that nobody has made by hand use it. */
export const drawn = (name: string): string => `/drawn/${name}.svg`

/** Path of a test report that nobody has written. */
export const REPORT = '/drawn/report.pdf'

/** A drawn picture as records hold it. Only plain ids can be named by who removes one. */
export const picture = (name: string, file_tbtype = 0): StoredPhoto => ({
  file_id: `${name.replace(/[^a-z\d-]/gi, letter => letter.charCodeAt(0).toString(16))}-${file_tbtype}`,
  file_path: drawn(name),
  file_tbtype,
})

/** A kept file or a drawn one, if the path is that of a file. */
export function fileAt(asked: Asked): Response | undefined {
  if (asked.path === REPORT) return pdf('Test report')
  const [, name] = /^\/drawn\/(.+)\.svg$/.exec(decodeURIComponent(asked.path)) ?? []
  if (name) return new Response(draw(name), { headers: { 'Content-Type': 'image/svg+xml' } })
  const file = kept(asked).get(asked.path)
  // Whatever a client sent, it must not run as part of another one.
  return file && new Response(file, { headers: { 'Content-Security-Policy': 'sandbox' } })
}

const draw = (name: string): string =>
  `<svg xmlns="http://www.w3.org/2000/svg" width="400" height="300"><rect width="100%" height="100%" fill="#dfe7e3"/>
  <text x="50%" y="50%" font-size="32" text-anchor="middle" fill="#4a5a52">${name.replace(/[<&]/g, '')}</text></svg>`
