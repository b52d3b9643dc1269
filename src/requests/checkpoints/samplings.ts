import type { Envelope, Records, Sparse } from '../core/envelope'
import { get, quickPost } from '../core/onSiteOperation'
import { by, identity, pick, spaced, workingArea } from '../core/operation'
import type { SelfTest } from '../vehicles/slaughter'
import { type RecordFilter, recordPage } from './parameters'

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

export const getListFZZW = get<(...filter: [...RecordFilter, project_name: string]) => Records<SlaughterSampling>>(
  'QOV/GetListFZZW',
  (app_menu, onedate, pagesize, pageindex, keywords, project_name) => ({
    app_menu,
    ...recordPage(app_menu, onedate, pagesize, pageindex, keywords),
    project_name,
    param_areaid: workingArea(),
  }),
  options,
)

const ofMenu = (...filter: RecordFilter) => ({
  app_menu: filter[0],
  ...recordPage(...filter),
  param_areaid: workingArea(),
})

export const getListCDJY = get<(...filter: RecordFilter) => Records<OriginSampling>>(
  'qov/GetListFZZWCDJY',
  ofMenu,
  options,
)

export const getListJCCJ = get<(...filter: RecordFilter) => Records<TraceSampling>>(
  'QOV/GetListFZZWJCCJ',
  ofMenu,
  options,
)

export const getListWHH = get<(...filter: RecordFilter) => Records<Disposal>>(
  'QOV/GetListFZZWCL',
  (...filter) => ({ ...recordPage(...filter), param_areaid: workingArea() }),
  options,
)

const ofRecord = (fzzw_guid: string) => ({ fzzw_guid, ...identity() })

export const getModelFZZW = get<(fzzw_guid: string) => SlaughterTest>('QOV/GetModelFZZW', ofRecord, options)
export const getWHHFZZW = get<(fzzw_guid: string) => Disposal>('QOV/GetModelFZZWCL', ofRecord, options)
export const getJCCJFZZW = get<(fzzw_guid: string) => TraceSampling>('QOV/GetModelFZZWJCCJ', ofRecord, options)

export const getCDJYFZZW = get<(inspect_guid: string) => OriginSampling>(
  'qov/GetModelFZZWCDJY',
  by('inspect_guid'),
  options,
)

export interface SelfTestAudit {
  fzzw_guid: string
  second_sign_base64: string
  second_sign_time: string
  second_sign_lon: string | number
  second_sign_lat: string | number
  second_sign_name: string
}

/** Passes a self-test with the signature of a second person. */
export const AuditFZZWZJ = quickPost<(audit: SelfTestAudit) => Envelope>('QOV/PostAuditFZZWZJ', audit => ({
  ...identity(),
  fzzw_guid: audit.fzzw_guid,
  audit_status: 1,
  ...pick(audit, 'second_sign_base64', 'second_sign_time', 'second_sign_lon', 'second_sign_lat', 'second_sign_name'),
}))
