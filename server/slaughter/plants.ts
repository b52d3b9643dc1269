import type { tzapp } from '#requests'
import { AREA } from '../areas/county'
import { answer, lookup, pageOf } from '../core'
import { plants } from '../counterparts/counterparts'

/** Slaughterhouses to choose from; all of them stand in the county. */
answer({
  'GET /api/TZBase/GetCpTuzaichangChoose': lookup<typeof tzapp.GetCpTuzaichangChoose>(plants),
  'GET /api/TZBase/GetCpTuzaichangListOption': lookup<typeof tzapp.GetCpTuzaichangListOption>(asked => {
    const { value } = asked
    const isWanted = ['', AREA.province, AREA.city, AREA.county].includes(value('filter_area'))
    const found = plants(asked)
      .map((one, place) => ({ tzc_leibie: place ? 'B' : 'A', ...one }))
      .filter(one => isWanted && `${one.cp_name}${one.address}`.includes(value('filter_keywords')))
      .filter(({ tzc_leibie }) => ['', tzc_leibie].includes(value('filter_tzcleibie')))
    const size = Number(value('pageSize')) || 20
    return {
      list: pageOf(found, value('pageIndex'), value('pageSize')),
      totalCount: found.length,
      totalPage: Math.ceil(found.length / size),
    }
  }),
})
