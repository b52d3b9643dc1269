import { alert, toast, useView } from '#platform'
import { type Ask, alertReason, app_sy, codeOf, never, relogin, uploading, useAsk } from '#requests'
import { billOf, type Use } from './bill'

/** The packages of vaccine that the farmer scans, and the bill that takes just these out of the farm's vet-drug stock. */
export function useStockOut(packages: app_sy.StockItem[], onFound: (item: app_sy.StockItem) => unknown) {
  const view = useView()
  const ask = useAsk()

  async function lookUp(code: string): Promise<void> {
    const reply = await ask(app_sy.GetInfoBySN_v163, [code], { wait: '正在获取二维码数据，请稍等…' })
    if (!reply) return
    const item = codeOf(reply.result) === 1 && reply.resultTable?.[0]?.[0]
    if (!item) return (reply.result < 0 ? alert : toast)(reply.message || '未查询到该追溯码的信息！')
    if (packages.some(({ SN }) => SN === item.SN)) return toast('该追溯码已扫描！')
    packages.push(item)
    onFound(item)
  }
  view.functions({ scaned: (_type: string, code: string) => lookUp(code) })

  return {
    scan: (): void => void view.open('sy/barcode_scan', { id: 'barcode_scan1' }),

    /** The bill goes also without any package. Answers whether it is saved. */
    async send(ask: Ask, use: Use): Promise<boolean> {
      const reply = await ask(app_sy.SaveWithPicH, [billOf(packages, use)], { ...uploading, isRefusal: never })
      if (!reply) return false
      const answer: app_sy.Answer | null = JSON.parse(reply.responseText)
      const result = Number(answer?.result ?? 0)
      if (result === -9) void relogin()
      else if (result !== 1) void alertReason(answer?.message ?? '')
      return result === 1
    },
  }
}
