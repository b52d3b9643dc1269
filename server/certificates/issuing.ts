/*
 * Turns waiting declarations into one issued certificate or refusal, and takes an issued
 * certificate back. Deciding checks the whole request before it changes a declaration, then
 * settles the declarations one by one and puts the decision first in the shared list from
 * `decisions`. That entry holds settled copies with the share of this certificate, while the live
 * declarations carry running totals. Withdrawing relies on the shares in those copies to correct
 * the totals.
 */
import type { app, PickerEntry } from '#requests'
import { towns } from '../areas/county'
import { stopOf } from '../checkpoints/stops'
import type { Asked, User } from '../core'
import {
  answer,
  answeredSlots,
  enveloped,
  keepSignature,
  lookup,
  now,
  Refusal,
  sentInBlocks,
  textOf,
  withStatus,
} from '../core'
import { type Declaration, declarations, leftOf, moveTo } from '../declaration/declarations'
import { certificateOf, decisionOn, decisions, isNumber } from './certificates'
import { certificateLists } from './waiting'

type Chosen = NonNullable<app.IssuingRecord['shenbao_ids']>[number]

/**
 * The value comes from the place in `towns`, counted from 1, so another order of towns changes
 * which point an id means.
 */
const points: PickerEntry[] = towns.map(({ text }, place) => ({
  value: `point-${place + 1}`,
  text: `${text}检疫申报点`,
}))

const countOf = (chosen: Chosen): number => Number(chosen.cz_cnt_uinput)

/**
 * Gives the first problem as a message, or false when there is none. `chosen` and `covered` must
 * match place by place.
 */
function whyNotIssued(asked: Asked, chosen: Chosen[], covered: Declaration[]): string | false {
  const number = asked.value('cert_no')
  if (!isNumber(number)) return '出证编号不正确！'
  if (certificateOf(asked, number)) return '此出证编号已被使用！'
  if (!textOf(asked, 'hege_type')) return '合格证分类不允许为空！'
  // If `leftOf` gives 30, counts from 1 to 30 pass, while 0, 31 and text that is no number fail.
  const fits = (one: Chosen, place: number): boolean =>
    countOf(one) >= 1 && countOf(one) <= leftOf(covered[place] as Declaration)
  return asked.value('wait_cfm') !== '1' && !chosen.every(fits) && '出证数量不正确！'
}

/** What only a certificate brings. Listed poultry farms name owner, vehicle and destination not before it. */
function certified(asked: Asked): Partial<app.Declaration> {
  const text = (name: string): string => textOf(asked, name).trim()
  const late = [
    'huozhu',
    'hz_idcard',
    'hz_telno',
    'daoda',
    'daoda_areaid',
    'deliver_xiaodu',
    'deliver_type',
    'truck_guid',
  ]
  // A key for which `stopOf` finds nothing adds no entry, as `flatMap` flattens the empty array
  // away.
  const route = [...text('tjd').split(','), ...text('zdtd').split(',')].flatMap(key => stopOf(key) ?? [])
  return {
    ...Object.fromEntries(late.filter(text).map(name => [name, text(name)])),
    // The former destination may have been a slaughterhouse.
    ...(text('daoda') && { des_guid: text('des_guid') }),
    ...(text('truck_no') && { deliver_toolno: text('truck_no') }),
    hege_no: text('cert_no'),
    cert_type: text('hege_type').replace('类', ''),
    cz_point: points.find(({ value }) => value === text('cz_point'))?.text ?? '',
    cz_photos: sentInBlocks(asked),
    tjd_info: route.length ? route : null,
  }
}

function decide(asked: Asked, user: User) {
  // An empty field parses to the text '0', which is no array and so gets the refusal for an empty
  // list.
  const chosen: Chosen[] | '0' = JSON.parse(asked.value('shenbao_ids') || '"0"')
  if (!Array.isArray(chosen) || !chosen.length) return new Refusal('出证清单不能为空！')
  const waiting = declarations(asked).filter(({ audit_state }) => audit_state === 4)
  // A row whose declaration no longer waits adds nothing. Equal lengths therefore mean that all
  // rows were found and that both lists share their order, which `settle` needs to pair them by
  // place.
  const covered = chosen.flatMap(row => waiting.find(one => one.shenbao_guid === row.shenbao_guid) ?? [])
  if (covered.length < chosen.length) return { status: -5, msg: '申报单状态已改变，请刷新后重试！' }
  const issues = asked.value('cz_action') === '1'
  const cz_note = textOf(asked, 'reject_reason')
  const problem = issues ? whyNotIssued(asked, chosen, covered) : !cz_note && '不予出证请填写备注！'
  if (problem) return new Refusal(problem)

  const decided = {
    ...(issues && certified(asked)),
    cz_res: Number(issues),
    cz_note,
    czuser: user.username,
    cz_time: now(),
    cz_sign: keepSignature(asked, 'cz_sign'),
  }
  const slots = issues ? answeredSlots(asked, 'chuzheng') : []
  const isPending = asked.value('wait_cfm') === '1'

  /** The declaration as this decision has it. What is left of its animals goes on waiting. */
  function settle(one: Declaration, place: number): Declaration {
    const certified = issues ? countOf(chosen[place] as Chosen) : 0
    // The copy holds the share of this certificate, the live `one` the total. After an earlier 30,
    // a count of 40 leaves 40 in the copy and 70 in `one`.
    const settled = { ...one, ...decided, photo_config: [...(one.photo_config ?? []), ...slots], certified }
    moveTo(settled, issues ? 2 : -2)
    if (issues) one.certified = (one.certified ?? 0) + certified
    else one.refused = (one.refused ?? 0) + leftOf(one)
    const { certified: all, refused } = one
    // The live declaration takes over the decision when nothing is left of it or the request is
    // pending. The totals are put back last, or the 70 would become 40.
    if (isPending || !leftOf(one)) Object.assign(one, settled, { certified: all, refused })
    // Goes through the lists of all users, since several may have chosen the same declaration.
    for (const list of certificateLists(asked).values()) list.delete(one.shenbao_guid)
    return settled
  }

  // The entered counts replace the sum of `pass_num` that `decisionOn` works out.
  const cz_cnt = chosen.reduce((sum, one) => sum + countOf(one), 0)
  decisions(asked).unshift({ ...decisionOn(covered.map(settle)), cz_cnt })
  return {}
}

/** The declarations wait for a certificate again. */
function withdraw(asked: Asked): Refusal | undefined {
  const all = decisions(asked)
  const decision = all.find(({ chuzheng_guid, cz_res }) => chuzheng_guid === asked.value('cz_guid') && cz_res === 1)
  if (!decision) return new Refusal('此出证记录不存在！')
  for (const { shenbao_guid, certified = 0 } of decision.declarations) {
    const one = declarations(asked).find(other => other.shenbao_guid === shenbao_guid)
    if (!one) continue
    // Takes off only the share of this certificate: 70 falls to 30, and what other certificates
    // cover stays counted.
    one.certified = (one.certified ?? 0) - certified
    const photo_config = one.photo_config?.filter(({ photo_type }) => photo_type !== 'chuzheng')
    Object.assign(one, { photo_config, cz_res: 0, hege_no: '', czuser: '', cz_time: '', cz_sign: '', cz_photos: [] })
    moveTo(one, 4)
  }
  all.splice(all.indexOf(decision), 1)
}

answer({
  'GET /api/Base/GetCzPointList': lookup<typeof app.GetCzPointList>(() => points),
  'POST /api/Shenbao/PostAddChuzheng_v169': withStatus<typeof app.PostAddChuzheng>(decide),
  'GET /api/Shenbao/GetWithdrawCz': enveloped<typeof app.GetWithdrawCz>(withdraw),
})
