import type { tzapp } from '#requests'
import { type Asked, answer, countsOf, day, enveloped, lookup, Refusal, stateOf, type User } from '../core'

/** What stood in the pens of every plant this morning. */
const MORNING_STOCK = 120

/** Today's count of each plant, and by how much it has corrected the books. */
const stockCounts = stateOf(() => new Map<string, { counted: number; correction: number }>())

function stockOf(asked: Asked, user: User) {
  const jinchang_num = Number(countsOf('plant', asked, user).today_jinchang ?? 0)
  const { counted = null, correction = 0 } = stockCounts(asked).get(asked.value('cp_guid')) ?? {}
  return { jinchang_num, tuzai_num: 0, cunlan_num: MORNING_STOCK + jinchang_num + correction, real_cunlan_num: counted }
}

/** The figures of the slaughterhouse's home; each kind of record adds its own with `addCounters({ plant })`. */
answer({
  'GET /api/TZChart/GetMainCount': lookup<typeof tzapp.GetMainCount>((asked, user) => {
    const { jinchang_num, tuzai_num, cunlan_num } = stockOf(asked, user)
    return {
      today_chuchang_cnt: 0,
      today_chuchang: 0,
      today_jzc_num1: jinchang_num,
      today_jzc_num2: tuzai_num,
      today_jzc_num3: cunlan_num,
      ...countsOf('plant', asked, user),
    }
  }),
  'GET /api/TZChart/GetJZC': lookup<typeof tzapp.getJZC>(stockOf),
  'POST /api/TZChart/PostRealCunlan': enveloped<typeof tzapp.postRealCunlan>((asked, user) => {
    const { value } = asked
    const counted = Number(value('real_cunlan_num'))
    const { jinchang_num, cunlan_num, real_cunlan_num } = stockOf(asked, user)
    if (!value('cp_guid')) return new Refusal('账号未关联屠宰场！')
    if (value('data_date') !== day(0, '')) return new Refusal('只能盘点当日存栏！')
    if (real_cunlan_num !== null && value('repeat') !== '1') return new Refusal('今日已盘点！')
    if (counted !== cunlan_num && !value('reason')) return new Refusal('请填写差异原因！')
    stockCounts(asked).set(value('cp_guid'), { counted, correction: counted - MORNING_STOCK - jinchang_num })
  }),
})
