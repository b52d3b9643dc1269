import type { app } from '#requests'
import { type Asked, addCounters, answer, day, lookup } from '../core'
import { waitingCalls } from './calls'
import { declarations } from './declarations'

const countIn =
  (asked: Asked, farm = '') =>
  (state: number): number =>
    declarations(asked).filter(({ audit_state, cp_guid }) => audit_state === state && (!farm || cp_guid === farm))
      .length

const isToday = (time?: string | null): boolean => !!time?.startsWith(day(0, ''))

function declared(asked: Asked): app.SectionCounts {
  const count = countIn(asked)
  return {
    wait_shenbao: waitingCalls(asked).length,
    daishouli: count(5),
    daijiancha: count(0),
    daishenhe: count(14),
    ashenhe: count(44),
    daichuzheng: count(4),
    today_shenbao: declarations(asked).filter(({ create_time }) => isToday(create_time)).length,
    today_chuzheng: declarations(asked).filter(({ cz_time }) => isToday(cz_time)).length,
    today_chuchang_cnt: 3,
    today_chuchang_num: 5260,
  }
}

addCounters({
  shenbao: declared,
  farm: asked => ({
    shengbao_count: declarations(asked).filter(
      ({ cp_guid, create_time }) => cp_guid === asked.value('farm_guid') && isToday(create_time),
    ).length,
  }),
})

answer({
  'GET /api/Kestrav/GetShenbaoCount': lookup<typeof app.GetShenbaoCount>(asked => {
    const count = countIn(asked, asked.value('farm_guid'))
    return { daishouli: count(5), daijianyi: count(0), daichuzheng: count(4) }
  }),
})
