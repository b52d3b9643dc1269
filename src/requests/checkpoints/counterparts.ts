/*
 * Looks up farms, slaughterhouses and risk levels, and adds a farm or slaughterhouse. Lists bound
 * to an area take it from area(), directly or through inTown.
 */
import type { PickerEntry } from '../core/entries'
import type { Envelope } from '../core/envelope'
import { quickGet, quickPost } from '../core/onSiteOperation'
import { area } from '../core/operation'
import type { Slaughterhouse } from '../slaughter'
import { inTown } from './parameters'

/**
 * Takes no arguments: the project name is fixed and the area is read when the call is made.
 */
export const GetCpTuzaichangChoose = quickGet<Slaughterhouse[]>('TZBase/GetCpTuzaichangChoose').by(() => ({
  project_name: 'qov',
  ...area(),
}))

export const GetCpTuzaichangOption = quickGet('TZBase/GetCpTuzaichangOption').by()

/**
 * Shares its parameters with GetGLJCZList, so a change to inTown alters both requests.
 */
export const GetCpYangzhiList = quickGet('QOV/GetCpYangzhiList').by(inTown)

/** Farms and slaughterhouses to choose from. */
export const getjgdxList = quickGet('qov/GetListChooseCp').by(
  (
    app_menu: string,
    keywords: string,
    pageindex: number,
    cp_type_str: string,
    filter_town: string,
    filter_village: string,
  ) => ({ ...area(), keywords, app_menu, pageindex, cp_type_str, filter_town, filter_village, pagesize: 20 }),
)

/** Adds a farm or slaughterhouse; the record goes as it is. */
export const AddJgdx = quickPost<Envelope>('QOV/PostSaveCp').with((record: Record<string, string | number>) => record)

/**
 * Neither an argument nor the area goes into this request.
 */
export const GetRiskLevelList = quickGet<PickerEntry[]>('Base/GetRiskLevelList').by()
