/** The rows that follow from the first level of a counterpart's type. What is shown is also required. */
export interface Shown {
  /** Scale, zoning and enterprise. */
  farm: boolean
  kind: boolean
  /** Town and officials, in a form that doesn't ask them of everybody. It is missing until a type is known. */
  supervised?: boolean
  /** The link to the details, in such a form. */
  details?: boolean
}

const FARM = '1'
const SMALL_FARM = '37'

/** Those who make and sell vet drugs and feed, and clinics. */
const WITHOUT_OFFICIALS = ['24', '25', '33']

export function shownFor(type: string, before: Shown): Shown {
  const farm = type === FARM
  const supervised = !WITHOUT_OFFICIALS.includes(type)
  return { farm, kind: farm || type === SMALL_FARM, supervised, details: farm || (supervised && !!before.details) }
}
