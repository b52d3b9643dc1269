import { appConfig } from '../core/edition'
import type { PickerEntry } from '../core/entries'
import type { Envelope } from '../core/envelope'
import { get, directoryServer as server, textOnly } from '../core/operation'

/** The business server of an area: its address, without a slash at the end. */
export const GetServerAddr = get<(area_id?: string) => string>(
  () => `Base/${appConfig().serverAPI}`,
  area_id => ({ area_id }),
  { server },
)

export const GetVukArea = get<() => PickerEntry[] | null>('System/GetVukArea', () => ({}), {
  server,
  seconds: 10,
  failure: textOnly,
})

export const GetPlatformInfoByQuickNo = get<(quick_no: string) => Envelope<PickerEntry>>(
  'Base/GetPlatformInfoByQuickNo',
  quick_no => ({ quick_no }),
  { server, seconds: 10 },
)
