/*
 * Answers what the client asks about settings: switches, ear-tag prefixes, photo slots, tips and
 * help for form fields. The one thing that changes is the map of parameters, which GetFillParam
 * fills by area and key, GetCheckParam tests, and the system information reads for TRUCK_RECORDER.
 */
import type { app } from '#requests'
import { type Asked, answer, enveloped, forAnyone, lookup, photoSlots, Refusal, stateOf, switchesOf } from '../core'
import { farmOf } from '../counterparts/counterparts'
import { eartagPrefix, kindOf } from './animals'

/**
 * Help by form flag; a form that isn't listed gets an empty list.
 */
const helps: Record<string, app.FieldHelp[]> = {
  slform: [
    { key_text: 'food_name', explain: '请选择已在投入品中登记的饲料，未登记的饲料可直接填写名称。' },
    { key_text: 'feed_num', explain: '填写该圈舍当日（或所选时段内）的总用量。' },
  ],
}

/** Values that the areas have filled in, by area and key. */
const parameters = stateOf(() => new Map<string, string>())
/**
 * Gives undefined until a value has been filled in.
 */
export const parameterOf = (asked: Asked, area: unknown, key: string) => parameters(asked).get(`${area} ${key}`)
/**
 * Must build the key just as parameterOf does, area first and one space between, or stored values
 * won't be found.
 */
const keyOf = ({ value }: Asked): string => `${value('area_id')} ${value('config_key')}`

/** What the server says about areas, forms and photos. */
answer({
  'GET /api/base/getsysinfo': forAnyone<typeof app.getSysInfo>(asked => ({
    ...switchesOf(asked),
    TRUCK_RECORDER: parameterOf(asked, asked.value('area_id'), 'TRUCK_RECORDER'),
  })),
  'GET /api/Kestrav/GetSysAreaConfig': forAnyone<typeof app.GetSysAreaConfig>(() => ({ ernoqz: eartagPrefix() })),
  'GET /api/Kestrav/GetErnoPrefix': forAnyone<typeof app.GetErnoPrefix>(({ value }) => ({
    ernoqz: eartagPrefix(value('anm_name') || undefined),
  })),
  'GET /api/Base/GetPhotosConfig': lookup<typeof app.GetPhotosConfig>(asked => {
    const { value } = asked
    const farm = farmOf(asked)
    // The id '0' stands for no particular animal, so the kind that the farm keeps decides. Other
    // ids may be those of a breed, which kindOf turns into its kind.
    const kind = value('anm_id') === '0' ? farm?.anm_name : kindOf(value('anm_id'))
    return photoSlots(value('photo_type'), kind)
  }),
  'GET /api/Base/GetCheckParam': enveloped<typeof app.GetCheckParam>(asked =>
    parameters(asked).has(keyOf(asked)) ? new Refusal('该地区已填写！') : undefined,
  ),
  'GET /api/Base/GetFillParam': enveloped<typeof app.GetFillParam>(asked => {
    parameters(asked).set(keyOf(asked), asked.value('config_value'))
  }),
  'GET /api/Users/GetUserTipsList': lookup<typeof app.GetUserTipsList>(() => [
    { tip_content: '请在启运前核对车辆牌照与检疫合格证明是否一致。' },
  ]),
  'GET /api/Base/GetFormIntro': lookup<typeof app.GetFormIntro>(({ value }) => helps[value('form_flag')] ?? []),
})
