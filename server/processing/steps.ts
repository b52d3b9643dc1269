import { answer, now } from '../core'
import { changeOfDeclaration, moveTo } from '../declaration/declarations'

answer({
  'POST /api/Shenbao/PostShouliShenbaoInfo': changeOfDeclaration([5], (one, { value }) => {
    Object.assign(one, { shouli_time: now(), shouli_remark: value('remark'), shouli_check_date: value('check_date') })
    moveTo(one, value('res') === '1' ? 0 : -1)
  }),
  'GET /api/Shenbao/GetWithdrawJy': changeOfDeclaration([4], one => moveTo(one, 0)),
})
