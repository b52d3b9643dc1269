import type { app_qov } from '../../src/requests'
import { answer, day, enveloped, lookup, pageOf, Refusal, stateOf } from '../core'

type RoadCheck = Omit<app_qov.RoadCheckRow, 'priv_edit'> & { gljcz_guid: string; userid: string }

const EAST = {
  gljcz_guid: 'checkpoint-01',
  gljcz_name: '青河东公路检查站',
  userid: 'user-qov',
  input_username: '关卡长',
}
const BRIDGE = {
  gljcz_guid: 'checkpoint-02',
  gljcz_name: '白水桥检查站',
  userid: 'user-other',
  input_username: '石守桥',
}

const LOADS = [
  { quarantine_type: 'DA', anm_type_name: '生猪', diaoyun_num: 120, deliver_username: '刘运来' },
  { quarantine_type: 'CB', anm_type_name: '猪肉', diaoyun_num: 800, diaoyun_num_unit: '公斤' },
  {
    quarantine_type: 'DB',
    anm_type_name: '肉鸡',
    diaoyun_num: 2000,
    diaoyun_num_unit: '只',
    deliver_username: '马长途',
  },
  { anm_type_name: '牛', diaoyun_num: 0 },
]

/** Three a day, the newest first; every third was made at the bridge. */
export const roadChecks = stateOf((): RoadCheck[] =>
  Array.from({ length: 26 }, (_, place) => {
    const result_fangxing = [1, 2, 3][place % 7] ?? 1
    return {
      ...(place % 3 === 2 ? BRIDGE : EAST),
      ...LOADS[place % LOADS.length],
      fzzw_guid: `road-check-${place + 1}`,
      quarantine_no: String(5100260001 + place),
      truck_no: `川A${31001 + place}`,
      result_fangxing,
      result_zhengwu_text: result_fangxing === 1 ? '证物相符' : '证物不符',
      input_time: day(-Math.floor(place / 3), `0${9 - (place % 3)}:15`),
    }
  }),
)

/** Everybody sees all checks, and may change his own. */
answer({
  'GET /api/QOV/GetListFZZWGLFY': lookup<typeof app_qov.getListGLFY>((asked, user) => {
    const { value } = asked
    const date = value('onedate') === 'today' ? day(0, '') : value('onedate')
    const found = roadChecks(asked)
      .filter(({ input_time }) => input_time?.startsWith(date))
      .filter(({ gljcz_guid }) => ['', gljcz_guid].includes(value('gljcz_guid')))
      .filter(({ quarantine_no, truck_no }) => `${quarantine_no} ${truck_no}`.includes(value('keywords')))
      .map(({ userid, ...check }) => ({ ...check, priv_edit: Number(userid === user.userid) }))
    return { list: pageOf(found, value('pageindex'), value('pagesize')), totalContent: found.length }
  }),
  'POST /api/QOV/PostDelFZZWGLFY': enveloped<typeof app_qov.DelFZZWGLFY>((asked, { userid }) => {
    const checks = roadChecks(asked)
    const place = checks.findIndex(check => check.fzzw_guid === asked.value('id') && check.userid === userid)
    if (place < 0) return new Refusal('记录不存在或无权删除！')
    checks.splice(place, 1)
  }),
})
