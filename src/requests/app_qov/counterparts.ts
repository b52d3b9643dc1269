import type { PickerEntry } from '../entries'
import type { Envelope } from '../envelope'
import { get, identity, post, workingArea } from '../operation'
import { page } from '../page'
import { userAndArea } from '../tzapp/parameters'

export const GetCpTuzaichangChoose = get<() => unknown>(
  'TZBase/GetCpTuzaichangChoose',
  () => ({ ...identity(), project_name: 'qov', param_areaid: workingArea() }),
  { seconds: 10 },
)

export const GetCpTuzaichangOption = get<() => unknown>('TZBase/GetCpTuzaichangOption', () => identity(), {
  seconds: 10,
})

export const GetCpYangzhiList = get<
  (
    pageSize?: number,
    pageIndex?: number,
    filter_town?: string,
    filter_village?: string,
    filter_keywords?: string,
  ) => unknown
>(
  'QOV/GetCpYangzhiList',
  (pageSize, pageIndex, filter_town, filter_village, filter_keywords) => ({
    ...userAndArea(),
    ...page({ pageSize, pageIndex }),
    filter_town,
    filter_village,
    filter_keywords,
  }),
  { seconds: 10 },
)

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
