import type { PickerEntry } from '../core/entries'
import { get, quickGet } from '../core/onSiteOperation'
import { ownPlant } from './parameters'

// A form does without these rather than keep the user waiting.
const soon = { seconds: 2 }

/** The date and time of the server, as a text. */
export const GetServerNowTime = get<string>('TZBase/GetServerNowTime', soon).with()

/** Pens of the plant. */
export const GetLanwei = get<PickerEntry[]>('TZBase/GetLanwei', soon).by(() => ({ cp_guid: ownPlant() }))

/** Clinical states. */
export const GetLCQK = get<PickerEntry[]>('TZBase/GetLCQK', soon).by()

/** Methods of harmless disposal. */
export const GetWhhMethod = get<PickerEntry[]>('TZBase/GetWhhMethod', soon).by()

/** Owners who have brought animals before: the value is the name, the text is where they came from. */
export const GetOwner = get<PickerEntry[]>('TZBase/GetOwner102', soon).by(() => ({ cp_guid: ownPlant() }))

export const GetSupervisorNotSelf = get('TZBase/GetSupervisorNotSelf', soon).by(() => ({ cp_guid: ownPlant() }))

/** Reasons for harmless disposal. */
export const GetWhhReason = quickGet('TZBase/GetWhhReason').by()
