import type { app } from '#requests'
import { type Asked, stateOf } from '../core'
import { here } from '../counterparts/here'
import { type Declaration, firstDeclarations, rowOf } from '../declaration/declarations'

/** A certificate or a refusal, with what was entered at issuing. */
export interface Certificate extends Omit<app.IssuingDetail, 'shenbao_list'> {
  /** As this certificate has them, for the rest of the animals may get another one. There is at least one. */
  declarations: [Declaration, ...Declaration[]]
}

/** All certificates and refusals of a world. Whoever issues or withdraws one changes this list. */
export const decisions = stateOf((asked): Certificate[] =>
  firstDeclarations(asked)
    .filter(({ audit_state }) => [2, -2].includes(audit_state))
    .map(one => decisionOn([one])),
)

/** The decision that stands in these declarations, which were certified together. */
export function decisionOn(covered: Declaration[]): Certificate {
  const declarations = covered as Certificate['declarations']
  const [one] = declarations
  return {
    chuzheng_guid: crypto.randomUUID(),
    declarations,
    cz_res: one.audit_state === 2 ? 1 : 0,
    hege_no: one.hege_no,
    cz_note: one.cz_note,
    czuser: one.czuser,
    cz_time: one.cz_time,
    cz_point: one.cz_point,
    cdjy_cnt: sum(covered.map(({ shenqing_cnt }) => shenqing_cnt)),
    cz_cnt: sum(covered.map(({ pass_num }) => pass_num)),
    shenbao_guids: covered.map(({ shenbao_guid }) => shenbao_guid).join(','),
    anm_name: one.cp_type_name_abb,
    anm_unit: one.shenbao_unit,
    photo_config: one.photo_config,
    cz_photos: one.cz_photos,
    cz_sign: one.cz_sign,
    vuk_relate: rowOf(one).vuk_relate,
  }
}

const sum = (figures: (number | null | undefined)[]): number =>
  figures.reduce<number>((total, figure) => total + Number(figure ?? 0), 0)

/** The decisions on declarations of the chosen area. */
export const decisionsHere = (asked: Asked): Certificate[] =>
  decisions(asked).filter(one => here(asked, one.declarations).length)

/** The number on the paper, old or new. */
export const isNumber = (text: string): boolean => /^(\d{10,11}|\d{18})$/.test(text)

/** The issued certificate of this number, for carriers, checkpoints, slaughterhouses and the trace. */
export const certificateOf = (asked: Asked, number: string): Certificate | undefined =>
  decisions(asked).find(({ cz_res, hege_no }) => cz_res === 1 && hege_no === number)
