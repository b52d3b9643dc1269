import type { app } from '#requests'
import { townNames } from '../areas/county'
import { type Answer, type Asked, answer, day, invented, lookup, pageOf } from '../core'
import { type Farm, farms } from '../counterparts/counterparts'
import { kindOf } from '../reference/animals'

const inTown = (asked: Asked, name: string): Farm[] => farms(asked).filter(({ town }) => !name || town === name)

const ofTown = (upTo: number): Answer =>
  lookup<typeof app.GetFarmdocSumDetail | typeof app.GetSbSumDetail>(asked => {
    const { value } = asked
    return pageOf(inTown(asked, value('town')), value('PageIndex'), value('PageSize')).map(({ cp_guid, cp_name }) => ({
      cp_guid,
      cp_name,
      cnt: invented(asked, upTo, cp_guid),
    }))
  })

/** How many records the farms keep, and how many animals. */
answer({
  'GET /api/Kestrav/GetFarmdocSum': lookup<typeof app.GetFarmdocSum>(asked =>
    townNames.map(town => ({ town, farm_num: inTown(asked, town).length, farmdoc_num: invented(asked, 120, town) })),
  ),
  'GET /api/Kestrav/GetFarmdocSumDetail': ofTown(40),
  'GET /api/Kestrav/GetSbSumDetail': ofTown(12),
  'GET /api/Kestrav/GetHistoryFarmdocData': lookup<typeof app.GetHistoryFarmdocData>(asked => {
    const days = Array.from({ length: 45 }, (_, ago) => {
      const farm_num = 3 + invented(asked, 8, ago)
      return { date: day(-ago - 1, ''), farm_num, farmdoc_num: farm_num * 3 }
    })
    return pageOf(days, asked.value('PageIndex'), asked.value('PageSize'))
  }),
  'GET /api/Kestrav/GetCunlanSumList': lookup<typeof app.GetCunlanSumList>(asked =>
    townNames.map(town => {
      const kept = inTown(asked, town).filter(({ anm_name }) => anm_name === kindOf(asked.value('anm_pid')))
      return { town, farm_num: kept.length, cunlan: kept.reduce((sum, { stock }) => sum + stock, 0) }
    }),
  ),
})
