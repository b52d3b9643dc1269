import type { tzapp } from '#requests'
import { type Asked, answer, countsOf, day, enveloped, lookup, Refusal, stateOf } from '../core'
import { entriesAt, INSPECTED } from './entries'
import { meatInspectionsAt } from './meat'
import { meant } from './plants'

/** Today's count of each plant, and by how much it has corrected the books. */
const stockCounts = stateOf(() => new Map<string, { counted?: number; correction: number }>())

const sum = (figures: unknown[]): number => figures.reduce<number>((total, figure) => total + Number(figure ?? 0), 0)
const isToday = (time?: string | null): boolean => !!time?.startsWith(day(0, ''))

/** What is in the pens came in and hasn't been slaughtered yet; where it was counted, the count holds. */
function stockOf(asked: Asked) {
  const entered = entriesAt(asked)
  const inPens = entered.filter(({ _instore_status }) => Number(_instore_status) < INSPECTED)
  const corrections = meant(asked).map(({ cp_guid }) => stockCounts(asked).get(cp_guid)?.correction)
  return {
    jinchang_num: sum(entered.filter(one => isToday(one._input_time_f)).map(({ _amount }) => _amount)),
    tuzai_num: sum(meatInspectionsAt(asked).flatMap(one => (isToday(one.input_time) ? one.tuzai_num : []))),
    cunlan_num: sum(inPens.map(({ _amount }) => _amount)) + sum(corrections),
    real_cunlan_num: stockCounts(asked).get(asked.value('cp_guid'))?.counted ?? null,
  }
}

/** The figures of the slaughterhouse's home; each kind of record adds its own with `addCounters({ plant })`. */
answer({
  'GET /api/TZChart/GetMainCount': lookup<typeof tzapp.GetMainCount>((asked, user) => {
    const { jinchang_num, tuzai_num, cunlan_num } = stockOf(asked)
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
  'POST /api/TZChart/PostRealCunlan': enveloped<typeof tzapp.postRealCunlan>(asked => {
    const { value } = asked
    const counted = Number(value('real_cunlan_num'))
    const { counted: today, correction = 0 } = stockCounts(asked).get(value('cp_guid')) ?? {}
    // A count that couldn't be sent on its day says what was on record then.
    const isOfToday = value('data_date') === day(0, '')
    const booked = isOfToday ? stockOf(asked).cunlan_num : Number(value('cunlan_num'))
    if (!value('cp_guid')) return new Refusal('账号未关联屠宰场！')
    if (!value('data_date') || value('data_date') > day(0, '')) return new Refusal('盘点日期有误！')
    if (isOfToday && today !== undefined && value('repeat') !== '1') return new Refusal('今日已盘点！')
    if (counted !== booked && !value('reason')) return new Refusal('请填写差异原因！')
    stockCounts(asked).set(value('cp_guid'), {
      counted: isOfToday ? counted : today,
      correction: correction + counted - booked,
    })
  }),
})
