/*
 * Finds by certificate number what was entered under it and which self-test covers it; an unknown
 * number gives an empty object, not an error.
 */
import type { app_truck } from '#requests'
import { answer, lookup } from '../core'
import { entryUnder } from './entries'
import { selfTests } from './selfTests'

answer({
  'GET /api/Truck/GetModelJinchangByJyzh': lookup<typeof app_truck.GetModelJinchangByJyzh>(
    asked => entryUnder(asked, asked.value('cert_no')) ?? {},
  ),
  'GET /api/Truck/GetModelFZZWByJyzh': lookup<typeof app_truck.GetModelFZZWByJyzh>(
    asked => selfTests(asked).find(({ quarantine_no }) => quarantine_no === asked.value('cert_no')) ?? {},
  ),
})
