import { area, identity } from '../core/operation'

/** The registries of farms and of checkpoints ask alike. */
export const inTown = (
  pageSize?: number,
  pageIndex?: number,
  filter_town?: string,
  filter_village?: string,
  filter_keywords?: string,
) => ({ ...area(), pageSize, pageIndex, filter_town, filter_village, filter_keywords })

/** A page of records, in whose middle stands who asks. */
export const recordPage = (onedate: string, pagesize?: number, pageindex?: number) => ({
  onedate,
  pagesize: pagesize || 10,
  pageindex,
  ...identity(),
})
