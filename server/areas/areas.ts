import type { app, tzapp } from '#requests'
import { answer, forAnyone, lookup } from '../core'
import { type Area, areas, pathTo, towns, townsOf } from './county'

const entry = ({ value, text }: Area): Area => ({ value, text })

/** The area with that many levels below it; towns stand below the counties. */
function withLevels(area: Area, levels: number): Area {
  const below = area.children ?? townsOf(area.value)
  if (!levels || !below.length) return entry(area)
  return { ...entry(area), children: below.map(one => withLevels(one, levels - 1)) }
}

/** Everything from the area down to its towns. */
const withTowns = (area: Area): Area => ({
  ...entry(area),
  children: area.children?.map(withTowns) ?? townsOf(area.value).map(entry),
})

/** Every level begins with an entry for the whole of the area above it. */
const withWhole = (area: Area): Area => ({
  ...entry(area),
  children: area.children && [{ value: '', text: '全部' }, ...area.children.map(withWhole)],
})

/** Areas and their towns. */
answer({
  'GET /api/Base/GetTownList': lookup<typeof app.GetTownList>(({ value }) => townsOf(value('area_id')).map(entry)),
  'GET /api/base/GetTownAllList': lookup<typeof app.GetTownAllList>(({ value }) => {
    const own = value('user_town')
    return townsOf(value('area_id')).filter(({ text }) => own === '0' || own === text)
  }),
  'GET /api/TZBase/GetTownAllFilter': lookup<typeof tzapp.GetTownAllFilter>(() => towns.map(withWhole)),
  'GET /api/system/GetAreaTreeComboToZN': lookup<typeof tzapp.GetAreaTreeComboToZN>(() => areas.map(withWhole)),
  'GET /api/System/GetAreaTreeCombo': forAnyone<typeof app.GetAreaTreeCombo>(({ value }) => {
    const parent = value('parentid')
    const top = parent ? (pathTo(parent).at(-1)?.children ?? townsOf(parent)) : areas
    return top.map(area => withLevels(area, 2))
  }),
  'GET /api/system/GetAreaTreeCombo_self': lookup<typeof tzapp.GetAreaTreeCombo_self>(() => areas.map(withWhole)),
  'GET /api/System/GetAreaTreeCombo_self': forAnyone<typeof app.GetAreaTreeCombo_self>(({ value }) => {
    const own = pathTo(value('area_id')).at(-1)
    return own ? [withTowns(own)] : []
  }),
})
