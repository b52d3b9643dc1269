/*
 * Puts the county's view of a party together at the moment of asking and stores none of it.
 * Defaults stand before the party's own fields and give way to them, while what is worked out from
 * pens, officials, licences, inspections and declarations comes after and wins. Two requests
 * answer with it, one finding the party by cp_guid, the other by doc_sn.
 */
import type { app } from '#requests'
import { type Asked, answer, drawn, lookup, Refusal, withStatus } from '../core'
import { declarations } from '../declaration/declarations'
import { stockOf } from '../farm/pens'
import { inspections } from '../supervision/inspections'
import { counterparts, farms, type Party, typeName } from './counterparts'
import { officialsOf } from './filing'
import { licencesOf } from './licences'

const CERTIFIED = 2

/** Pigs are told apart; other herds have one figure. */
function herdOf(asked: Asked, party: Party): Partial<Party> {
  // Compares by identity, so the party has to be the very object kept in counterparts; a copy
  // would match no farm and lose its pig figures.
  const farm = farms(asked).find(one => one === party)
  if (farm?.anm_name !== '猪') return {}
  const { mz_cnt, yfz_cnt } = stockOf(asked, farm)
  return { mz_cl: mz_cnt, yfz_cl: yfz_cnt }
}

/** A party with all that the county knows of it. */
export const detailOf = (asked: Asked, party: Party): app.Counterpart => ({
  cp_full_name: party.cp_name,
  contactor: party.responsor,
  cp_statename: '正常',
  risk_name: 'B',
  qrcode_url: drawn(party.doc_sn),
  ...party,
  ...herdOf(asked, party),
  cp_type_name: typeName(party),
  ...officialsOf(asked, party),
  ...licencesOf(asked, party),
  tznum: inspections(asked).filter(one => one.cp_guid === party.cp_guid).length,
  shenbao_cz_cnt: declarations(asked).filter(one => one.cp_guid === party.cp_guid && one.audit_state === CERTIFIED)
    .length,
})

/**
 * The key names both the party's field and the request's parameter.
 */
export const partyOf = (asked: Asked, key: 'cp_guid' | 'doc_sn' = 'cp_guid'): Party | undefined =>
  counterparts(asked).find(party => party[key] === asked.value(key))

answer({
  'GET /api/Counterpart/GetCpInfo': lookup<typeof app.GetCpInfo>(asked => {
    const party = partyOf(asked)
    return party && detailOf(asked, party)
  }),
  'GET /api/Counterpart/GetCpInfoByQR': withStatus<typeof app.GetCpInfoByQR>(asked => {
    const party = partyOf(asked, 'doc_sn')
    return party ? { cpinfo: detailOf(asked, party) } : new Refusal('')
  }),
})
