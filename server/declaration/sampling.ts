import type { app, app_qov } from '#requests'
import { type Asked, answer, day, enveloped, lookup, now, pageOf, Refusal, stateOf, textOf } from '../core'
import { type Farm, farmOf, firstFarms } from '../counterparts/counterparts'
import { unitOf } from '../reference/animals'
import { testReport } from './steps'

/** Samples of a herd, which declarations know as a sheet and the swine-fever programme as a test at the origin. */
type HerdSample = app.SamplingSheet & app_qov.OriginSampling & { cp_guid: string }

const samplesOf = ({ cp_guid, cp_name, stock }: Farm): HerdSample[] =>
  [2, 9, 30].map((age, place) => ({
    inspect_guid: `sheet-${cp_guid}-${place + 1}`,
    fzzw_sysno: `CY${day(-age, '').replaceAll('-', '')}${cp_guid.slice(-2)}`,
    cp_guid,
    cp_name,
    jianyi_date: day(-age, ''),
    caiyang_leixing: place ? '血液' : '口鼻拭子',
    inspect_num: Math.min(stock, 40 * (place + 1)),
    jiance_num: 5 * (place + 1),
    jiance_num_unit: '头',
    jiance_jieguo: place ? 1 : 0,
    jiance_organ_name: '青河县动物疫病预防控制中心',
    input_username: '刘官医',
    input_time: day(-age, '10:30'),
  }))

/** The newest first. */
export const herdSamples = stateOf(() =>
  firstFarms.flatMap(samplesOf).sort((one, other) => String(other.input_time).localeCompare(String(one.input_time))),
)

/** What a declaration says of the sampling sheet that it names, if it still does; there is a report once the result is known. */
export function testNamed(asked: Asked, stored?: app.Declaration): Partial<app.Declaration> {
  const sample = herdSamples(asked).find(({ inspect_guid }) => inspect_guid === asked.value('inspect_guid'))
  if (!sample) return stored?.inspect_guid ? { fzzw_sysno: '' } : {}
  const { fzzw_sysno, jianyi_date, caiyang_leixing, caiyang_leixing2, jiance_num, jiance_organ_name } = sample
  return {
    fzzw_sysno,
    jianyi_date,
    caiyang_leixing,
    caiyang_leixing2,
    jiance_num,
    jiance_organ_name,
    group_cnt: Number(sample.inspect_num),
    sample_photos: sample.jiance_jieguo ? [testReport] : [],
  }
}

answer({
  'GET /api/Shenbao/GetCaiyangList': lookup<typeof app.GetCaiyangList>(asked => {
    const { value } = asked
    const own = herdSamples(asked).filter(({ cp_guid }) => cp_guid === value('cp_guid'))
    return { list: pageOf(own, value('PageIndex'), value('PageSize')) }
  }),
  'POST /api/Shenbao/PostAddFzzwSample': enveloped<typeof app.PostAddFzzwSample>((asked, { username }) => {
    const farm = farmOf(asked, 'cp_guid')
    if (!farm) return new Refusal('养殖场不存在！')
    const text = (name: string): string => textOf(asked, name)
    if (!Number(text('jiance_num'))) return new Refusal('抽检数量不允许为空！')
    herdSamples(asked).unshift({
      inspect_guid: crypto.randomUUID(),
      fzzw_sysno: `CY${Date.now()}`,
      cp_guid: farm.cp_guid,
      cp_name: farm.cp_name,
      jianyi_date: text('jianyi_date'),
      caiyang_leixing: text('caiyang_leixing'),
      caiyang_leixing2: text('caiyang_leixing2'),
      inspect_num: Number(text('group_cnt')),
      jiance_num: Number(text('jiance_num')),
      jiance_num_unit: unitOf(text('anm_type').split('/')[1]),
      jiance_organ_name: text('jiance_organ_name'),
      input_username: username,
      input_time: now(),
    })
  }),
})
