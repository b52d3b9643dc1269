import type { Envelope, Records, Sparse } from '../core/envelope'
import { get, quickPost } from '../core/onSiteOperation'
import { area, identity, pick, spaced } from '../core/operation'
import type { SelfTest } from '../vehicles/slaughter'
import { recordPage } from './parameters'

const options = { seconds: 10, failure: spaced }

/** What the records of swine-fever prevention have in common. */
type Sampling = Sparse<{
  cp_name: string
  quarantine_no: string
  jiance_num: number | string
  jiance_num_unit: string
  caiyang_leixing: string
  caiyang_leixing2: string
  jiance_organ_name: string
  /** 1 negative, 2 positive; anything else is still being tested. */
  jiance_jieguo: number
  /** The user may finish the record. */
  priv_finish: number
  input_username: string
  input_time: string
}>

/** A sampling or a self-test at a slaughterhouse. */
export interface SlaughterSampling
  extends Sampling,
    Sparse<{
      /** 1 self-test, 2 sampling. */
      fzzw_type: number
      cp_guid: string
      anm_owner: string
      origin_from: string
      tuzai_num: number | string
      caiyang_num: number | string
      jiance_organ_guid: string
      jiance_organ_typetext: string
      audit_status: number
      audit_username: string
      audit_time: string
    }> {
  fzzw_guid: string
}

/** The whole of such a record, with its pictures and signatures. */
export interface SlaughterTest extends SlaughterSampling, Sparse<Omit<SelfTest, keyof SlaughterSampling>> {}

/** A test or symptom check at the place of origin. */
export interface OriginSampling extends Sampling, Sparse<{ inspect_num: number | string }> {
  inspect_guid: string
}

/** A sampling for monitoring, investigation or trace. */
export interface TraceSampling
  extends Sampling,
    Sparse<{
      cp_guid: string
      cp_type_name: string
      fzzw_subtype_text: string
      fzzw_zhonglei_text: string
      jiance_organ_guid: string
    }> {
  fzzw_guid: string
}

/** A harmless disposal of pigs or their products. */
export interface Disposal
  extends Pick<Sampling, 'jiance_num' | 'jiance_num_unit' | 'input_username' | 'input_time'>,
    Sparse<Record<'fashengdi' | 'whh_method' | 'fzzw_zhonglei_text', string>> {
  fzzw_guid: string
}

const ofMenu = (
  app_menu: string,
  onedate: string,
  pagesize: number | undefined,
  pageindex: number | undefined,
  keywords: string,
) => ({ app_menu, ...recordPage(onedate, pagesize, pageindex), keywords, ...area() })

export const getListFZZW = get<Records<SlaughterSampling>>('QOV/GetListFZZW', options).with(
  (
    app_menu: string,
    onedate: string,
    pagesize: number | undefined,
    pageindex: number | undefined,
    keywords: string,
    project_name: string,
  ) => ({ app_menu, ...recordPage(onedate, pagesize, pageindex), keywords, project_name, ...area() }),
)

export const getListCDJY = get<Records<OriginSampling>>('qov/GetListFZZWCDJY', options).with(ofMenu)

export const getListJCCJ = get<Records<TraceSampling>>('QOV/GetListFZZWJCCJ', options).with(ofMenu)

export const getListWHH = get<Records<Disposal>>('QOV/GetListFZZWCL', options).with(
  (_menu: string, onedate: string, pagesize: number | undefined, pageindex: number | undefined, keywords: string) => ({
    ...recordPage(onedate, pagesize, pageindex),
    keywords,
    ...area(),
  }),
)

const ofRecord = (fzzw_guid: string) => ({ fzzw_guid, ...identity() })

export const getModelFZZW = get<SlaughterTest>('QOV/GetModelFZZW', options).with(ofRecord)
export const getWHHFZZW = get<Disposal>('QOV/GetModelFZZWCL', options).with(ofRecord)
export const getJCCJFZZW = get<TraceSampling>('QOV/GetModelFZZWJCCJ', options).with(ofRecord)

export const getCDJYFZZW = get<OriginSampling>('qov/GetModelFZZWCDJY', options).with((inspect_guid: string) => ({
  inspect_guid,
  ...identity(),
}))

export interface SelfTestAudit {
  fzzw_guid: string
  second_sign_base64: string
  second_sign_time: string
  second_sign_lon: string | number
  second_sign_lat: string | number
  second_sign_name: string
}

/** Passes a self-test with the signature of a second person. */
export const AuditFZZWZJ = quickPost<Envelope>('QOV/PostAuditFZZWZJ').by((audit: SelfTestAudit) => ({
  fzzw_guid: audit.fzzw_guid,
  audit_status: 1,
  ...pick(audit, 'second_sign_base64', 'second_sign_time', 'second_sign_lon', 'second_sign_lat', 'second_sign_name'),
}))
