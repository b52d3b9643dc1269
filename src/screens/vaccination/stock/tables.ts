import { columns, PAGE_SIZE } from '#blocks/list'
import { app_fyym } from '#requests'
import { RANGE, rangeText, SHELF_LIFE, VACCINE } from './columns'
import { stockTable } from './StockTable'

const CAME_IN = { 入库人: 'InManName', 入库单位: 'InEnterName', 入库时间: 'InDate', 状态: 'AuditStatus_Val' } as const
const WENT_OUT = {
  出库人: 'OutManName',
  出库单位: 'OutEnterName',
  出库时间: 'OutDate',
  状态: 'AuditStatus_Val',
} as const

const HELD = {
  库存数量: 'StoreQty',
  '出库&报损': 'OutQty',
  已出库: 'OutedQty',
  待出库: 'OutingQty',
  已报损: 'WastedQty',
  待报损: 'WasteingQty',
  待入库: 'IningQty',
} as const

/** For the filters of the server that no screen offers. */
const ANY = ''

export const vaccineInLines = stockTable<app_fyym.VaccineReportRow>({
  search: '输入疫苗名称查询',
  period: true,
  load: (ask, page, { text, from, to }) => ask(app_fyym.GetInListDetail, [PAGE_SIZE, page, ANY, text, from, to]),
  columns: columns({ 入库单号: 'InNo', ...VACCINE, 数量: 'InQty', 批号: 'BatchNo', ...SHELF_LIFE, ...CAME_IN }),
})

export const vaccineOutLines = stockTable<app_fyym.VaccineReportRow>({
  search: '输入疫苗名称查询',
  period: true,
  load: (ask, page, { text, from, to }) => ask(app_fyym.GetOutListDetail, [PAGE_SIZE, page, ANY, text, from, to]),
  columns: columns({ 出库单号: 'OutNo', ...VACCINE, 数量: 'OutQty', 批号: 'BatchNo', ...SHELF_LIFE, ...WENT_OUT }),
})

export const vaccineStore = stockTable<app_fyym.VaccineStoreRow>({
  search: '输入疫苗名称查询',
  load: (ask, page, { text }) => ask(app_fyym.GetYmStore, [PAGE_SIZE, page, text]),
  columns: columns({
    疫苗名称: 'PdtName',
    ...HELD,
    单位: 'Unit',
    规格: 'PdtSpecName',
    含量规格: 'PdtSpecHL',
    批号: 'BatchNo',
    批准文号: 'Pzwh',
    ...SHELF_LIFE,
    生产厂家: 'EnterName',
    机构: 'InEnterName',
  }),
})

export const earTagInLines = stockTable<app_fyym.EarTagReportRow>({
  search: '输入主标查询',
  period: true,
  load: (ask, page, { text, from, to }) => ask(app_fyym.GetEBInListDetail, [PAGE_SIZE, page, ANY, text, from, to]),
  columns: columns({ 入库单号: 'InNo', ...RANGE, 供货单位: 'FromEnterName', ...CAME_IN }),
})

export const earTagOutLines = stockTable<app_fyym.EarTagReportRow>({
  search: '输入主标查询',
  period: true,
  load: (ask, page, { text, from, to }) => ask(app_fyym.GetEBOutListDetail, [PAGE_SIZE, page, ANY, text, from, to]),
  columns: columns({ 出库单号: 'OutNo', ...RANGE, 领用单位: 'ToEnterName', ...WENT_OUT }),
})

export const earTagStore = stockTable<app_fyym.EarTagStoreRow>({
  search: '输入机构名称查询',
  load: (ask, page, { text }) => ask(app_fyym.GetEbStore, [PAGE_SIZE, page, ANY, ANY, text]),
  columns: columns({ 耳标种类: 'EbType', 主标: 'MainCode', ...HELD, 机构: 'InEnterName' }),
  open: ({ InEnterId, MainCode }, view) =>
    void view.open('pages/fyym/eb_store_detail', { extras: { enterid: InEnterId, maincode: MainCode } }),
})

export const earTagMovements = stockTable<app_fyym.EarTagMovement, { enterid: string; maincode: string }>({
  title: '库存明细',
  load: (ask, page, _, { enterid, maincode }) => ask(app_fyym.GetStoreInOut, [PAGE_SIZE, page, enterid, maincode]),
  columns: columns({
    单号: 'InNo',
    入库: 'EbInCount',
    出库: 'EbOutCount',
    操作时间: 'InDate',
    主标: 'MainCode',
    开始耳标: 'BeginCode',
    结束耳标: 'EndCode',
    耳标号段: rangeText,
    审核状态: 'AuditStatus_Val',
  }),
})
