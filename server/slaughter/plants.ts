import type { Slaughterhouse } from '../../src/requests/slaughter'
import { AREA } from '../areas/county'
import { answer, lookup, pageOf } from '../core'

const plant = (place: number, cp_name: string, address: string, responsor: string): Slaughterhouse => ({
  cp_guid: `plant-0${place}`,
  cp_name,
  address,
  responsor,
  telno: `1390000010${place}`,
})

const plants = [
  plant(1, '青河县定点屠宰场', '青河县城关镇东街村18号', '屠小宰'),
  plant(2, '白水牛羊屠宰场', '青河县白水镇石桥村3号', '尚白水'),
  plant(3, '柳树禽类屠宰点', '青河县柳树乡大柏村7号', '柳成荫'),
]

/** Slaughterhouses to choose from; all of them stand in the county. */
answer({
  'GET /api/TZBase/GetCpTuzaichangChoose': lookup(() => plants),
  'GET /api/TZBase/GetCpTuzaichangListOption': lookup(({ value }) => {
    const isWanted = ['', AREA.province, AREA.city, AREA.county].includes(value('filter_area'))
    const found = plants.filter(one => isWanted && `${one.cp_name}${one.address}`.includes(value('filter_keywords')))
    const size = Number(value('pageSize')) || 20
    return {
      list: pageOf(found, value('pageIndex'), value('pageSize')),
      totalCount: found.length,
      totalPage: Math.ceil(found.length / size),
    }
  }),
})
