import type { PickerEntry } from '../core/entries'
import { get, quickGet } from '../core/onSiteOperation'
import { identity } from '../core/operation'
import { ofOwnPlant } from './parameters'

// A form does without these rather than keep the user waiting.
const soon = { seconds: 2 }

/** The date and time of the server, as a text. */
export const GetServerNowTime = get<() => string>('TZBase/GetServerNowTime', () => ({}), soon)

/** Pens of the plant. */
export const GetLanwei = get<() => PickerEntry[]>('TZBase/GetLanwei', ofOwnPlant())

/** Clinical states. */
export const GetLCQK = get<() => PickerEntry[]>('TZBase/GetLCQK', () => identity())

/** Methods of harmless disposal. */
export const GetWhhMethod = get<() => PickerEntry[]>('TZBase/GetWhhMethod', () => identity())

/** Owners who have brought animals before: the value is the name, the text is where they came from. */
export const GetOwner = get<() => PickerEntry[]>('TZBase/GetOwner102', ofOwnPlant())

export const GetSupervisorNotSelf = get<() => unknown>('TZBase/GetSupervisorNotSelf', ofOwnPlant(), soon)

/** Reasons for harmless disposal. */
export const GetWhhReason = quickGet<() => unknown>('TZBase/GetWhhReason', () => identity())
