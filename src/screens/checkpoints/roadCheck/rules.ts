import { hasPlate, isCertificateLength, type Kept, type OwnCheck, turnTo } from '#blocks/form'
import { withoutPhoto } from '#blocks/photos'
import { COUNTS, LINES, LOAD, PASSED, SIGNER } from './fields'
import type { RoadCheck, Texts, Wanted } from './record'

export const isWholeNumber = ({ quarantine_no }: Pick<Texts, 'quarantine_no'>): boolean =>
  isCertificateLength(quarantine_no)

export const isWholePlate = ({ truck_no }: Texts): boolean => truck_no.length === 7 && hasPlate(truck_no.toUpperCase())

/** Pigs and pork that leave their province go under a filing, and pigs for slaughter to a known slaughterhouse. */
export function is_beian(check: Texts, { extended }: Wanted): { filing: boolean; slaughterhouse: boolean } {
  const filing = !extended && check.anm_type_name.includes('猪') && ['DA', 'CA'].includes(check.quarantine_type)
  return { filing, slaughterhouse: filing && check.quarantine_type === 'DA' && check.yongtu.includes('屠宰') }
}

type Counts = Pick<Texts, (typeof COUNTS)[number]>

/** How many animals were checked and went on, until somebody has counted them. */
const supposedCounts = ({ result_fangxing, diaoyun_num }: Texts): Counts => ({
  jiance_num: diaoyun_num,
  fangxing_num: result_fangxing === PASSED ? diaoyun_num : '0',
})

/** What the certificate has supposed follows the number and the passage. What was counted stays. */
export function followNumber(check: RoadCheck): void {
  const { told } = check
  const supposed = supposedCounts(check)
  for (const name of COUNTS) {
    if (told[name] !== undefined && told[name] === check[name]) check[name] = told[name] = supposed[name]
  }
}

/**
 * With another passage none have gone on, until somebody says so, and what he had counted comes back with the first one. `kept`
 * is for all checks that are made in a form.
 */
export function changePassage(check: RoadCheck, kept: Kept, result_fangxing: string): void {
  const { quarantine_no, truck_no, fangxing_num, told } = check
  const at = (passage: string): string => [quarantine_no, truck_no, passage === PASSED].join()
  const ways = { from: at(check.result_fangxing), to: at(result_fangxing) }
  const isCounted = fangxing_num && fangxing_num !== told.fangxing_num
  if (isCounted) turnTo(check, kept, ways, { fangxing_num: result_fangxing === PASSED ? '' : '0' })
  check.result_fangxing = result_fangxing
}

/**
 * The short record doesn't show them: it has what the certificate has told, or none, and in a stored one only those change
 * that hang on what was changed.
 */
function hiddenCounts(check: RoadCheck, before?: Texts): Counts {
  const { jiance_num = '', fangxing_num = '' } = before ?? check.told
  if (!Number(jiance_num)) return { jiance_num, fangxing_num }
  const supposed = supposedCounts(check)
  if (!before || check.diaoyun_num !== before.diaoyun_num) return supposed
  const isPassage = check.result_fangxing !== before.result_fangxing
  return { jiance_num: before.jiance_num, fangxing_num: (isPassage ? supposed : before).fangxing_num }
}

/**
 * The filing, the slaughterhouse and the disinfection are no part of a check that doesn't show them, unless it was stored
 * so. They are left out only now: while the kind or the use is typed, it is many others.
 */
export function withoutHidden(check: RoadCheck, wanted: Wanted, before?: Texts): RoadCheck {
  function left(row: 'filing' | 'slaughterhouse', ...names: (keyof Texts)[]): Partial<Texts> {
    if (is_beian(check, wanted)[row]) return {}
    const stored = before && !is_beian(before, wanted)[row] ? before : undefined
    return Object.fromEntries(names.map(name => [name, stored?.[name] ?? '']))
  }
  return {
    ...check,
    ...(!wanted.extended && hiddenCounts(check, before)),
    result_xianchang: wanted.disinfection || before ? check.result_xianchang : '',
    ...left('filing', 'ddd_guid', 'ddd_name'),
    ...left('slaughterhouse', 'daoda_cpguid', 'daoda_name'),
  }
}

type Problem = string | false

const filled = (name: string, text: string): Problem => !text.trim() && `* ${name} 不能为空！`
const answered = (name: string, answer: string): Problem => !Number(answer) && `* 请选择 ${name}！`

/** In the order of the page. The number that was stored `before` is right as it is. */
function problemsOf(check: RoadCheck, wanted: Wanted, before?: Texts): string[] {
  const asked = is_beian(check, wanted)
  const lines = wanted.extended ? LINES : LOAD
  return [
    !check.gljcz_name.trim() && '* 请选择 检查站！',
    filled('检疫证号类型', check.quarantine_type),
    filled('检疫证号', check.quarantine_no),
    wanted.filing && asked.filing && filled('运输备案', check.ddd_name),
    wanted.filing && asked.slaughterhouse && filled('到达屠宰场', check.daoda_name),
    !isWholeNumber(check) && check.quarantine_no !== before?.quarantine_no && '* 请正确填写检疫证号！',
    !check.truck_no && '* 请输入车牌号！',
    ...lines.map(({ name, label, required }) => !!required && filled(label, check[name])),
    wanted.extended && !Number(check.is_biaoshi) && '* 请选择畜禽标识 ！',
    !wanted.extended && answered('证物是否相符', check.result_zhengwu),
    wanted.disinfection && answered('现场是否消毒', check.result_xianchang),
    answered('通行情况', check.result_fangxing),
    ...withoutPhoto(check.photos).map(({ photo_name }) => `* ${photo_name} 不能为空！`),
    filled(SIGNER, check.first_sign.image),
  ].filter(problem => problem !== false)
}

/** Everything that keeps a check from being sent, told at once. */
export function validate_from(check: RoadCheck, wanted: Wanted, before?: Texts): OwnCheck {
  const problems = (): string[] => problemsOf(check, wanted, before)
  return [() => problems().length, () => problems().join('\n')]
}
