// What other subjects may use of this one.

export { recordRow, transportTest } from './fever/rows'
