import type { Routes } from '#platform'
import { answers } from './answers'

const scanner = () => import('./Scanner')

/** One scanner under all the names by which others ask for one. */
export default Object.fromEntries(Object.keys(answers).map(address => [address, scanner])) satisfies Routes
