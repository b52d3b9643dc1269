import type { app } from '#requests'
import { type Asked, addCounters, answer, day, lookup } from '../core'
import { here } from '../counterparts/here'
import { meatInspectionsAt, weightOf } from '../slaughter/meat'
import { waitingCalls } from './calls'
import { declarations } from './declarations'

const CERTIFIED = 2

const countIn =
  (asked: Asked, farm = '') =>
  (state: number): number =>
    here(asked, declarations(asked)).filter(
      ({ audit_state, cp_guid }) => audit_state === state && (!farm || cp_guid === farm),
    ).length

const isToday = (time?: string | null): boolean => !!time?.startsWith(day(0, ''))

const ofToday = (asked: Asked): app.Declaration[] =>
  here(asked, declarations(asked)).filter(({ create_time }) => isToday(create_time))

function declared(asked: Asked): app.SectionCounts {
  const count = countIn(asked)
  const slaughtered = meatInspectionsAt(asked).filter(({ input_time }) => isToday(input_time))
  return {
    wait_shenbao: waitingCalls(asked).length,
    daishouli: count(5),
    daijiancha: count(0),
    daishenhe: count(14),
    ashenhe: count(44),
    daichuzheng: count(4),
    today_shenbao: ofToday(asked).length,
    today_chuzheng: ofToday(asked).filter(({ audit_state }) => audit_state === CERTIFIED).length,
    today_chuchang_cnt: slaughtered.length,
    today_chuchang_num: weightOf(slaughtered),
  }
}

addCounters({
  shenbao: declared,
  farm: asked => ({
    shengbao_count: ofToday(asked).filter(({ cp_guid }) => cp_guid === asked.value('farm_guid')).length,
  }),
})

answer({
  'GET /api/Kestrav/GetShenbaoCount': lookup<typeof app.GetShenbaoCount>(asked => {
    const count = countIn(asked, asked.value('farm_guid'))
    return { daishouli: count(5), daijianyi: count(0), daichuzheng: count(4) }
  }),
})
