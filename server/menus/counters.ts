import type { FarmCounts, SectionCounts } from '../../src/requests/app'
import { type Asked, answer, day, lookup, type User } from '../core'
import { farms } from '../counterparts/counterparts'
import { declarations } from '../declaration/declarations'
import { unreadBulletins } from '../information/bulletins'

const countIn =
  (asked: Asked, farm = '') =>
  (state: number): number =>
    declarations(asked).filter(({ audit_state, cp_guid }) => audit_state === state && (!farm || cp_guid === farm))
      .length

const isToday = (time?: string | null): boolean => !!time?.startsWith(day(0, ''))

function declared(asked: Asked): SectionCounts {
  const count = countIn(asked)
  return {
    wait_shenbao: 2,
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

const sections: Record<string, (asked: Asked, user: User) => SectionCounts> = {
  bulletin: (asked, user) => ({ unread_bulletin: unreadBulletins(asked, user) }),
  risk: () => ({ tobecnt: 4, doingcnt: 2, todaycnt: 1, todaycnt_tb: 3 }),
  shenbao: declared,
}

/** A farm's day and its stock; a tenth of the pigs are sows. */
function farmDay(asked: Asked, user: User): FarmCounts {
  const farm = farms(asked).find(({ cp_guid }) => cp_guid === asked.value('farm_guid'))
  const cunlan = farm?.stock ?? 0
  const sows = farm?.anm_name === '猪' ? Math.round(cunlan / 10) : 0
  return {
    product_count: 1,
    tourupin_count: 2,
    mianyi_count: 1,
    zhenliao_count: 0,
    xiaodu_count: 1,
    shengbao_count: declarations(asked).filter(
      ({ cp_guid, create_time }) => cp_guid === farm?.cp_guid && isToday(create_time),
    ).length,
    cunlan,
    mz_cnt: sows,
    yfz_cnt: sows && cunlan - sows,
    unread_bulletin: unreadBulletins(asked, user),
  }
}

/** The small figures beside the entries of the menus. */
answer({
  'GET /api/task/gettotalcnt': lookup((asked, user) => sections[asked.value('enterflag')]?.(asked, user) ?? {}),
  'GET /api/Kestrav/GetMaincount': lookup(farmDay),
  'GET /api/Kestrav/GetShenbaoCount': lookup(asked => {
    const count = countIn(asked, asked.value('farm_guid'))
    return { daishouli: count(5), daijianyi: count(0), daichuzheng: count(4) }
  }),
  'GET /api/Kestrav/GetFarmDocTodayData': lookup(() => ({ farm_num: 5, farmdoc_num: 17 })),
})
