/*
 * Rates a party by base points, licences with pictures and violations, and keeps each world's
 * ratings by cp_guid with the newest in front. Asking for the current rank also writes: the
 * figures are taken fresh from the party's details, put before the older ratings and returned. The
 * list request pages through what has gathered there and adds nothing.
 */
import type { app } from '#requests'
import { answer, day, lookup, now, pageOf, stateOf } from '../core'
import { firstFarms } from './counterparts'
import { detailOf, partyOf } from './detail'

/** The county's rule: everybody begins with 60, and earns the rest with licences and a clean record. */
function rated(rank_time: string, licences: number, violations: number): app.CreditRating {
  // One licence and two violations give 60 + 10 + 10 = 80. From four violations on the last item
  // stays at 0 instead of going negative.
  const crank_detail = [
    { item_name: '基础分', item_score: 60 },
    { item_name: '证照情况', item_score: licences * 10, remark: `已上传${licences}项` },
    { item_name: '守法情况', item_score: Math.max(0, 20 - violations * 5), remark: `违规${violations}次` },
  ]
  return { rank_time, crank_detail, rank_score: crank_detail.reduce((sum, { item_score }) => sum + item_score, 0) }
}

/** By counterpart, the newest first. The first farm has been rated for two years. */
const ratings = stateOf(
  () =>
    new Map(
      firstFarms.map(({ cp_guid }, place) => [
        cp_guid,
        Array.from({ length: place ? 2 : 24 }, (_, month) => rated(day(-30 * (month + 1)), 1, month % 3)),
      ]),
    ),
)

answer({
  'GET /api/Counterpart/GetCreditRank': lookup<typeof app.GetCreditRank>(asked => {
    const party = partyOf(asked)
    if (!party) return {}
    const { licenses, vionum } = detailOf(asked, party)
    const rating = rated(now(), licenses?.filter(({ photolist }) => photolist?.length).length ?? 0, vionum ?? 0)
    ratings(asked).set(party.cp_guid, [rating, ...(ratings(asked).get(party.cp_guid) ?? [])])
    return rating
  }),
  'GET /api/Counterpart/GetCreditRankList': lookup<typeof app.GetCreditRankList>(asked =>
    pageOf(ratings(asked).get(asked.value('cp_guid')) ?? [], asked.value('pageindex'), asked.value('pagesize')),
  ),
})
