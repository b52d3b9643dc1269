import { arrived } from '../client'

/** A record as it arrived: its values by their names, and the names of its pictures. */
export interface Sent {
  values: Record<string, string>
  pictures: string[]
}

/** What came to a path last, without what differs from one time to the next. */
export async function sentTo(path: string): Promise<Sent | undefined> {
  const last = (await arrived(path)).at(-1)
  return (
    last && {
      values: Object.fromEntries(last.values.map(([name, value]) => [name, steady(value)])),
      pictures: last.files.map(({ key }) => steady(key)).sort(),
    }
  )
}

const steady = (text: string): string =>
  text
    .replace(/data:image[^"]*/g, 'picture')
    .replace(/[\da-f]{8}(-?[\da-f]{4}){3}-?[\da-f]{12}/gi, id => ((/^[0-]+/.exec(id)?.[0].length ?? 0) > 8 ? id : 'id'))
    .replace(/(?<!\d)20\d{12,19}(?!\d)/g, 'time')
    .replace(/20\d\d-\d\d-\d\d \d\d:\d\d(:\d\d)?/g, 'time')
