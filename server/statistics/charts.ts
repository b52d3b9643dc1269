import type { app } from '#requests'
import { townNames } from '../areas/county'
import { type Asked, answer, invented, lookup } from '../core'

const figures = (asked: Asked, names: string[], upTo: number, what = asked.path): app.Figure[] =>
  names.map(name => ({ name, value: invented(asked, upTo, what, name) }))

const largestFirst = (list: app.Figure[]): app.Figure[] => list.sort((one, other) => other.value - one.value)

/** The days of a month, or the months of a year where the month is 0. */
function moments({ value }: Asked): string[] {
  const month = Number(value('month'))
  const count = month ? new Date(Number(value('year')), month, 0).getDate() : 12
  return Array.from({ length: count }, (_, place) => `${place + 1}${month ? '日' : '月'}`)
}

const officials = ['刘官医', '杨防检', '陈文斌', '赵一鸣', '孙丽华', '周海波', '吴国强', '郑小敏', '王建军', '李春梅']
const roles = ['养殖户', '官方兽医', '动物经纪人', '协检员']

const eachKind = <Value>(of: (kind: keyof app.ByLivestock<Value>) => Value): app.ByLivestock<Value> => ({
  pig: of('pig'),
  cattle: of('cattle'),
  sheep: of('sheep'),
  poultry: of('poultry'),
  other: of('other'),
})

/** Figures of the county's quarantine, checks and tasks. */
answer({
  'GET /api/Report/GetJYDistribute': lookup<typeof app.getchart1>(asked => figures(asked, townNames, 80)),
  'GET /api/Report/GetJCDistribute': lookup<typeof app.getchart5>(asked => figures(asked, townNames, 40)),
  'GET /api/Report/GetFinishmanTop10': lookup<typeof app.getchart2>(asked =>
    largestFirst(figures(asked, officials, 60)),
  ),
  'GET /api/Report/GetFinishTownTop10': lookup<typeof app.getchart4>(asked =>
    largestFirst(figures(asked, townNames, 100)),
  ),
  'GET /api/Report/GetTaskTrend': lookup<typeof app.getchart3>(asked => ({
    jc: figures(asked, moments(asked), 30, 'jc'),
    jy: figures(asked, moments(asked), 60, 'jy'),
  })),
  'GET /api/Shenbao/GetShenbaoSumChart': lookup<typeof app.GetShenbaoSumChart>(asked =>
    eachKind(kind => figures(asked, townNames, 900, kind)),
  ),
  'GET /api/Shenbao/GetShenbaoTableSumdata': lookup<typeof app.GetShenbaoTableSumdata>(asked =>
    townNames.map(area_name => ({ area_name, ...eachKind(kind => invented(asked, 900, kind, area_name)) })),
  ),
  'GET /api/Shenbao/GetShenbaoRoleDistribute': lookup<typeof app.GetShenbaoRoleDistribute>(asked =>
    figures(asked, roles, 200),
  ),
  'GET /api/Shenbao/GetShenbaoTrend': lookup<typeof app.GetShenbaoTrend>(asked => figures(asked, moments(asked), 60)),
  'GET /api/TZChart/GetCCPie': lookup<typeof app.GetCCPie>(asked =>
    ['青河县', '平川县', '江北区'].map(area_name => {
      const cnt = invented(asked, 300, area_name)
      return { area_name, cnt, weight: cnt * 85 }
    }),
  ),
})
