/*
 * Lets each user gather declarations in a set of guids and gives the chosen ones back as rows; the
 * sets are shared state, from which issuing deletes what has been decided.
 */
import type { app } from '#requests'
import { answer, enveloped, lookup, stateOf } from '../core'
import { declarations, rowOf } from '../declaration/declarations'

/** Whose declarations wait for a certificate, by user. */
export const certificateLists = stateOf(() => new Map<string, Set<string>>())

answer({
  'POST /api/Shenbao/PostAddToShenbaoList': enveloped<typeof app.PostAddToShenbaoList>((asked, { userid }) => {
    const chosen = asked.value('shenbao_guid').split(',')
    const list = certificateLists(asked).get(userid) ?? new Set()
    // The union keeps earlier choices, and a guid that is chosen twice stays a single entry.
    certificateLists(asked).set(userid, new Set([...list, ...chosen]))
  }),
  'GET /api/Shenbao/GetWaitCzList': lookup<typeof app.GetWaitCzList>((asked, { userid }) => {
    const chosen = certificateLists(asked).get(userid)
    return declarations(asked)
      .filter(({ shenbao_guid }) => chosen?.has(shenbao_guid))
      .map(rowOf)
  }),
})
