import { by, identity, userAndArea, type Values } from '../core/operation'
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

/** A page of a registry, narrowed down by what goes out under these names. */
export const registryPage =
  (...names: string[]) =>
  (pageSize?: number, pageIndex?: number, ...filter: unknown[]): Values => ({
    ...userAndArea(),
    ...page({ pageSize, pageIndex }),
    ...by(...names)(...filter),
  })

export type TownFilter = [
  pageSize?: number,
  pageIndex?: number,
  filter_town?: string,
  filter_village?: string,
  filter_keywords?: string,
]

/** The registries of farms and of checkpoints ask alike. */
export const inTown = registryPage('filter_town', 'filter_village', 'filter_keywords')
