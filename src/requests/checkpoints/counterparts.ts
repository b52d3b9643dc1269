import type { PickerEntry } from '../core/entries'
import type { Envelope } from '../core/envelope'
import { get, post } from '../core/onSiteOperation'
import { identity, userAndArea, workingArea } from '../core/operation'
import type { Slaughterhouse } from '../slaughter'
import { type RegistryFilter, registryPage } from './parameters'

export const GetCpTuzaichangChoose = get<() => Slaughterhouse[]>(
  'TZBase/GetCpTuzaichangChoose',
  () => ({ ...identity(), project_name: 'qov', param_areaid: workingArea() }),
  { seconds: 10 },
)

export const GetCpTuzaichangOption = get<() => unknown>('TZBase/GetCpTuzaichangOption', () => identity(), {
  seconds: 10,
})

export const GetCpYangzhiList = get<(...filter: RegistryFilter) => unknown>('QOV/GetCpYangzhiList', registryPage, {
  seconds: 10,
})

/** Farms and slaughterhouses to choose from. */
export const getjgdxList = get<
  (
    app_menu: string,
    keywords: string,
    pageindex: number,
    cp_type_str: string,
    filter_town: string,
    filter_village: string,
  ) => unknown
>(
  'qov/GetListChooseCp',
  (app_menu, keywords, pageindex, cp_type_str, filter_town, filter_village) => ({
    ...userAndArea(),
    keywords,
    app_menu,
    pageindex,
    cp_type_str,
    filter_town,
    filter_village,
    pagesize: 20,
  }),
  { seconds: 10 },
)

/** Adds a farm or slaughterhouse; the record goes as it is. */
export const AddJgdx = post<(record: Record<string, string | number>) => Envelope>('QOV/PostSaveCp', record => record, {
  seconds: 10,
})

export const GetRiskLevelList = get<() => PickerEntry[]>('Base/GetRiskLevelList', () => identity(), { seconds: 10 })
