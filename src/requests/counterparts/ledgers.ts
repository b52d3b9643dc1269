import { get, identity, textOnly } from '../core/operation'
import { page } from '../core/page'

/** Checks of a counterpart. */
export const GetCpTaizhang = get<(cp_guid?: string, PageSize?: number, PageIndex?: number, ranked?: string) => unknown>(
  'Counterpart/GetCpTaizhang',
  (cp_guid, PageSize, PageIndex, ranked) => ({ ...identity(0), cp_guid, ...page({ PageSize, PageIndex }), ranked }),
  { seconds: 20 },
)

/** Its violations. */
export const GetCpVios = get<(cp_guid?: string, PageSize?: number, PageIndex?: number) => unknown>(
  'Counterpart/GetCpVios',
  (cp_guid, PageSize, PageIndex) => ({ ...identity(0), cp_guid, ...page({ PageSize, PageIndex }) }),
  { seconds: 10 },
)

/** How much it keeps in stock. */
export const getsyllist = get<(cp_guid?: string, pageSize?: number, PageIndex?: number) => unknown>(
  'Counterpart/GetSylList',
  (cp_guid, pageSize, PageIndex) => ({ ...identity(0), cp_guid, ...page({ pageSize, PageIndex }) }),
  { failure: textOnly },
)

export const getsyldetail = get<(sylid?: string) => unknown>(
  'Counterpart/GetSylDetail',
  sylid => ({ ...identity(0), sylid }),
  { failure: textOnly },
)
