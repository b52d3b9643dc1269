import { AREA, areas, towns } from '../areas/county'
import { answer } from '../core'

answer({
  'GET /api/System/GetAreaTreeComboOnlySys': () => areas,
  'GET /api/System/GetAreaTownTreeCombo': ({ value }) => (value('area_id') === AREA.county ? towns : []),
})
