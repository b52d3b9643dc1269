import type { PageIn } from '#platform'
import { type Code, codeOf, isAmong } from '#requests'

/** What differs between the kinds of vet-drug business: three labels, and the lists of what comes in and goes out. */
interface BusinessKind {
  code: string
  contact: string
  identity: string
  /** Producers also show their kind of drugs and their bank account. */
  produces?: boolean
  stockIn: PageIn<'pages/sy/'>
  stockOut: PageIn<'pages/sy/'>
}

const clinic: BusinessKind = {
  code: '诊疗机构编码',
  contact: '联系人',
  identity: '身份证号',
  stockIn: 'farm-shouji-record',
  stockOut: 'farm-tavrel',
}
const shop = { ...clinic, code: '兽药店编码' }
const villageVet = { ...clinic, code: '诊疗点编号', contact: '乡村兽医', identity: '兽医身份证号' }
const producer: BusinessKind = {
  ...clinic,
  code: '企业编码',
  produces: true,
  stockIn: 'scqy_rk_list',
  stockOut: 'scqy_ck_list',
}

const KINDS: Record<number, BusinessKind> = {
  27: producer,
  16: producer,
  3: shop,
  28: shop,
  32: villageVet,
  18: clinic,
}

export const businessKind = (cp_type_id?: Code | null): BusinessKind => KINDS[codeOf(cp_type_id) ?? 0] ?? clinic

export const isVetDrugBusiness = (cp_type_id?: Code | null): boolean =>
  isAmong(cp_type_id, Object.keys(KINDS).map(Number))
