import { answer } from '../core'
import { answered } from './replies'

answer({
  'POST /api/SyUser/AgreeAppXieYi': answered(-9, (_, user) => {
    user.agree_app = '1'
    return { result: 1 }
  }),
})
