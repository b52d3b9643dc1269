import type { app } from '#requests'
import { type Asked, answer, day, lookup, pageOf, stateOf } from '../core'
import { firstFarms } from '../counterparts/counterparts'
import { here } from '../counterparts/here'

const [WAITING, DECLARED] = ['待申报', '已申报']

const calls = stateOf((): app.PhoneCall[] =>
  firstFarms.slice(0, 6).map(({ cp_guid, cp_name, telno }, place) => ({
    record_id: `call-${place + 1}`,
    cp_guid,
    cp_name,
    telno,
    shenbao_num: 20 + 15 * place,
    call_time: day(-place, '07:40'),
    state_name: place < 2 ? WAITING : DECLARED,
  })),
)

export const waitingCalls = (asked: Asked): app.PhoneCall[] =>
  here(asked, calls(asked)).filter(({ state_name }) => state_name === WAITING)

/** A declaration that names a call has dealt with it. */
export function closeCall(asked: Asked): void {
  const call = calls(asked).find(({ record_id }) => record_id === asked.value('record_id'))
  if (call) call.state_name = DECLARED
}

answer({
  'GET /api/Shenbao/GetShenbaoCallRecord': lookup<typeof app.GetShenbaoCallRecord>(asked => {
    const { value } = asked
    const all = value('enterflag') === 'wait_shenbao' ? waitingCalls(asked) : here(asked, calls(asked))
    const found = all.filter(({ cp_name, telno }) => `${cp_name} ${telno}`.includes(value('searchtxt')))
    return { list: pageOf(found, value('PageIndex'), value('PageSize')) }
  }),
})
