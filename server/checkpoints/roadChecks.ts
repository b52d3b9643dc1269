/*
 * Holds the road checks, which the reports and the trace read as well, and answers their list,
 * details and deletion. The list and the reports go through checksHere, while details and deletion
 * search all checks by id. A deletion takes the check out of the shared list, so it also
 * disappears from the figures and the trace. Replies pass through shownTo, which trades the userid
 * for a flag that suits the one who asks.
 */
import type { app_qov } from '../../src/requests'
import { type Asked, answer, day, enveloped, lookup, pageOf, picture, Refusal, stateOf, type User } from '../core'
import { SLAUGHTERED } from '../declaration/travelled'
import { sites, sitesHere } from './registry'
import { stopOf } from './stops'

/**
 * The stored form has no priv_edit, because that depends on who asks; userid is kept to work it
 * out.
 */
export type RoadCheck = Omit<app_qov.RoadCheck, 'priv_edit'> & {
  fzzw_guid: string
  gljcz_guid: string
  userid: string
}

const at = (gljcz_guid: string) => ({ gljcz_guid, gljcz_name: stopOf(gljcz_guid)?.gljcz_name })
const EAST = { ...at('checkpoint-01'), userid: 'user-qov', input_username: '关卡长' }
const SOUTH = { ...at('checkpoint-02'), userid: 'user-other', input_username: '石守桥' }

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
  { quarantine_type: 'DB', anm_type_name: '牛', diaoyun_num: 0 },
]

/** The animals that have been slaughtered since passed both checkpoints three days ago. */
const PASSED = {
  ...LOADS[0],
  quarantine_type: 'DB',
  quarantine_no: SLAUGHTERED,
  diaoyun_num: 60,
  diaoyun_num_unit: '头',
  truck_no: '青A12345',
}

/**
 * The second origin lies in the province that the reports treat as their own, so they can leave it
 * out.
 */
const ORIGINS = ['云岭省石门市东川县', '青林省安宁市青河县青山乡', '江原省平阳市南湖区']

/** Three a day, the newest first; every third was made in the south. */
export const roadChecks = stateOf((): RoadCheck[] =>
  Array.from({ length: 26 }, (_, place) => {
    // Places 0, 1 and 2 of every seven give 1, 2 and 3; the other four find nothing and fall back
    // to 1.
    const result_fangxing = [1, 2, 3][place % 7] ?? 1
    // Place 4 is one day back at 08:15, and place 0 is today at 09:15. Places 10 and 11 are both
    // three days back, at 08:15 in the east and 07:15 in the south, which makes them the two
    // checks of PASSED.
    const input_time = day(-Math.floor(place / 3), `0${9 - (place % 3)}:15`)
    return {
      ...(place % 3 === 2 ? SOUTH : EAST),
      ...LOADS[place % LOADS.length],
      fzzw_guid: `road-check-${place + 1}`,
      fzzw_sysno: serialNumber(26 - place),
      quarantine_no: String(5100260001 + place),
      truck_no: `川A${31001 + place}`,
      ...([10, 11].includes(place) && PASSED),
      startaddr: ORIGINS[place % ORIGINS.length],
      endaddr: '安宁市',
      result_zhengwu: result_fangxing === 1 ? 1 : 2,
      result_xianchang: 1,
      result_fangxing,
      tongxing_qk: ['放行', '不放行', '扣留'][result_fangxing - 1],
      jiance_organ_name: '青河县动物卫生监督所',
      caiyang_date: input_time,
      input_time,
      photo_list: [
        { ...picture('检疫证'), file_id: `certificate-${place + 1}` },
        { ...picture('签名', 1001), file_remark: '报送人员签字' },
      ],
    }
  }),
)

/**
 * 26 gives GL000026, so the newest check has the highest number. As a const it must be set before
 * roadChecks is first filled.
 */
export const serialNumber = (count: number): string => `GL${String(count).padStart(6, '0')}`

/**
 * Takes the user first so that the result can be handed to map. The codes are positions in the
 * lists of texts; a code beyond them gives undefined, which JSON leaves out.
 */
const shownTo =
  (user: User) =>
  ({ userid, ...check }: RoadCheck) => ({
    ...check,
    result_zhengwu_text: ['', '证物相符', '证物不符'][Number(check.result_zhengwu)],
    result_xianchang_text: ['无', '已消毒', '未消毒'][Number(check.result_xianchang)],
    priv_edit: Number(userid === user.userid),
  })

/** Those of the chosen area, and of the checkpoint that is asked for, if there is one. */
export const checksHere = (asked: Asked): RoadCheck[] => {
  // Only checkpoints have sites, so a check at any other stop would be dropped here.
  const stops = sitesHere(asked).map(({ gljcz_guid }) => gljcz_guid)
  return roadChecks(asked).filter(
    ({ gljcz_guid }) => stops.includes(gljcz_guid) && ['', gljcz_guid].includes(asked.value('gljcz_guid')),
  )
}

/** Everybody sees all checks, and may change his own. */
answer({
  'GET /api/QOV/GetListFZZWGLFY': lookup<typeof app_qov.getListGLFY>((asked, user) => {
    const { value } = asked
    // An empty time makes day return the bare date. The date is compared as a beginning, so an
    // empty onedate passes every check that has an input_time.
    const date = value('onedate') === 'today' ? day(0, '') : value('onedate')
    const found = checksHere(asked)
      .filter(({ input_time }) => input_time?.startsWith(date))
      .filter(({ quarantine_no, truck_no }) => `${quarantine_no} ${truck_no}`.includes(value('keywords')))
      .map(shownTo(user))
    return { list: pageOf(found, value('pageindex'), value('pagesize')), totalContent: found.length }
  }),
  'GET /api/QOV/GetModelFZZWGLFY': lookup<typeof app_qov.getGLFYFZZW>((asked, user) => {
    const check = roadChecks(asked).find(({ fzzw_guid }) => fzzw_guid === asked.value('fzzw_guid'))
    const site = sites(asked).find(({ gljcz_guid }) => gljcz_guid === check?.gljcz_guid)
    // An unknown id gets an empty object here, not null.
    return check ? { ...shownTo(user)(check), gljcz_address: site?.gljcz_address } : {}
  }),
  'POST /api/QOV/PostDelFZZWGLFY': enveloped<typeof app_qov.DelFZZWGLFY>((asked, { userid }) => {
    const checks = roadChecks(asked)
    const place = checks.findIndex(check => check.fzzw_guid === asked.value('id') && check.userid === userid)
    // The search gives -1 for an unknown id as for another user's check; without this return,
    // splice would then remove the last check.
    if (place < 0) return new Refusal('记录不存在或无权删除！')
    checks.splice(place, 1)
  }),
})
