import type { app } from '#requests'
import { answer, day, lookup, pageOf } from '../core'
import { type Farm, farmOf } from '../counterparts/counterparts'

const sheetsOf = ({ cp_guid }: Farm): app.SamplingSheet[] =>
  [2, 9, 30].map((age, place) => ({
    inspect_guid: `sheet-${cp_guid}-${place + 1}`,
    fzzw_sysno: `CY${day(-age, '').replaceAll('-', '')}${cp_guid.slice(-2)}`,
    jianyi_date: day(-age, ''),
    caiyang_leixing: place ? '血液' : '口鼻拭子',
    jiance_num: 5 * (place + 1),
    jiance_organ_name: '青河县动物疫病预防控制中心',
  }))

answer({
  'GET /api/Shenbao/GetCaiyangList': lookup<typeof app.GetCaiyangList>(asked => {
    const { value } = asked
    const farm = farmOf(asked, 'cp_guid')
    return { list: pageOf(farm ? sheetsOf(farm) : [], value('PageIndex'), value('PageSize')) }
  }),
})
