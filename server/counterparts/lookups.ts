import type { app } from '#requests'
import { answer, lookup, pageOf } from '../core'
import { kindOf } from '../reference/animals'
import { counterparts, farmOf, farms, type Party, typeName } from './counterparts'
import { here } from './here'

answer({
  'GET /api/Counterpart/GetCpList_v133': lookup<typeof app.GetCpList>(asked => {
    const { value } = asked
    const kind = kindOf(value('anm_type_id'))
    const among: Party[] = value('filter') === 'shenbao' ? farms(asked) : counterparts(asked)
    const found = here(asked, among).filter(
      party =>
        ['', String(party.cp_type_id)].includes(value('cp_type_id')) &&
        (!kind || party.anm_name === kind) &&
        party.town.includes(value('town')) &&
        [party.cp_name, party.responsor, party.telno].some(text => text.includes(value('search'))),
    )
    const rows = found.map(party => ({ ...party, cp_type_name: typeName(party) }))
    return { Counterpart: pageOf(rows, value('PageIndex'), value('PageSize')), total: rows.length }
  }),
  'GET /api/Counterpart/GetCpSbinfo': lookup<typeof app.GetCpSbinfo>(asked => {
    const farm = farmOf(asked, 'cp_guid')
    return { address: farm?.address ?? '', cunlan: farm ? `${farm.stock}${farm.anm_unit}` : '' }
  }),
})
