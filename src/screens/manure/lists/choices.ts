import { PAGE_SIZE, TONES } from '#blocks/list'
import { callIn, toast } from '#platform'
import { app, app_fw, codeOf, workingArea } from '#requests'
import { amountOf, shownCollection } from './collection'
import { manureList } from './manureList'

interface Purpose {
  data_title?: string
  data_enterFlag?: string
}

interface Storing extends Record<'ruku_id' | 'handler_id', string | number> {
  /** What was chosen before, with commas between the ids. */
  from_ids?: string
}

export const collections = manureList<app_fw.CollectionRow, Storing>({
  title: '入库单选择',
  empty: '没有待入库的收集单',
  load: (ask, page, keyword, { handler_id, ruku_id, from_ids = '' }) =>
    ask(app_fw.GetStorableList, [page, keyword, { handler_id, ruku_id, from_ids }]),
  shown: shownCollection,
  several: {
    none: '请选择收集单',
    keyOf: ({ shouji_id }) => String(shouji_id),
    before: ({ from_ids = '' }) => from_ids.split(','),
    // A storage-in record has room for one kind and one plate.
    fits(one, chosen) {
      const fits = chosen.every(({ poo_type, truck_no }) => poo_type === one.poo_type && truck_no === one.truck_no)
      if (!fits) toast('只能选择同一车辆、同一粪污类别的收集单')
      return fits
    },
  },
  answer(opener, ...chosen) {
    const [{ poo_type, truck_no, driver_name, cp_name }] = chosen
    const ids = chosen.map(({ shouji_id }) => shouji_id).join()
    callIn(opener, 'setshuju', ids, poo_type, truck_no, amountOf(chosen), driver_name, cp_name)
  },
})

export const devices = manureList<app_fw.DeviceRow, Purpose & { poo_type: string }>({
  title: '入库设施列表',
  empty: '没有可存放该类粪污的设施',
  load: (ask, page, keyword, { poo_type }) => ask(app_fw.GetDeviceList, [page, keyword, { poo_type }]),
  shown: ({ device_name, volume }) => ({ title: device_name, lines: [[`容积 ${volume ?? '-'} m³`]] }),
  answer: (opener, { device_id, device_name }) => void callIn(opener, 'setyzh', String(device_id), device_name),
})

export const farms = manureList<app.CounterpartRow, Purpose>({
  title: '养殖户列表',
  search: '输入名称、负责人或电话查询',
  empty: '没有找到养殖户',
  async load(ask, page, keyword) {
    // The server knows farms as those for whom one may declare.
    const reply = await ask(app.GetCpList, [PAGE_SIZE, page, keyword, '', '', 'shenbao', '', '', workingArea()])
    return reply && { list: reply.Counterpart }
  },
  shown: ({ cp_name, responsor, telno, town }) => ({
    title: cp_name,
    lines: [[`${responsor ?? ''} ${telno ?? ''}`, town ?? '']],
  }),
  picks: ({ data_title }) => data_title === 'yzhxz',
  answer: (opener, { cp_guid, cp_name }) => void callIn(opener, 'setyzh', cp_guid, cp_name),
})

export const outstocks = manureList<app_fw.OutstockRow, Purpose>({
  title: '自建处理厂出库列表',
  empty: '暂无出库单',
  load: (ask, page, keyword, { data_enterFlag: flag = '' }) => ask(app_fw.GetOutstockList, [page, keyword, { flag }]),
  shown: one => ({
    title: one.outstock_code,
    what: `${one.poo_type} ${one.export_amount ?? 0} m³`,
    state: codeOf(one.returned) ? { text: '已还田', colour: TONES.green } : { text: '未还田' },
    lines: [[one.farm_name, one.export_date]],
  }),
  picks: ({ data_title }) => data_title === 'rkdxz',
  answer: (opener, { outstock_id, outstock_code }) => void callIn(opener, 'setckd', outstock_id, outstock_code),
})

export const planters = manureList<app_fw.PlanterRow, Purpose>({
  title: '种植户列表',
  search: '输入种植户名称查询',
  empty: '没有找到种植户',
  load: (ask, page, keyword) => ask(app_fw.GetPlanterList, [page, keyword, {}]),
  shown: one => ({ title: one.planter_name, what: `种植面积 ${one.plant_area ?? '-'} 亩`, lines: [[one.address]] }),
  picks: ({ data_title }) => data_title === 'zzhxz',
  answer: (opener, one) => void callIn(opener, 'setzzh', one.planter_id, one.planter_name, one.plant_area),
})
