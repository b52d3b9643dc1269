import { appConfig } from '../core/edition'
import type { PickerEntry } from '../core/entries'
import type { Envelope } from '../core/envelope'
import { get, directoryServer as server, textOnly } from '../core/operation'

/** The business server of an area: its address, without a slash at the end. */
export const GetServerAddr = get<string>(() => `Base/${appConfig().serverAPI}`, { server }).with(
  (area_id?: string) => ({ area_id }),
)

export const GetVukArea = get<PickerEntry[] | null>('System/GetVukArea', {
  server,
  seconds: 10,
  failure: textOnly,
}).with()

export const GetPlatformInfoByQuickNo = get<Envelope<PickerEntry>>('Base/GetPlatformInfoByQuickNo', {
  server,
  seconds: 10,
}).with((quick_no: string) => ({ quick_no }))
