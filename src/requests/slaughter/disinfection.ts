import type { PickerEntry } from '../core/entries'
import type { Envelope } from '../core/envelope'
import { get } from '../core/onSiteOperation'
import { identity, pick } from '../core/operation'
import { type PartKey, parsed, pictures, upload } from '../core/upload'

/** Methods of disinfection. */
export const GetXDQK = get<PickerEntry[]>('TZBase/GetXDQK', {
  seconds: 20,
  failure: (_text, { kind, status }) => `消毒情况加载出错！${kind}${status}`,
}).by()

const key: PartKey = ({ id, name, point }) => `@${id}@${name}@${point}@`

export const PostAddXiaodu = upload(
  'TZZaiqian/PostAddXiaodu',
  { key, outcome: parsed<Envelope>(), seconds: 60, retries: 1 },
  (disinfection: { cp_guid: string; xiaodu_method: string }, count) => [
    ...Object.entries({ ...identity(), ...pick(disinfection, 'cp_guid', 'xiaodu_method') }),
    pictures,
    ['upload_photo_count', count],
  ],
)
