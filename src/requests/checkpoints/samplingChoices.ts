import { get, quickGet } from '../core/onSiteOperation'
import { by, identity, spaced, userAndArea } from '../core/operation'

/** Entries at slaughterhouses from which samples may be taken. */
export const GetListChooseInstore = quickGet<
  (
    sdate: string,
    edate: string,
    keywords: string,
    where: unknown,
    pageindex: number,
    cp_guid?: string,
    choosed_quarantine_no?: string,
  ) => unknown
>('QOV/GetListChooseInstore', (sdate, edate, keywords, _where, pageindex, cp_guid, choosed_quarantine_no) => ({
  ...userAndArea(),
  keywords,
  sdate,
  edate,
  pageindex,
  pagesize: 20,
  cp_guid,
  choosed_quarantine_no,
}))

/** Laboratories. */
export const GetJianceOrgan = quickGet<
  (jiance_organ_type: string, keywords: string, where: unknown, pageindex: number) => unknown
>('QOV/GetJianceOrgan', (jiance_organ_type, keywords, _where, pageindex) => ({
  ...userAndArea(),
  keywords,
  jiance_organ_type,
  pageindex,
  pagesize: 20,
}))

/** The laboratory that the user chose last. */
export const getLastChooseOrg = get<(app_menu: string) => unknown>('QOV/GetLastChooseOrg', by('app_menu'), {
  seconds: 10,
  failure: spaced,
})

/** Kinds of samples. */
export const GetJCDXOption = quickGet<() => unknown>('QOV/GetJCDXOption', () => identity())
