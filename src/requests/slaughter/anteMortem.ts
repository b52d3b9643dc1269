import type { Envelope } from '../core/envelope'
import { get, quickGet, quickPost } from '../core/onSiteOperation'
import { ownPlant, stageList } from './parameters'

export const GetzqList = quickGet('TZZaiqian/GetList').by(stageList)

export const GetzqModel = get('TZZaiqian/GetModel').by((zaiqian_insepct_guid: string) => ({ zaiqian_insepct_guid }))

const choice = (zaiqian_insepct_guid?: string, keywords?: string, choosed_ids?: string) => ({
  cp_guid: ownPlant(),
  zaiqian_insepct_guid,
  keywords,
  choosed_ids,
})

/** Entries that a declaration may cover. */
export const GetChooseJinchangList = quickGet('TZZaiqian/GetChooseJinchangList').by(choice)

/** Receipts whose animals may be slaughtered. */
export const GetChooseShoujuList = quickGet('TZZaiqian/GetChooseShoujuList').by(choice)

/** Takes the inspection of a declaration back. */
export const PostZaiqianUnInspect = quickPost<Envelope>('TZZaiqian/PostZaiqianUnInspect133').by(
  (zaiqian_insepct_guid: string) => ({ zaiqian_insepct_guid }),
)
