import { alert, toast, useView } from '#platform'
import { type Ask, alertReason, app_sy, asText, codeOf, getState, uploading, useAsk } from '#requests'
import type { PenEntry } from '../frame'

/** When and where the vaccine was given. */
interface Use {
  date: string
  pen?: PenEntry
  farmStock: number | string
}

/** The vet-drug system wants every field of a bill, also those that say nothing of an immunisation. */
const empty = (...names: string[]) => Object.fromEntries(names.map(name => [name, '']))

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

/**
 * The packages of vaccine that the farmer scans, and the bill that takes just these out of the farm's vet-drug stock, with a
 * line for each of them.
 */
export function useStockOut(packages: app_sy.StockItem[], onFound: (item: app_sy.StockItem) => unknown) {
  const view = useView()
  const ask = useAsk()

  async function lookUp(code: string): Promise<void> {
    const reply = await ask(app_sy.GetInfoBySN_v163, [code], { wait: '正在获取二维码数据，请稍等…' })
    if (!reply) return
    const item = codeOf(reply.result) === 1 && reply.resultTable?.[0]?.[0]
    if (!item) return (reply.result < 0 ? alert : toast)(reply.message || '未查询到该追溯码的信息！')
    onFound(item)
    if (packages.some(({ SN }) => SN === item.SN)) return toast('该追溯码已扫描！')
    packages.push(item)
  }
  view.functions({ scaned: (_type: string, code: string) => lookUp(code) })

  return {
    scan: (): void => void view.open('sy/barcode_scan', { id: 'barcode_scan1' }),

    /** The bill goes also without any package. Answers whether it is saved. */
    async send(ask: Ask, use: Use): Promise<boolean> {
      const bill = { headerData: headerOf(use), detailData: packages.map(lineOf) }
      const reply = await ask(app_sy.SaveWithPicH, [bill], {
        ...uploading,
        lost: answer => codeOf(answer?.result) === -9,
        isRefusal: ({ result }) => codeOf(result) !== 1,
        refused: ({ message }) => alertReason(message ?? ''),
      })
      return !!reply
    },
  }
}
