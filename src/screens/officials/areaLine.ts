import { type app, codeOf, getState } from '#requests'

/** Where an official works, as far as the user doesn't know it from the own area. */
export function areaLine({ town, area_name, area_fullname }: app.Official): string {
  const level = codeOf(getState().area_level)
  const area = (level === 1 ? area_fullname : area_name) ?? ''
  if (!town || town === '全市') return area
  return level === 3 ? town : `${area} - ${town}`
}
