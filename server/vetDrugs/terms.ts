/*
 * Records the signed-in user's consent on the user object and answers 1.
 */
import type { app_sy } from '#requests'
import { answer } from '../core'
import { answered } from './replies'

answer({
  'POST /api/SyUser/AgreeAppXieYi': answered<typeof app_sy.AgreeAppXieYi>(-9, (_, user) => {
    user.agree_app = '1'
    return { result: 1 }
  }),
})
