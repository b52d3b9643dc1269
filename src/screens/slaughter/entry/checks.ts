import { CERTIFICATE_LENGTHS } from '#blocks/form'
import {
  ARRIVAL,
  countsDiffer,
  type EntryRecord,
  type EntryTexts,
  hasFailed,
  tooManyPassed,
  tooManyUrgent,
} from './record'
import type { Role } from './roles'

export interface Demands {
  role: Role
  onlyHealthy: boolean
  onlyTagged: boolean
  /** The form asks whether the animals have arrived as certified. */
  confirmsArrival: boolean
  /** Names of the required photo items that have no photo. */
  missingPhotos: string[]
}

export const TOO_MANY_PASSED = '合格数量 应小于等于 实际数量'
export const TOO_MANY_URGENT = '急宰数量 应小于等于 合格数量'

type Problem = string | false

const given = (text: string, name: string): Problem => !text.trim() && `${name} 不能为空`
const answered = (text: string, name: string): Problem => !text && `请选择 ${name}`
const whole = (text: string, name: string): Problem => !/^\+?\d+$/.test(text.trim()) && `${name} 应输入正整数！`
const positive = (text: string, name: string): Problem =>
  whole(text, name) || (Number(text) === 0 && `${name} 应大于0！`)
/** One that is longer than the old ones and shorter than the new ones has a digit too many, or lacks some. */
const certificate = (text: string, name: string): Problem =>
  /^.{12,17}$/.test(text.trim()) && `${name} 应是${CERTIFICATE_LENGTHS}`
const price = (text: string, name: string): Problem =>
  !/^\d+(\.\d{1,2})?$/.test(text.trim()) && `${name} 应输入整数或2位内小数！`

/** All that keeps an entry from being sent, in the order of the page. A figure that was stored `before` is right as it is. */
export const problemsOf = (
  entry: EntryRecord,
  { role, onlyHealthy, onlyTagged, confirmsArrival, missingPhotos }: Demands,
  before?: EntryTexts,
): string[] => {
  const figure = (rule: typeof whole, of: keyof EntryTexts, name: string): Problem =>
    given(entry[of], name) || (entry[of] !== before?.[of] && rule(entry[of], name))
  return [
    // That of a self-test comes with it, and can't be put right here.
    entry.fzzw_guid ? given(entry.quarantine_no, '检疫证号') : figure(certificate, 'quarantine_no', '检疫证号'),
    given(entry.owner, '货主姓名'),
    given(entry.origin_from, '生猪来源'),
    figure(positive, 'quarantine_amount', '检疫数量'),
    countsDiffer(entry) && given(entry.amount_remark, '数量备注'),
    figure(positive, 'amount', '实际数量'),
    figure(positive, 'qualified_num', '合格数量'),
    hasFailed(entry) && given(entry.unqualified_process_method, '不合格处理方式'),
    tooManyPassed(entry) && TOO_MANY_PASSED,
    !!entry.jizai_num.trim() && figure(whole, 'jizai_num', '急宰数量'),
    tooManyUrgent(entry) && TOO_MANY_URGENT,
    onlyHealthy && entry.clilic_condition !== '健康' && '临床情况 为“健康” 才能进厂',
    answered(entry.ear_tag_no_status, '是否佩戴畜禽标识'),
    onlyTagged && entry.ear_tag_no_status !== '1' && '是佩戴畜禽标识 才能进厂',
    answered(entry.is_ernoqi, '是否耳标齐全'),
    answered(entry.is_quntijk, '是否群体健康'),
    role.audits && answered(entry.quarantine_huishou, '检疫证是否回收'),
    figure(price, 'instore_price', '当天收购价'),
    ...(confirmsArrival ? ARRIVAL.map(([name, question]) => answered(entry[name], question)) : []),
    ...missingPhotos.map(name => `${name} 不能为空！`),
    given(entry.signature.image, role.signature),
  ].flatMap(problem => (problem ? [`* ${problem}`] : []))
}
