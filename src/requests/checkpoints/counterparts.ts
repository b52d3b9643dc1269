import type { PickerEntry } from '../core/entries'
import type { Envelope } from '../core/envelope'
import { quickGet, quickPost } from '../core/onSiteOperation'
import { identity, userAndArea, workingArea } from '../core/operation'
import type { Slaughterhouse } from '../slaughter'
import { inTown, type TownFilter } from './parameters'

export const GetCpTuzaichangChoose = quickGet<() => Slaughterhouse[]>('TZBase/GetCpTuzaichangChoose', () => ({
  ...identity(),
  project_name: 'qov',
  param_areaid: workingArea(),
}))

export const GetCpTuzaichangOption = quickGet<() => unknown>('TZBase/GetCpTuzaichangOption', () => identity())

export const GetCpYangzhiList = quickGet<(...filter: TownFilter) => unknown>('QOV/GetCpYangzhiList', inTown)

/** Farms and slaughterhouses to choose from. */
export const getjgdxList = quickGet<
  (
    app_menu: string,
    keywords: string,
    pageindex: number,
    cp_type_str: string,
    filter_town: string,
    filter_village: string,
  ) => unknown
>('qov/GetListChooseCp', (app_menu, keywords, pageindex, cp_type_str, filter_town, filter_village) => ({
  ...userAndArea(),
  keywords,
  app_menu,
  pageindex,
  cp_type_str,
  filter_town,
  filter_village,
  pagesize: 20,
}))

/** Adds a farm or slaughterhouse; the record goes as it is. */
export const AddJgdx = quickPost<(record: Record<string, string | number>) => Envelope>(
  'QOV/PostSaveCp',
  record => record,
)

export const GetRiskLevelList = quickGet<() => PickerEntry[]>('Base/GetRiskLevelList', () => identity())
