/*
 * Lists the road checks that carry a given certificate number, with their results as short texts.
 * The shared list runs from newest to oldest, so it is reversed at the end; that turns the new
 * array made by map, not the stored one.
 */
import type { app_truck } from '#requests'
import { answer, lookup } from '../core'
import { roadChecks } from './roadChecks'

/**
 * 0, a missing code and an unreadable one give 无, 1 gives 是, and any other number 否, so 2 and 3
 * read the same.
 */
const yesOrNo = (code: unknown): string => (Number(code) ? (Number(code) === 1 ? '是' : '否') : '无')

/** The checks of a certificate, in the order in which the transport met them. */
answer({
  'GET /api/Truck/GetListGLFYByJyzh': lookup<typeof app_truck.GetListGLFYByJyzh>(asked => ({
    list: roadChecks(asked)
      .filter(({ quarantine_no }) => quarantine_no === asked.value('cert_no'))
      .map(check => ({
        fzzw_guid: check.fzzw_guid,
        gljcz_name: check.gljcz_name ?? '',
        result_zhengwu_text: yesOrNo(check.result_zhengwu),
        result_xianchang_text: yesOrNo(check.result_xianchang),
        result_fangxing_text: yesOrNo(check.result_fangxing),
        input_time: check.input_time ?? '',
      }))
      .reverse(),
  })),
})
