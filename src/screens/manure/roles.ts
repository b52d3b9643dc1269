import { codeOf, getState } from '#requests'

// What a user is among those who deal with manure. Supervisors are nothing of this, and only watch.

/** Drives a collection truck. */
export const isDriver = ({ rolecode } = getState()): boolean => rolecode === 'DRIVER'

/** Lets manure out of a farm of his own. */
export const keepsFarm = ({ rolecode = '' } = getState()): boolean => ['FARMER', 'FARMGLY', 'ETUSER'].includes(rolecode)

/** Works for a processing plant, as its drivers do: fetches manure and stores it. */
export const isOfPlant = ({ belong_id, belong_type } = getState()): boolean => !!belong_id && codeOf(belong_type) !== 1
