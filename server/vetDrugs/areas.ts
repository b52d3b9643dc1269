/*
 * Answers with the county's areas, and with the towns of the area that area_id names, through
 * forAnyone for both.
 */
import type { app_sy } from '#requests'
import { areas, townsOf } from '../areas/county'
import { answer, forAnyone } from '../core'

answer({
  'GET /api/System/GetAreaTreeComboOnlySys': forAnyone<typeof app_sy.GetAreaTreeComboOnlySys>(() => areas),
  'GET /api/System/GetAreaTownTreeCombo': forAnyone<typeof app_sy.GetAreaTownTreeCombo>(({ value }) =>
    townsOf(value('area_id')),
  ),
})
