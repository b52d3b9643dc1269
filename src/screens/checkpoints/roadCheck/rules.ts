import { hasPlate, isCertificateLength, type OwnCheck } from '#blocks/form'
import { withoutPhoto } from '#blocks/photos'
import { LINES, LOAD, REST, SIGNER } from './fields'
import type { RoadCheck, Texts, Wanted } from './record'

export const isWholeNumber = ({ quarantine_no }: Pick<Texts, 'quarantine_no'>): boolean =>
  isCertificateLength(quarantine_no)

export const isWholePlate = ({ truck_no }: Texts): boolean => truck_no.length === 7 && hasPlate(truck_no.toUpperCase())

/** Pigs and pork that leave their province go under a filing, and pigs for slaughter to a known slaughterhouse. */
export function is_beian(check: Texts, { extended }: Wanted): { filing: boolean; slaughterhouse: boolean } {
  const filing = !extended && check.anm_type_name.includes('猪') && ['DA', 'CA'].includes(check.quarantine_type)
  return { filing, slaughterhouse: filing && check.quarantine_type === 'DA' && check.yongtu.includes('屠宰') }
}

/**
 * What isn't shown goes out only under the certificate or the plate with which it came. Where nobody counts the animals that a
 * certificate has told, all were checked that came, and went on if they passed.
 */
export function withoutForeign(check: RoadCheck, wanted: Wanted, before?: Texts): RoadCheck {
  const shown = is_beian(check, wanted)
  const hidden: (keyof Texts)[] = [
    'from_id',
    ...(wanted.extended ? [] : REST.map(({ name }) => name)),
    ...(shown.filing ? [] : (['ddd_name', 'ddd_guid'] as const)),
    ...(shown.slaughterhouse ? [] : (['daoda_cpguid'] as const)),
  ]
  const sent = { ...check }
  for (const name of hidden) {
    const came = check.came[name]
    if (came && ![check.quarantine_no, check.truck_no].includes(came.number)) sent[name] = came.own
  }

  const { diaoyun_num, result_fangxing, jiance_num } = sent
  const counted = ['diaoyun_num', 'result_fangxing', 'fangxing_num'] as const
  if (wanted.extended || !Number(jiance_num) || counted.every(name => sent[name] === before?.[name])) return sent
  return {
    ...sent,
    jiance_num: diaoyun_num === before?.diaoyun_num ? jiance_num : diaoyun_num,
    fangxing_num: result_fangxing === '1' ? diaoyun_num : '',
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
