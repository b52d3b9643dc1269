/*
 * Lists the decisions of the chosen area page by page and gives a single one in full by its guid,
 * with its declarations turned into rows.
 */
import type { app } from '#requests'
import { answer, lookup, pageOf } from '../core'
import { rowOf } from '../declaration/declarations'
import { decisions, decisionsHere } from './certificates'

/** Certificates that were issued or refused. */
answer({
  'GET /api/Shenbao/GetCzList_0507': lookup<typeof app.GetCzList>(asked => {
    const { value } = asked
    // One field that contains the search text is enough. An empty search text fits all decisions,
    // since each string includes ''.
    const found = decisionsHere(asked).filter(
      one =>
        String(one.cz_res) === value('cz_res') &&
        [one.hege_no, one.cz_note, one.czuser, one.anm_name].some(text => (text ?? '').includes(value('searchtxt'))),
    )
    // Paging comes last, so `total` still counts the matches on the other pages.
    const page = pageOf(found, value('PageIndex'), value('PageSize'))
    return { cz_list_detail: page.map(({ declarations, ...row }) => row), total: found.length }
  }),
  'GET /api/Shenbao/GetCzDetail': lookup<typeof app.GetCzDetail>(asked => {
    const decision = decisions(asked).find(({ chuzheng_guid }) => chuzheng_guid === asked.value('chuzheng_guid'))
    if (!decision) return {}
    const { declarations, ...detail } = decision
    return { ...detail, shenbao_list: declarations.map(rowOf) }
  }),
})
