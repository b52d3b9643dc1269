import { get, quickGet } from '../core/onSiteOperation'
import { area, spaced } from '../core/operation'

/** Entries at slaughterhouses from which samples may be taken. */
export const GetListChooseInstore = quickGet('QOV/GetListChooseInstore').by(
  (
    sdate: string,
    edate: string,
    keywords: string,
    _where: unknown,
    pageindex: number,
    cp_guid?: string,
    choosed_quarantine_no?: string,
  ) => ({ ...area(), keywords, sdate, edate, pageindex, pagesize: 20, cp_guid, choosed_quarantine_no }),
)

/** Laboratories. */
export const GetJianceOrgan = quickGet('QOV/GetJianceOrgan').by(
  (jiance_organ_type: string, keywords: string, _where: unknown, pageindex: number) => ({
    ...area(),
    keywords,
    jiance_organ_type,
    pageindex,
    pagesize: 20,
  }),
)

/** The laboratory that the user chose last. */
export const getLastChooseOrg = get('QOV/GetLastChooseOrg', { seconds: 10, failure: spaced }).by(
  (app_menu: string) => ({ app_menu }),
)

/** Kinds of samples. */
export const GetJCDXOption = quickGet('QOV/GetJCDXOption').by()
