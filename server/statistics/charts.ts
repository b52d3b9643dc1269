import type { ByLivestock, Figure } from '../../src/requests/app'
import { towns } from '../areas/county'
import { type Asked, answer, invented, lookup } from '../core'

const figures = (asked: Asked, names: string[], upTo: number, what = asked.path): Figure[] =>
  names.map(name => ({ name, value: invented(asked, upTo, what, name) }))

const largestFirst = (list: Figure[]): Figure[] => list.sort((one, other) => other.value - one.value)
const townNames = towns.map(({ text }) => text)

/** The days of a month, or the months of a year where the month is 0. */
function moments({ value }: Asked): string[] {
  const month = Number(value('month'))
  const count = month ? new Date(Number(value('year')), month, 0).getDate() : 12
  return Array.from({ length: count }, (_, place) => `${place + 1}${month ? '日' : '月'}`)
}

const officials = ['刘官医', '杨防检', '陈文斌', '赵一鸣', '孙丽华', '周海波', '吴国强', '郑小敏', '王建军', '李春梅']
const roles = ['养殖户', '官方兽医', '动物经纪人', '协检员']

const eachKind = <Value>(of: (kind: keyof ByLivestock<Value>) => Value): ByLivestock<Value> => ({
  pig: of('pig'),
  cattle: of('cattle'),
  sheep: of('sheep'),
  poultry: of('poultry'),
  other: of('other'),
})

/** Figures of the county's quarantine, checks and tasks. */
answer({
  'GET /api/Report/GetJYDistribute': lookup(asked => figures(asked, townNames, 80)),
  'GET /api/Report/GetJCDistribute': lookup(asked => figures(asked, townNames, 40)),
  'GET /api/Report/GetFinishmanTop10': lookup(asked => largestFirst(figures(asked, officials, 60))),
  'GET /api/Report/GetFinishTownTop10': lookup(asked => largestFirst(figures(asked, townNames, 100))),
  'GET /api/Report/GetTaskTrend': lookup(asked => ({
    jc: figures(asked, moments(asked), 30, 'jc'),
    jy: figures(asked, moments(asked), 60, 'jy'),
  })),
  'GET /api/Task/GetTaskCntByTown': lookup(asked => figures(asked, townNames, 6)),
  'GET /api/Task/GetScheduleList': lookup(asked =>
    townNames.map(town => ({
      town,
      tobecnt: invented(asked, 8, town, 'tobe'),
      doingcnt: invented(asked, 4, town, 'doing'),
      finishcnt: invented(asked, 40, town, 'finish'),
    })),
  ),
  'GET /api/Shenbao/GetShenbaoSumChart': lookup(asked => eachKind(kind => figures(asked, townNames, 900, kind))),
  'GET /api/Shenbao/GetShenbaoTableSumdata': lookup(asked =>
    townNames.map(area_name => ({ area_name, ...eachKind(kind => invented(asked, 900, kind, area_name)) })),
  ),
  'GET /api/Shenbao/GetShenbaoRoleDistribute': lookup(asked => figures(asked, roles, 200)),
  'GET /api/Shenbao/GetShenbaoTrend': lookup(asked => figures(asked, moments(asked), 60)),
  'GET /api/TZChart/GetCCPie': lookup(asked =>
    ['青河县', '平川县', '江北区'].map(area_name => {
      const cnt = invented(asked, 300, area_name)
      return { area_name, cnt, weight: cnt * 85 }
    }),
  ),
})
