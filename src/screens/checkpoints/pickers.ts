import { picker } from '#blocks/pickers'

declare module '#platform' {
  interface Answers {
    /** The registry knows its filings by name; the key stays empty. */
    getDDDguid(ddd_name: string, ddd_guid: string): unknown
    getdaodaguid(cp_name: string, cp_guid: string): unknown
  }
}

export const pickFiling = picker('pages/qov/cp_ba_list_main1', 'getDDDguid')

/** The slaughterhouse at which a transport is to arrive. */
export const pickArrival = picker('pages/qov/cp_tuzai_list_main', 'getdaodaguid')
