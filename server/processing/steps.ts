/*
 * Moves declarations through the steps around an inspection: acceptance, audit, withdrawal and
 * invalidation. Acceptance leads to state 0 and rejection to -1. After a passed inspection
 * stateAfterPassing chooses 4, from which a declaration can be withdrawn, or the audit at 14,
 * which may lead on to 44. A failed audit and a withdrawal share sendBack, which returns the
 * declaration to 0.
 */
import type { app } from '#requests'
import { addAccount } from '../account/accounts'
import { certificateLists } from '../certificates/waiting'
import { type Asked, answer, drawn, keepSignature, now, Refusal } from '../core'
import { changeOfDeclaration, type Declaration, goesTo, moveTo } from '../declaration/declarations'

addAccount('xzzr', 'MNT', '钱站长', '乡镇主任', { rolecode: 'XZZR' })

/** Animals that leave the city are audited, and those that leave the province once more. */
export const stateAfterPassing = (one: app.Declaration): number => (goesTo(one, '青林省,安宁市') ? 4 : 14)

/** The animals have to be inspected anew, and can't get a certificate until then. */
function sendBack(one: Declaration, asked: Asked): Refusal | undefined {
  // Has to come first: once the declaration is marked as certified, nothing may be reset.
  if (one.certified) return new Refusal('部分动物已出证，不能撤回！')
  moveTo(one, 0)
  Object.assign(one, { pass_num: 0, refused: 0 })
  // Without this the declaration would remain in the certificate lists although it is to be
  // inspected again.
  for (const list of certificateLists(asked).values()) list.delete(one.shenbao_guid)
  return undefined
}

/**
 * The role is checked before the reason, so others learn only that they lack the right. The
 * account added above has this role.
 */
const invalidate = changeOfDeclaration([0], (one, { value }, { rolecode }) => {
  if (rolecode !== 'XZZR') return new Refusal('没有权限！')
  if (!value('remark')) return new Refusal('无效的理由不允许为空！')
  Object.assign(one, { shouli_statename: '无效', shouli_remark: value('remark') })
  return moveTo(one, -1)
})

answer({
  'POST /api/Shenbao/PostShouliShenbaoInfo': changeOfDeclaration([5], (one, { value }, { username }) => {
    const accepted = value('res') === '1'
    // Acceptance needs a planned date and rejection a reason, and both are checked before anything
    // is written.
    if (accepted && !value('check_date')) return new Refusal('计划检疫时间不允许为空！')
    if (!accepted && !value('remark')) return new Refusal('不受理理由不允许为空！')
    Object.assign(one, {
      shouli_username: username,
      shouli_time: now(),
      shouli_statename: accepted ? '已受理' : '不受理',
      shouli_remark: value('remark'),
      shouli_check_date: value('check_date'),
      expect_check_area: value('expect_check_area'),
      with_files: value('with_files'),
      jdysign: drawn(username),
    })
    return moveTo(one, accepted ? 0 : -1)
  }),
  'POST /api/Shenbao/PostAuditShenbaoInfo': changeOfDeclaration([14, 44], (one, asked, { username }) => {
    const passed = asked.value('audit_res') === '1'
    if (!passed && !asked.value('audit_reason')) return new Refusal('原因不允许为空！')
    const sign = keepSignature(asked)
    if (!sign) return new Refusal('签字不允许为空！')
    // The first audit, at 14, fills the fields that begin with ad_, the second, at 44, those with
    // ada_. This must be read before the state changes below.
    const audit = one.audit_state === 14 ? 'ad' : 'ada'
    one[`${audit}_sign`] = sign
    one[`${audit}_result`] = passed ? '审核通过' : '审核不通过'
    one[`${audit}_remark`] = asked.value('audit_reason')
    one[`${audit}_user`] = username
    one[`${audit}_time`] = now()
    if (!passed) return sendBack(one, asked)
    // A declaration that leaves the province goes from 14 to 44 and then to 4. One that stays
    // inside it goes from 14 straight to 4.
    return moveTo(one, audit === 'ad' && !goesTo(one, '青林省') ? 44 : 4)
  }),
  'GET /api/Shenbao/GetWithdrawJy': changeOfDeclaration([4], sendBack),
  'POST /api/Shenbao/PostInvalidateShenbaoInfo': asked => {
    // Wraps the change to give success a message of its own; a refusal is passed on untouched.
    const reply = invalidate(asked) as { status: number }
    return reply.status === 1 ? { ...reply, msg: '申报已无效！' } : reply
  },
})
