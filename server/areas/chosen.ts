import type { Asked } from '../core'
import { townsOf } from './areas'
import { type Area, areas } from './county'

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

const liesIn = (one: string | undefined, other: string): boolean =>
  one === other || (!!one && liesIn(above.get(one), other))

/**
 * Whether a place belongs to what the user has chosen at the top right. Nearly every question names that area, under one
 * of three names. What belongs to a whole county is also shown to those who have chosen a town of it.
 */
export function isChosen({ value }: Asked, place: string): boolean {
  const chosen = value('param_areaid') || value('area_id') || value('areaid')
  return !chosen || liesIn(place, chosen) || liesIn(chosen, place)
}

/** The towns by which figures are told apart. */
export const chosenTowns = (asked: Asked): string[] =>
  allTowns.filter(({ value }) => isChosen(asked, value)).map(({ text }) => text)
