import { picker } from '#blocks/pickers'

declare module '#platform' {
  interface Answers {
    /** Filings are known by their name; the key is always empty. */
    getDDDguid(name: string, guid: string): unknown
  }
}

/** The filing under which a transport travels: of a farm (1), of a slaughterhouse (2), or of either (0). */
export const pickFiling = picker('pages/qov/cp_ba_list_main1', 'getDDDguid')
