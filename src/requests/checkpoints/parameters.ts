import { identity, userAndArea } from '../core/operation'
import { page } from '../core/page'

export type RecordFilter = [
  app_menu: string,
  onedate: string,
  pagesize: number | undefined,
  pageindex: number | undefined,
  keywords: string,
]

/** All lists of records ask for this; the menu only where the action wants to know it. */
export const recordPage = (...[, onedate, pagesize, pageindex, keywords]: RecordFilter) => ({
  onedate,
  ...page({ pagesize, pageindex }, 10),
  ...identity(),
  keywords,
})

export type RegistryFilter = [
  pageSize?: number,
  pageIndex?: number,
  filter_town?: string,
  filter_village?: string,
  filter_keywords?: string,
]

/** The registries of farms and of checkpoints ask alike. */
export const registryPage = (
  ...[pageSize, pageIndex, filter_town, filter_village, filter_keywords]: RegistryFilter
) => ({
  ...userAndArea(),
  ...page({ pageSize, pageIndex }),
  filter_town,
  filter_village,
  filter_keywords,
})
