import type { tzapp } from '#requests'
import { AREA } from '../areas/county'
import { type Asked, addCounters, answer, lookup, pageCount, pageOf } from '../core'
import { type Party, plants } from '../counterparts/counterparts'
import { here } from '../counterparts/here'

function found(asked: Asked, among: Party[]) {
  const { value } = asked
  const all = among
    .filter(one => `${one.cp_name}${one.address}`.includes(value('filter_keywords')))
    .map(one => ({ ...one, tzc_leibie: one.cp_type_id === 51 ? 'A' : 'B' }))
    .filter(({ tzc_leibie }) => ['', tzc_leibie].includes(value('filter_tzcleibie')))
  return {
    list: pageOf(all, value('pageIndex'), value('pageSize')),
    totalCount: all.length,
    totalPage: pageCount(all, value('pageSize')),
  }
}

/** Whether a record is of the plant that the request is about; one that names none is about all. */
export const isOfPlant = ({ value }: Asked, { cp_guid }: { cp_guid: string }): boolean =>
  ['', cp_guid].includes(value('cp_guid'))

/** The plants that the request is about. */
export const meant = (asked: Asked): Party[] => here(asked, plants(asked)).filter(one => isOfPlant(asked, one))

addCounters({ plant: asked => ({ cp_tuzai_cnt: meant(asked).length }) })

/** Slaughterhouses to choose from; all of them stand in the county. */
answer({
  'GET /api/TZBase/GetCpTuzaichangChoose': lookup<typeof tzapp.GetCpTuzaichangChoose>(plants),
  'GET /api/TZBase/GetCpTuzaichangList': lookup<typeof tzapp.GetCpTuzaichangList>(asked => found(asked, meant(asked))),
  'GET /api/TZBase/GetCpTuzaichangListOption': lookup<typeof tzapp.GetCpTuzaichangListOption>(asked => {
    const isWanted = ['', AREA.province, AREA.city, AREA.county].includes(asked.value('filter_area'))
    return found(asked, isWanted ? plants(asked) : [])
  }),
})
