import type { Declaration, Issuing, IssuingDetail } from '../../src/requests/app'
import { type Asked, answer, lookup, pageOf } from '../core'
import { declarations, rowOf } from '../declaration/declarations'
import { certificateLists } from '../declaration/lists'

/** Declarations that were certified together carry the same number. */
function decided(asked: Asked): Declaration[][] {
  const together = new Map<string, Declaration[]>()
  for (const one of declarations(asked)) {
    if (![2, -2].includes(one.audit_state)) continue
    const key = one.hege_no || one.shenbao_guid
    together.set(key, [...(together.get(key) ?? []), one])
  }
  return [...together.values()]
}

function issuingOf(covered: Declaration[]): Issuing {
  const [one] = covered as [Declaration]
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
    vuk_relate: rowOf(one).vuk_relate,
  }
}

const sum = (figures: (number | null | undefined)[]): number =>
  figures.reduce<number>((total, figure) => total + (figure ?? 0), 0)

/** Certificates that were issued or refused, and the declarations that wait for theirs. */
answer({
  'GET /api/Shenbao/GetCzList_0507': lookup(asked => {
    const { value } = asked
    const found = decided(asked)
      .map(issuingOf)
      .filter(
        one =>
          String(one.cz_res) === value('cz_res') &&
          [one.hege_no, one.cz_note, one.czuser, one.anm_name].some(text => (text ?? '').includes(value('searchtxt'))),
      )
    return { cz_list_detail: pageOf(found, value('PageIndex'), value('PageSize')), total: found.length }
  }),
  'GET /api/Shenbao/GetCzDetail': lookup((asked): IssuingDetail | object => {
    const covered = decided(asked).find(group => issuingOf(group).chuzheng_guid === asked.value('chuzheng_guid'))
    if (!covered) return {}
    const [{ photo_config, cz_photos, cz_sign }] = covered as [Declaration]
    return { ...issuingOf(covered), photo_config, cz_photos, cz_sign, shenbao_list: covered.map(rowOf) }
  }),
  'GET /api/Shenbao/GetWaitCzList': lookup((asked, { userid }) => {
    const chosen = certificateLists(asked).get(userid)
    return declarations(asked)
      .filter(({ shenbao_guid }) => chosen?.has(shenbao_guid))
      .map(rowOf)
  }),
})
