import { picker } from '#blocks/pickers'
import { alert, toast, type View } from '#platform'
import { type Ask, app, codeOf, isAmong, type Policy } from '#requests'
import { type Entered, type Entry, NO, YES } from './checkTable'

const CODE_LENGTH = 24

const LINES: [caption: string, field: keyof app.TracedProduct][] = [
  ['产品名称：', 'cpname'],
  ['商品名：', 'spm'],
  ['剂型：', 'jxname'],
  ['最小包装单位：', 'minpackunit'],
  ['最小贴码单位：', 'mintagunit'],
  ['批号：', 'ph'],
  ['批准文号：', 'pzwh'],
  ['生产企业：', 'qyname'],
  ['生产日期：', 'scrq'],
  ['产品规格：', 'specification'],
  ['失效日期：', 'sxrq'],
]

const orgResult = (result: unknown, code: string, product: app.TracedProduct): string =>
  [
    `类型：${codeOf(result) === 1 ? '单品码' : '箱码'}`,
    `追溯码：${code}`,
    ...LINES.map(([caption, field]) => caption + (product[field] ?? '')),
  ].join('\n')

const isKnown = ({ result }: app.TraceReply): boolean => isAmong(result, [1, 2])
const productOf = ({ resultTable }: app.TraceReply): app.TracedProduct | undefined => resultTable?.[0]?.[0]

const failed = (): void => toast('请求出错！')

/** Anybody may ask, so no login can be lost. A known code without its product says no more than no reply. */
const lookingUp: Policy<app.TraceReply> = {
  wait: '正在获取二维码数据，请稍等…',
  offline: failed,
  failed,
  lost: () => false,
  isRefusal: reply => codeOf(reply.result) === undefined || (isKnown(reply) && !productOf(reply)),
  refused: failed,
}

const NOT_RESOLVED = '二维码无法识别'

/** What a scanned code says of its item: yes with the product as the remark, or no. */
async function lookUp(ask: Ask, scanned: string): Promise<Partial<Entered>> {
  const code = scanned.slice(0, CODE_LENGTH)
  const reply = await ask(app.GetEwmMed, [code], lookingUp)
  const product = reply && productOf(reply)
  if (product && isKnown(reply)) return { answer: YES, remark: orgResult(reply.result, code, product) }
  if (reply) void alert(reply.message || NOT_RESOLVED)
  return { answer: NO, remark: NOT_RESOLVED }
}

/** Lets the user scan the trace code on a package of vet drugs. */
export const scanTraceCode = (view: View, ask: Ask, entry: Entry): Promise<unknown> =>
  picker('sy/barcode_scan', 'scaned')(view, {}, async (_type, scanned = '') =>
    Object.assign(entry, await lookUp(ask, scanned)),
  )
