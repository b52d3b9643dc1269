/*
 * Keeps the registry of filed enterprises and answers a filtered, paged list of them or a single
 * one by its exact name. The filings are built from a fixed table, with ids and numbers taken from
 * the place in it. Each carries the ids of its province, city and county, so one comparison serves
 * the area filter at all three levels.
 */
import type { app_qov } from '#requests'
import { AREA } from '../areas/county'
import { answer, day, lookup, stateOf } from '../core'
import { paged } from './paged'

/** A filing, with the ids of the areas in which its enterprise lies. */
type Filed = app_qov.Filing & { areas: string[] }

/**
 * Shares its province with `AWAY`: a filter by province finds both groups, one by this county only
 * these.
 */
const HERE = { ddd_area: '青林省安宁市青河县', areas: [AREA.province, AREA.city, AREA.county] }
const AWAY = {
  ddd_area: '青林省临江市江北区',
  areas: [AREA.province, '00000000-0000-0000-0002-000000000000', '00000000-0000-0000-0002-000000000100'],
}

const ENTERPRISES = [
  { ...HERE, ddd_type: 1, ddd_name: '王家湾生猪养殖场', ddd_addr: '青山乡王家湾村', ddd_niannum: 6000 },
  { ...HERE, ddd_type: 1, ddd_name: '白水牧业有限公司', ddd_addr: '白水镇石桥村8号', ddd_niannum: 12000 },
  { ...AWAY, ddd_type: 1, ddd_name: '江口种猪场', ddd_addr: '江口镇沿江路2号', ddd_niannum: 30000 },
  { ...HERE, ddd_type: 2, ddd_name: '青河县定点屠宰场', ddd_addr: '城关镇河湾村', ddd_niannum: 20 },
  { ...AWAY, ddd_type: 2, ddd_name: '临江肉类联合加工厂', ddd_addr: '渡头镇工业园', ddd_niannum: 50 },
]

/** The point-to-point registry. */
export const filings = stateOf((): Filed[] =>
  ENTERPRISES.map((enterprise, place) => ({
    ...enterprise,
    ddd_guid: `filing-${place + 1}`,
    ddd_docsn: `DDD${26001 + place}`,
    ddd_contact: ['王大山', '白有福', '江海'][place % 3],
    ddd_telno: `1380000510${place}`,
    ddd_renzheng: `动防合字第${260101 + place}号`,
    ddd_jiance: enterprise.ddd_type === 2 ? '自建实验室，批批检测' : '',
    ddd_auditorg: '青林省农业农村厅',
    create_time: day(-30 - place),
    create_username: '刘官医',
  })),
)

answer({
  'GET /api/QOV/GetListDDD2': lookup<typeof app_qov.GetListDDD2>(asked => {
    const { value } = asked
    // Each filter puts a neutral value among the accepted ones. Type 0 lets all types through, and
    // so does an empty type, since `Number('')` is 0; an empty area lets all areas through.
    const found = filings(asked)
      .filter(({ ddd_type }) => [0, ddd_type].includes(Number(value('filter_type'))))
      .filter(({ areas }) => ['', ...areas].includes(value('filter_area')))
      .filter(({ ddd_name, ddd_docsn }) => `${ddd_name} ${ddd_docsn}`.includes(value('filter_keywords')))
    // `totalContent` counts the filtered filings, not just those on the page.
    return { ...paged(asked, found), totalContent: found.length }
  }),
  'GET /api/QOV/GetModelDDD2': lookup<typeof app_qov.GetModelDDD2>(asked =>
    filings(asked).find(({ ddd_name }) => ddd_name === asked.value('ddd_name')),
  ),
})
