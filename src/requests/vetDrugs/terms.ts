import { post } from '../core/operation'
import type { Answer } from './tables'

/** The user accepts the terms of use. */
export const AgreeAppXieYi = post<Answer>('SyUser/AgreeAppXieYi').by()
