import type { app } from '#requests'
import { certificateOf } from '../certificates/certificates'
import { certificateLists } from '../certificates/waiting'
import { answer, day, groupOf, lookup, pageOf, type User } from '../core'
import { here } from '../counterparts/here'
import { declarationOf, declarations, mayChange, rowOf } from './declarations'

/** Which states a work list shows. */
const FILTERS: Record<string, number[]> = {
  5: [5],
  0: [0],
  1: [4],
  4: [14],
  44: [44],
  // Farmers; officials also correct what was not accepted.
  to_update: [5, 0],
  [-1]: [-4],
  [-3]: [-1],
  2: [2],
  [-2]: [-2],
  today_jianyi: [5, 0],
  today_chuzheng: [2],
  history_jianyi: [4, 14, 44, 2, -2, -4],
}

const has = (one: app.Declaration, words: string): boolean =>
  [one.cp_town, one.cp_name, one.huozhu, one.hz_telno].some(text => text?.includes(words))

/** Brokers see what they have declared. */
const seenBy = ({ userType, username }: User, { create_user }: app.Declaration): boolean =>
  groupOf(userType) !== 'brokers' || create_user === username

/** Declarations from the farm's side and from the officials'. */
answer({
  'GET /api/Kestrav/GetShenbaoInfoList_1_2_4': lookup<typeof app.GetShenbaoInfoList>(asked => {
    const { value } = asked
    const states = FILTERS[value('audit_state')]
    const own = declarations(asked).filter(
      one => one.cp_guid === value('farmid') && (!states || states.includes(one.audit_state)),
    )
    return pageOf(own, value('pageindex'), value('pagesize')).map(rowOf)
  }),
  'GET /api/Shenbao/GetShenbaoInfoList': lookup<typeof app.GetShenbaoInfoList2>((asked, user) => {
    const { value } = asked
    const filter = value('audit_state')
    const states = FILTERS[filter]
    const date = filter.startsWith('today') ? day(0, '') : value('search_date')
    const found = here(asked, declarations(asked)).filter(
      one =>
        (filter === 'to_update' ? mayChange(one) : !states || states.includes(one.audit_state)) &&
        seenBy(user, one) &&
        has(one, value('searchtext')) &&
        (one.create_time ?? '').startsWith(date),
    )
    return {
      list: pageOf(found, value('PageIndex'), value('PageSize')).map(rowOf),
      wait_cz_cnt: certificateLists(asked).get(user.userid)?.size ?? 0,
    }
  }),
  'GET /api/Kestrav/GetShenbaoInfoDetail': lookup<typeof app.GetShenbaoInfoDetail>(asked => declarationOf(asked) ?? {}),
  // With the number of a certificate, as that one has it.
  'GET /api/Shenbao/GetShenbaoInfoDetail': lookup<typeof app.GetShenbaoInfoDetail2>(asked => {
    const certified = certificateOf(asked, asked.value('cert_no'))?.declarations
    return certified?.find(one => one.shenbao_guid === asked.value('shenbao_guid')) ?? declarationOf(asked) ?? {}
  }),
})
