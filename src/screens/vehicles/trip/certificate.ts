import { asDigits } from '#blocks/form'
import { alert, confirm, toast } from '#platform'
import { type Ask, alertFailed, app, asText, readJson, writing } from '#requests'
import { kindOf, NO_SPECIES, type Trip } from './trip'

const LINES = {
  hege_no: '检疫证号：',
  huozhu: '货主：',
  anm: '动物种类：',
  deliver_num: '数量：',
  yongtu: '用途：',
  cert_type: '检疫证类型：',
  deliver_from: '启运地点：',
  deliver_to: '到达地点：',
}

type Certificate = Record<keyof typeof LINES, string>
const FIELDS = Object.keys(LINES) as (keyof Certificate)[]

const PIGS = { type_picker: '动物/猪/猪', anm_type_id: '15', anm_type_fullid: '//' }

/** What the code on a certificate says, once the carrier has read it and wants it in his trip. */
export async function readScanned(code: string, ask: Ask): Promise<Certificate | undefined> {
  let holder = readJson(code)
  if (code.startsWith('http')) {
    holder = await ask(app.GetWebRecognizeResult, [code], { ...writing, failed: alertFailed })
    if (!holder) return undefined
  }
  const certificate = certificateIn(holder)
  if (!certificate) return void (await alert('无法识别此检疫合格证！'))
  const lines = FIELDS.map(field => LINES[field] + (certificate[field] || '-'))
  const question = [...lines, '', '确认将此检疫证信息填入开始行程表单吗？'].join('\n')
  const isWanted = await confirm(question, { title: '检疫证信息', no: '取消', yes: '立即填入' })
  return isWanted ? { ...certificate, hege_no: asDigits(certificate.hege_no) } : undefined
}

/** Anybody can print a code, so it may hold anything. */
export function certificateIn(holder: unknown): Certificate | undefined {
  const said = (holder as { jianyi_info?: Record<string, unknown> } | undefined)?.jianyi_info
  const entries = FIELDS.map(field => [field, typeof said?.[field] === 'object' ? '' : asText(said?.[field])])
  return entries.some(([, text]) => text) ? Object.fromEntries(entries) : undefined
}

/** Takes over what it says. The place of arrival stays. */
export function fill(trip: Trip, certificate: Certificate): void {
  const { deliver_num, hege_no, deliver_from, yongtu } = certificate
  const told = { anm_num: deliver_num.split('（')[0], cdjy_no: hege_no, deliver_from, yongtu }
  Object.assign(trip, told, speciesIn(certificate, trip))
}

/**
 * Only the id of pigs is known beforehand. Other animals are chosen by hand, and no earlier choice may stand for them. Pork
 * is no pig, though a certificate for products names it with the same character.
 */
function speciesIn({ anm, cert_type }: Certificate, trip: Trip): Partial<typeof NO_SPECIES> {
  if (cert_type.startsWith('产品')) return NO_SPECIES
  if (anm.includes('猪')) return PIGS
  return anm && !anm.includes(kindOf(trip)) ? NO_SPECIES : {}
}

/** The query code of a certificate is a parameter of the address that its code holds. */
export function takeQueryCode(trip: Trip, code: string): void {
  if (code.startsWith('http')) trip.jycxm = new URLSearchParams(code.split('?')[1]).get('jyxxhm') ?? ''
  else toast('无法识别此检疫证查询码，请手动输入。')
}
