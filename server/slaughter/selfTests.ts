/*
 * Keeps the plant's own swine fever tests and offers those that an entry may still use. The first
 * record belongs to the number of animals already slaughtered; up to three more are copies of it,
 * renumbered for shipments that wait for plant-01 and set back to unaudited. The lookup at the end
 * leaves out tests whose certificate number another entry has taken.
 */
import type { app_qov, app_truck, tzapp } from '#requests'
import { answer, day, lookup, picture, REPORT, stateOf } from '../core'
import { type Farm, firstFarms } from '../counterparts/counterparts'
import { PLANT, SLAUGHTERED } from '../declaration/travelled'
import { entryUnder, holds, paged, waitingFor } from './entries'

/**
 * One record has the fields of three kinds of answer, so the same list can serve lookups of
 * different types.
 */
type SelfTest = app_truck.SelfTest & tzapp.SelfTestRow & app_qov.SlaughterSampling

const [farm] = firstFarms as [Farm]

/**
 * The base goes before the report's path, as the client needs a full address there; the other two
 * pictures have none.
 */
const selfTest = (base: string): SelfTest => ({
  huozhu: farm.responsor,
  fzzw_guid: 'self-test-01',
  fzzw_sysno: `ZJ${day(-3, '').replaceAll('-', '')}01`,
  cp_guid: 'plant-01',
  cp_name: PLANT,
  quarantine_no: SLAUGHTERED,
  origin_from: farm.address,
  tuzai_num: 60,
  jiance_num: 3,
  jiance_num_unit: '份',
  ernos: '151010000000001-003',
  caiyang_date: day(-3, ''),
  caiyang_leixing: '血液',
  caiyang_leixing2: '混合样',
  jiance_fangfa_text: '荧光PCR',
  jiance_organ_typetext: '自检',
  jiance_organ_name: `${PLANT}化验室`,
  fzzw_type: 1,
  input_unitname: '',
  input_username: '屠小宰',
  input_time: day(-3, '11:30'),
  jiance_jieguo_text: '阴性',
  jiance_jieguo: 1,
  priv_audit: 0,
  audit_status: 1,
  audit_username: '刘官医',
  audit_time: day(-3, '12:10'),
  photo_list: [
    { ...picture('检测报告', 0), media_type: 3, file_remark: '检测报告', file_fullpath: base + REPORT },
    { ...picture('临床照片', 1), media_type: 1, file_fullpath: '' },
    { ...picture('检验员', 1001), media_type: 1, file_remark: '检验员签字', file_fullpath: '' },
  ],
})

/** The plant's tests for swine fever: of animals that were slaughtered, and of some that wait. */
export const selfTests = stateOf((asked): SelfTest[] => [
  selfTest(asked.base),
  ...waitingFor(asked, 'plant-01')
    .slice(0, 3)
    .map(({ quarantine_no, origin_from, huozhu, diaoyun_num }) => ({
      ...selfTest(asked.base),
      fzzw_guid: `self-test-${quarantine_no}`,
      fzzw_sysno: `ZJ${quarantine_no}`,
      ernos: '',
      quarantine_no,
      origin_from,
      huozhu,
      tuzai_num: diaoyun_num,
      priv_audit: 1,
      audit_status: 0,
      audit_username: '',
      audit_time: '',
    })),
])

answer({
  'GET /api/QOV/GetListChooseFZZWZJ': lookup<typeof tzapp.GetListChooseFZZWZJ>(asked => {
    // A number is free if nothing is entered under it, or if its entry is the very one being
    // edited; otherwise that entry would lose sight of its own test.
    const isFree = (number: string) =>
      [undefined, asked.value('instore_guid')].includes(entryUnder(asked, number)?._instore_guid)
    return paged(
      asked,
      selfTests(asked).filter(
        one => isFree(one.quarantine_no) && holds(asked, 'keywords', one.quarantine_no, one.huozhu),
      ),
    )
  }),
})
