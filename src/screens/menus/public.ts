// What other subjects may use of this one.

export { common_main, h5, sylr_list } from './farmOpening'
