import type { FieldHelp, ServerSwitches } from '../../src/requests/app'
import { type Asked, answer, enveloped, lookup, Refusal, stateOf } from '../core'
import { farms } from '../counterparts/counterparts'
import { eartagPrefix, idOfKind } from './animals'
import { photoSlots } from './photoSlots'

const switches: ServerSwitches = {
  tongzhi_title: '青河县动物卫生监督检查通知书',
  SBMODE: 1,
  FIXDATE: 3,
  FARMSTOCK: 0,
  SGCHECK: 0,
  CZAREA: 1,
  TASK_STATECHG: 1,
  SBSL: 1,
  CERT_SCAN: 0,
  SBTRUCK_CHOOSE: 0,
  SBINSPECT_FZZW: 1,
  CZ_MULTIPLE: 1,
  TNUM_NEED: 0,
  CZ_SIGN: 1,
  EB_SELECT: 1,
  TJD_MINLMT: 0,
  DOCDATE_LMT: 7,
  TRP_CTT: 0,
}

const helps: Record<string, FieldHelp[]> = {
  slform: [
    { key_text: 'food_name', explain: '请选择已在投入品中登记的饲料，未登记的饲料可直接填写名称。' },
    { key_text: 'feed_num', explain: '填写该圈舍当日（或所选时段内）的总用量。' },
  ],
}

/** Values that the areas have filled in, by area and key. */
const parameters = stateOf(() => new Map<string, string>())
const keyOf = ({ value }: Asked): string => `${value('area_id')} ${value('config_key')}`

/** What the server says about areas, forms and photos. */
answer({
  'GET /api/base/getsysinfo': () => switches,
  'GET /api/Kestrav/GetSysAreaConfig': () => ({ ernoqz: eartagPrefix() }),
  'GET /api/Kestrav/GetErnoPrefix': ({ value }) => ({ ernoqz: eartagPrefix(value('anm_name') || undefined) }),
  'GET /api/Base/GetPhotosConfig': lookup(asked => {
    const { value } = asked
    const farm = farms(asked).find(({ cp_guid }) => cp_guid === value('farm_guid'))
    const kind = value('anm_id') === '0' ? idOfKind(farm?.anm_name) : value('anm_id')
    return photoSlots(value('photo_type'), kind)
  }),
  'GET /api/Base/GetCheckParam': enveloped(asked =>
    parameters(asked).has(keyOf(asked)) ? new Refusal('该地区已填写！') : undefined,
  ),
  'GET /api/Base/GetFillParam': enveloped(asked => {
    parameters(asked).set(keyOf(asked), asked.value('config_value'))
  }),
  'GET /api/Users/GetUserTipsList': lookup(() => [{ tip_content: '请在启运前核对车辆牌照与检疫合格证明是否一致。' }]),
  'GET /api/Base/GetFormIntro': lookup(({ value }) => helps[value('form_flag')] ?? []),
})
