import { type Check, hasPlate, isCertificateNumber, NO_CERTIFICATE_NUMBER, required } from '#blocks/form'
import { areTaken } from '#blocks/photos'
import { alert } from '#platform'
import { switchOf } from '#requests'
import { BY_ROAD, CLASS_A, countOf, hasRoute, type Issuing, isListedPoultry, needsPassage, type Rows } from './issuing'

/** What is wrong with the numbers of animals, a text for each declaration. */
export const countProblems = (record: Issuing, rows: Rows): string[] =>
  rows.flatMap((row, place) => {
    const problem = !record.pending && countProblem(String(countOf(record, row)), Number(row.cz_left))
    return problem ? `第${place + 1}单${problem}！` : []
  })

function countProblem(text: string, left: number): string | false {
  const count = Number(text)
  if (!text) return '的出证数量未填写'
  if (count === 0) return '的出证数量不能为0'
  if (!Number.isInteger(count) || count < 1) return '填写的数量不符合规范'
  return count > left && '填写的数量超出可出证数量'
}

/** A refusal needs only its reason. */
export function checksOf(record: Issuing, rows: Rows): Check[] {
  const signed: Check = [() => switchOf('CZ_SIGN') === 1 && !record.signature.image, '请出证员签字！']
  if (record.refuses) return [[() => !record.reject_reason.trim(), '不予出证请填写备注！'], signed]
  const counts = countProblems(record, rows)
  const fewest = switchOf('TJD_MINLMT') ?? 0
  return [
    [() => counts.length, counts.join('\n'), () => Promise.all(counts.map(problem => alert(problem)))],
    required,
    [
      () => isListedPoultry(rows[0]) && record.deliver_type === BY_ROAD && !hasPlate(record.truck_no),
      '请输入正确的运载工具牌号',
    ],
    [() => !record.cert_no, '出证编号不允许为空'],
    [() => record.cert_no.includes('.'), '出证编号必须为数字'],
    [() => !isCertificateNumber(record.cert_no), NO_CERTIFICATE_NUMBER],
    [() => !record.hege_type, '合格证分类不允许为空'],
    [() => switchOf('SbMode') === 1 && ['', '0'].includes(record.cz_point), '出证点不允许为空'],
    [
      () => hasRoute(rows) && record.hege_type === CLASS_A && record.tjdList.length < fewest,
      `途径公路检查站最少必须选择${fewest}个`,
    ],
    [() => needsPassage(record, rows) && !record.zdtdList.length, '途径指定通道必须选择一个'],
    signed,
    areTaken(
      () => record.photos,
      name => `${name}不允许为空`,
    ),
  ]
}
