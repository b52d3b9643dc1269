// What other subjects may use of this one.

export { mainScreenOf } from './mainScreens'
