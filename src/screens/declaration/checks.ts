import { type Check, isIdentityCard, isPhone, required } from '#blocks/form'
import type { LoadedRecord } from '#blocks/record'
import { alert } from '#platform'
import { type app, type Envelope, isAmong, type Policy, withoutZero } from '#requests'
import type { Declaring } from './declaring'

/**
 * What every declaration must hold; listed poultry has neither owner nor destination. Of the owner, what is `stored` is right
 * as it is. Nobody can change a stored plate here.
 */
export function fieldChecks(
  record: Declaring,
  isPoultry: () => boolean,
  stored?: LoadedRecord<app.Declaration>,
): Check[] {
  const isTyped = (name: 'hz_idcard' | 'hz_telno'): boolean =>
    !isPoultry() && record[name] !== withoutZero(stored?.record?.[name])
  return [
    required,
    [() => isTyped('hz_idcard') && record.hz_idcard && !isIdentityCard(record.hz_idcard), '请输入正确的身份证号'],
    [() => isTyped('hz_telno') && !isPhone(record.hz_telno), '请输入正确的联系方式'],
  ]
}

/** What the user reads while a declaration goes out. */
export const sending: Policy<Envelope> = {
  wait: '正在提交表单…',
  lost: reply => !isAmong(reply?.status, [1, -1]),
  failed: (reason, status) => alert(`错误代码:${status},${reason || '表单上传失败'}`),
}
