import type { app } from '#requests'
import { answer, lookup, pageOf } from '../core'
import { kindOf } from '../reference/animals'
import { counterparts, farmOf, farms } from './counterparts'

answer({
  'GET /api/Counterpart/GetCpList_v133': lookup<typeof app.GetCpList>(asked => {
    const { value } = asked
    const kind = kindOf(value('anm_type_id'))
    const found = farms(asked).filter(
      farm =>
        (!kind || farm.anm_name === kind) &&
        farm.town.includes(value('town')) &&
        [farm.cp_name, farm.responsor, farm.telno].some(text => text.includes(value('search'))),
    )
    const rows = found.map(farm => ({ ...farm, cp_type_name: farm.iset ? '散养户' : '养殖场' }))
    return { Counterpart: pageOf(rows, value('PageIndex'), value('PageSize')), total: rows.length }
  }),
  'GET /api/Counterpart/GetCpInfo': lookup<typeof app.GetCpInfo>(asked =>
    counterparts(asked).find(({ cp_guid }) => cp_guid === asked.value('cp_guid')),
  ),
  'GET /api/Counterpart/GetCpSbinfo': lookup<typeof app.GetCpSbinfo>(asked => {
    const farm = farmOf(asked, 'cp_guid')
    return { address: farm?.address ?? '', cunlan: farm ? `${farm.stock}${farm.anm_unit}` : '' }
  }),
})
