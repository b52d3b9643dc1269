import type { app_truck } from '#requests'
import { answer, day, lookup } from '../core'
import { SLAUGHTERED } from '../declaration/travelled'

const firstChecks = (): app_truck.RoadCheck[] =>
  ['青河东检查站', '县城南检查站'].map((gljcz_name, row) => ({
    fzzw_guid: `road-check-0${row + 1}`,
    gljcz_name,
    result_zhengwu_text: '是',
    result_xianchang_text: '是',
    result_fangxing_text: '是',
    input_time: day(-3, `0${7 + row}:15`),
  }))

answer({
  'GET /api/Truck/GetListGLFYByJyzh': lookup<typeof app_truck.GetListGLFYByJyzh>(({ value }) => ({
    list: value('cert_no') === SLAUGHTERED ? firstChecks() : [],
  })),
})
