import type { app_truck } from '#requests'
import { answer, lookup } from '../core'
import { certificateOf } from './certificates'

// The other stations of the trace are answered by those who keep their records.
answer({
  'GET /api/Truck/GetShenbaoInfoDetailByCno': lookup<typeof app_truck.GetShenbaoInfoDetailByCno>(
    asked => certificateOf(asked, asked.value('cert_no'))?.declarations[0] ?? {},
  ),
})
