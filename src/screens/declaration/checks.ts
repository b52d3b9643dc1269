import { type Check, isIdentityCard, isPhone, required } from '#blocks/form'
import { alert } from '#platform'
import { type Envelope, isAmong, type Policy } from '#requests'
import type { Declaring } from './declaring'

/** What every declaration must hold; listed poultry has neither owner nor destination. Nobody can change a stored plate here. */
export const fieldChecks = (record: Declaring, isPoultry: () => boolean): Check[] => [
  required,
  [() => !isPoultry() && record.hz_idcard && !isIdentityCard(record.hz_idcard), '请输入正确的身份证号'],
  [() => !isPoultry() && !isPhone(record.hz_telno), '请输入正确的联系方式'],
]

/** What the user reads while a declaration goes out. */
export const sending: Policy<Envelope> = {
  wait: '正在提交表单…',
  lost: reply => !isAmong(reply?.status, [1, -1]),
  failed: (reason, status) => alert(`错误代码:${status},${reason || '表单上传失败'}`),
}
