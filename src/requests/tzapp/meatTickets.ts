/*
 * Lists, reads and saves the meat tickets of a plant. Single tickets go by quality_guid, whereas
 * the form and the saving go by the outstore_guid of the exit.
 */
import type { Envelope } from '../envelope'
import { get, identity, pick, post } from '../operation'
import { page } from '../page'
import { plant, userAndArea } from './parameters'

/**
 * Callers pass the page size before the page index; page takes them by name, so the order can't be
 * mixed up there.
 */
export const GetCCCRPPList = get<(keywords?: string, pageSize?: number, pageIndex?: number) => unknown>(
  'TZChuchang/GetListRPP',
  (keywords, PageSize, PageIndex) => ({
    ...userAndArea(),
    ...page({ PageIndex, PageSize }),
    keywords,
    cp_guid: plant(),
  }),
  { seconds: 10 },
)

export const GetCCCRPPModel = get<(quality_guid: string) => unknown>('TZChuchang/GetModelRPP', quality_guid => ({
  ...identity(),
  quality_guid,
}))

/** What the tickets of an exit begin with. */
export const GetCCRPPToForm = get<(outstore_guid?: string) => unknown>(
  'TZChuchang/GetRPPToForm',
  outstore_guid => ({ ...identity(), outstore_guid }),
  { seconds: 10 },
)

export interface MeatTickets {
  outstore_guid?: string
  /** The rows as one text. */
  strFormDataList?: string
  isfinish?: string | number
  /** Keys of the rows that were taken out. */
  del_qualityguids?: string
}

/**
 * Kept and removed rows travel in one request. Nothing is serialized here, so the caller must hand
 * over strFormDataList as finished text.
 */
export const PostCCRPP = post<(tickets: MeatTickets) => Envelope>(
  'TZChuchang/PostCCRPP',
  tickets => ({
    ...identity(),
    ...pick(tickets, 'outstore_guid', 'strFormDataList', 'isfinish', 'del_qualityguids'),
  }),
  { seconds: 10 },
)
