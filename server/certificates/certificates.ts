import type { app } from '#requests'
import { type Asked, stateOf } from '../core'
import { here } from '../counterparts/here'
import { declarations, firstDeclarations, rowOf } from '../declaration/declarations'

/** A certificate or a refusal, with what was entered at issuing. */
type Decision = Omit<app.IssuingDetail, 'shenbao_list'>

/** All certificates and refusals of a world. Whoever issues or withdraws one changes this list. */
export const decisions = stateOf((asked): Decision[] =>
  firstDeclarations(asked)
    .filter(({ audit_state }) => [2, -2].includes(audit_state))
    .map(one => decisionOn([one])),
)

/** The decision that stands in these declarations, which were certified together. */
export function decisionOn(covered: app.Declaration[]): Decision {
  const [one] = covered as [app.Declaration]
  return {
    chuzheng_guid: `chuzheng-${one.shenbao_guid}`,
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

export const coveredBy = (asked: Asked, { shenbao_guids }: app.Issuing): app.Declaration[] =>
  declarations(asked).filter(({ shenbao_guid }) => shenbao_guids?.split(',').includes(shenbao_guid))

/** The decisions on declarations of the chosen area. */
export const decisionsHere = (asked: Asked): Decision[] =>
  decisions(asked).filter(one => here(asked, coveredBy(asked, one)).length)

/** The number on the paper, old or new. */
export const isNumber = (text: string): boolean => /^(\d{10,11}|\d{18})$/.test(text)

export interface Certificate extends Decision {
  /** Owner, animals, ear tags, places and vehicle stand in these; there is at least one. */
  declarations: [app.Declaration, ...app.Declaration[]]
}

/** The issued certificate of this number, for carriers, checkpoints, slaughterhouses and the trace. */
export function certificateOf(asked: Asked, number: string): Certificate | undefined {
  const issued = decisions(asked).find(({ cz_res, hege_no }) => cz_res === 1 && hege_no === number)
  const [first, ...more] = issued ? coveredBy(asked, issued) : []
  return issued && first && { ...issued, declarations: [first, ...more] }
}
