import { LAST_LINES, printable, printedPicture } from '#blocks/phone'
import { type app, getSettings } from '#requests'
import { storedFindings } from '../checkTable/checkTable'
import { pairOf } from '../workItems/signers'

const RULE = '-'.repeat(48)

/** What the counterpart keeps of an inspection, line by line. */
export function receiptOf(one: app.StoredInspection): string[] {
  const [inspector, coInspector] = pairOf(printable(one.check_usernames))
  const [firstNo, secondNo] = pairOf(printable(one.check_usernos))
  const [name, responsor] = [one.cp_name, one.responsor].map(printable)
  const findings = storedFindings(one).map(printable)
  return [
    `<title>${printable(getSettings().sysInfo?.tongzhi_title || '动物卫生监督检查通知书')}</title>`,
    RULE,
    '',
    '<line-height>40</line-height>',
    `被检查人：${name}`,
    `责任人：${responsor}    联系电话：${printable(one.telno)}`,
    RULE,
    `监督员：${inspector}  执法证号：${firstNo}`,
    ...(coInspector ? [`同行人：${coInspector}  执法证号：${secondNo}`] : []),
    `检查时间：${printable(one.check_date)}`,
    `检查地点：${printable(one.address)}`,
    '',
    `    检查人员示证对${name}进行了检查，经检查发现：`,
    ...(findings.length ? [...findings, '', `整改日期：${printable(one.fix_date)}`] : ['未发现不合格现象']),
    `业主签字：${responsor}`,
    ...printedPicture(one.cp_sign),
    `监督员签字：${inspector}`,
    ...printedPicture(one.check_sign1),
    ...(coInspector ? [`同行人签字：${coInspector}`, ...printedPicture(one.check_sign2)] : []),
    ...LAST_LINES,
  ]
}
