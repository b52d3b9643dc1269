// What other subjects may use of this one.

export { isOfficial, mainScreenOf } from './mainScreens'
