import type { Envelope } from '../core/envelope'
import { get, quickGet, quickPost } from '../core/onSiteOperation'
import { by } from '../core/operation'
import { ofOwnPlant, type StageFilter, stageList } from './parameters'

export const GetzqList = quickGet<(...filter: StageFilter) => unknown>('TZZaiqian/GetList', stageList)

export const GetzqModel = get<(zaiqian_insepct_guid: string) => unknown>(
  'TZZaiqian/GetModel',
  by('zaiqian_insepct_guid'),
)

type Choice = (zaiqian_insepct_guid?: string, keywords?: string, choosed_ids?: string) => unknown

const choice = ofOwnPlant('zaiqian_insepct_guid', 'keywords', 'choosed_ids')

/** Entries that a declaration may cover. */
export const GetChooseJinchangList = quickGet<Choice>('TZZaiqian/GetChooseJinchangList', choice)

/** Receipts whose animals may be slaughtered. */
export const GetChooseShoujuList = quickGet<Choice>('TZZaiqian/GetChooseShoujuList', choice)

/** Takes the inspection of a declaration back. */
export const PostZaiqianUnInspect = quickPost<(zaiqian_insepct_guid: string) => Envelope>(
  'TZZaiqian/PostZaiqianUnInspect133',
  by('zaiqian_insepct_guid'),
)
