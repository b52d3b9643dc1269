import { type Asked, userOf } from '../core'
import { type Area, areas, townsOf } from './county'

/** In which area each area and town lies. */
const above = new Map<string, string>()
const allTowns: Area[] = []

function learn({ value, children }: Area): void {
  const towns = children ? [] : townsOf(value)
  allTowns.push(...towns)
  for (const below of children ?? towns) above.set(below.value, value)
  children?.forEach(learn)
}
areas.forEach(learn)

export const liesIn = (one: string | undefined, other: string): boolean =>
  one === other || (!!one && liesIn(above.get(one), other))

/**
 * Whether a place belongs to the area that the user has chosen at the top right. Nearly every question names that, under
 * one of three names; all others are about the user's own. What belongs to a whole county shows in each of its towns.
 */
export function isChosen(asked: Asked, place: string): boolean {
  const named = ['param_areaid', 'area_id', 'areaid'].map(asked.value).find(Boolean)
  const chosen = named ?? String(userOf(asked)?.area_id ?? '')
  return !chosen || liesIn(place, chosen) || liesIn(chosen, place)
}

/** The towns by which figures are told apart. */
export const chosenTowns = (asked: Asked): string[] =>
  allTowns.filter(({ value }) => isChosen(asked, value)).map(({ text }) => text)
