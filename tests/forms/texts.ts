/** What people write into fields with these names; the first one that fits. */
const TEXTS: [name: RegExp, text: string][] = [
  [/身份证|证件号/, '510100198001011234'],
  [/手机|电话|联系方式/, '13811112222'],
  [/信用代码/, '91510100MA61AAAA11'],
  [/验证码/, '1234'],
  [/密码/, 'lorry-77'],
  [/车牌|牌照|牌号|运载工具/, '青A12345'],
  [/检疫证编?号|出证编号|合格证/, '5101007788'],
  [/定位器/, '868120100000020'],
  [/耳标/, '151010000001001'],
]

/** What is written for the `first` of two things differs from all else. */
export function textFor(name: string, { inputMode, type, maxLength }: HTMLInputElement, of?: 'first' | 'next'): string {
  const [, known] = TEXTS.find(([names]) => names.test(name)) ?? []
  const isNumber = /numeric|decimal/.test(inputMode) || type === 'tel'
  const usual = known ?? (isNumber ? '5' : `某${name.replace(/^请(填写|输入)/, '')}`)
  const text = of === 'first' ? usual.replace(/^某/, '甲').replace(/\d$/, '3') : usual
  return maxLength > 0 ? text.slice(0, maxLength) : text
}
