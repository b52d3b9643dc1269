import { isChosen } from '../areas/chosen'
import { AREA, townsOf } from '../areas/county'
import type { Asked } from '../core'
import { counterparts, type Party } from './counterparts'
import { choicesOf } from './filing'

/** The town of a party, or its county where it names none that is known. */
function placeOf(asked: Asked, party: Party): string {
  const area = choicesOf(asked, party).area_id || AREA.county
  return townsOf(area).find(({ text }) => text === party.town)?.value ?? area
}

/** Of records about counterparts, those in the area that the user has chosen. Every list and figure begins with this. */
export function here<Row extends { cp_guid?: string | null }>(asked: Asked, rows: Row[]): Row[] {
  const elsewhere = new Set(
    counterparts(asked).flatMap(party => (isChosen(asked, placeOf(asked, party)) ? [] : party.cp_guid)),
  )
  return rows.filter(({ cp_guid }) => !elsewhere.has(cp_guid ?? ''))
}
