// What other subjects may use of this one.

export { CATEGORY_COLOURS, PlantRow } from './plants/PlantRow'
