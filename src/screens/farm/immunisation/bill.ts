import { type app_sy, asText, getState } from '#requests'
import type { PenEntry } from '../frame'

/** When and where the vaccine was given. */
export interface Use {
  date: string
  pen?: PenEntry
  farmStock: number | string
}

/** The vet-drug system wants every field of a bill, also those that say nothing of an immunisation. */
const empty = (...names: string[]) => Object.fromEntries(names.map(name => [name, '']))

/** The stock-out bill for vaccine that a farm has used: one line for each scan. */
export const billOf = (packages: app_sy.StockItem[], use: Use): app_sy.Bill => ({
  headerData: headerOf(use),
  detailData: packages.map(lineOf),
})

function headerOf({ date, pen, farmStock }: Use): app_sy.Bill['headerData'] {
  const { cp_guid, farm_name, cp_type_id, userid, org_id } = getState()
  return {
    Type: 'YZH',
    InNo: '',
    InType: 'C107',
    SuppierId: cp_guid,
    SuppierName: farm_name,
    SuppierType: cp_type_id,
    CheckMethod: '',
    InMan: asText(userid),
    InEnterId: asText(org_id),
    InDate: date,
    InDesc: 'immune',
    ...empty('Remark', 'RecipeType', 'RecipeNo', 'RecipeSn', 'RecipePath', 'DelRecipePath'),
    ...empty('RefOutType', 'RefOutNo', 'DoctorId', 'OrderId', 'SellWay'),
    QsNo: pen?.name.split(' (')[0] ?? '',
    ...empty('SickReason', 'ZdResult'),
    QsType: pen?.zone ?? '',
    ClQty: asText(farmStock),
    SickQty: '',
  }
}

function lineOf(item: app_sy.StockItem): app_sy.Bill['detailData'][number] {
  const copied = (...names: (keyof app_sy.StockItem)[]) =>
    Object.fromEntries(names.map(name => [name, item[name] ?? '']))
  return {
    InSeq: '',
    InMan: asText(getState().userid),
    ...copied('GoodNo', 'GoodName'),
    GoodPrice: '',
    Unit: item.BigUnit,
    ConvertXS: '',
    ...copied('BigUnit', 'BigUnitQty', 'SmallUnitQty', 'SmallUnit'),
    OutQtyT: '',
    InQty: item.BigUnitQty,
    ...empty('Ammount', 'JiXin', 'UseMethod'),
    ...copied('GoodSpecId', 'GoodSpec', 'PiZhunWenHao', 'BatchNo'),
    ...copied('WareHouseName', 'WareHouseId', 'WareHousePlaceName', 'WareHousePlaceId'),
    ...copied('ManuDate', 'ExpiryDate', 'FromType', 'FromNo', 'FromSeq'),
    ...empty('RefType', 'RefNo', 'RefSeq', 'Remark'),
    IsSm: '1',
    TM: [{ TraceBackId: '', SN: item.SN }],
  }
}
