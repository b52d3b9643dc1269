// What other subjects may use of this one.

export { reports } from './home/reports'
export { CATEGORY_COLOURS, PlantRow } from './plants/PlantRow'
