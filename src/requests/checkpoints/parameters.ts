import { inArea } from '../core/operation'
import { paged } from '../core/page'

export type RecordFilter = [
  app_menu: string,
  onedate: string,
  pagesize: number | undefined,
  pageindex: number | undefined,
  keywords: string,
]

/** A page of records. The menu goes out only where the action wants to know it. */
export const recordPage = (...more: string[]) =>
  paged(inArea('onedate', 'pagesize', 'pageindex', 'keywords', ...more), 10)

export type TownFilter = [
  pageSize?: number,
  pageIndex?: number,
  filter_town?: string,
  filter_village?: string,
  filter_keywords?: string,
]

/** The registries of farms and of checkpoints ask alike. */
export const inTown = paged(inArea('pageSize', 'pageIndex', 'filter_town', 'filter_village', 'filter_keywords'))
