import { placeOf } from '#blocks/map'
import { usePosition } from '#blocks/phone'
import { RecordRows } from '#blocks/record'
import { alert, defineScreen, showWay } from '#platform'
import type { app } from '#requests'
import { CounterpartPage, type ForTask, zoning } from './CounterpartPage'
import { Environment } from './Environment'
import { archiveLink, countOf, findingLinks, listLink, mayFile, type Origin, toFiling } from './links'
import { breedingSows, FARM, type Line, lines, officialsWithPhones, pigStock } from './rows'
import { type DetailFunctions, type Sought, useCounterpart } from './useCounterpart'

type Located = Omit<Sought, 'data_id'> & Origin & ForTask & { param_farm_guid?: string }

const own: Line[] = [
  ...lines({ doc_sn: '档案编号', contactor: '联系人' }, ''),
  ...lines({ responsor: '负责人', telno: '联系方式' }),
  ...lines({ idno: '身份证号', ...FARM, shed_in: '年存栏', shed_out: '年出栏' }, ''),
  ...pigStock.map((stock): Line => ({ ...stock, when: ({ anm_name }) => anm_name === '猪' })),
  breedingSows,
  ...officialsWithPhones,
  { label: '位置坐标', value: one => placeOf(one) && `${one.longitude} , ${one.latitude}`, otherwise: '暂未采集' },
]

/** A counterpart for those who go there: the phone's map shows the way. */
export default defineScreen<Located, DetailFunctions>(view => {
  const counterpart = useCounterpart({ ...view.extras, data_id: view.extras.param_farm_guid }, 'barcode_scan')
  const phone = usePosition()

  function navigate(record: app.Counterpart): void {
    const here = placeOf(phone)
    const there = placeOf(record)
    if (!there) void alert('位置坐标暂未采集！无法导航！')
    else if (!here) void alert('当前位置定位失败！无法导航！')
    else showWay(here, there, record.address ?? '')
  }

  const links = (record: app.Counterpart) => [
    listLink(record.cp_guid, '出证记录', 'jy_shenbao_list_sub', countOf(record.shenbao_cz_cnt)),
    ...findingLinks(record),
  ]

  const fields = (record: app.Counterpart) => [
    <RecordRows record={record} rows={own} />,
    <Environment of={record} withoutCode="" />,
  ]

  return () => (
    <CounterpartPage
      title="监管对象信息"
      from={counterpart}
      edit={mayFile() && (({ cp_guid, cp_type_id }) => toFiling(cp_guid, cp_type_id))}
      links={links}
      first={record => [{ title: '导航', open: () => navigate(record) }, archiveLink(view, record.cp_guid)]}
      v-slots={{ default: fields, labels: zoning }}
    />
  )
})
