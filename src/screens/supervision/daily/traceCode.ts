import { picker } from '#blocks/pickers'
import { alert, toast, type View, wait } from '#platform'
import { answerTo, app, codeOf, isAmong } from '#requests'
import { type Entered, NO, YES } from '../checkTable/checkTable'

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

/** What a scanned code says of its item: yes with the product as the remark, or no. */
async function lookUp(scanned: string): Promise<Partial<Entered>> {
  const code = scanned.slice(0, CODE_LENGTH)
  const asked = await answerTo(app.GetEwmMed, [code]).finally(wait('正在获取二维码数据，请稍等…'))
  if (asked.code === 1 && asked.content) {
    const { result, resultTable, message } = asked.content
    const product = isAmong(result, [1, 2]) && resultTable?.[0]?.[0]
    if (product) return { answer: YES, remark: orgResult(result, code, product) }
    void alert(message || NOT_RESOLVED)
  } else toast('请求出错！')
  return { answer: NO, remark: NOT_RESOLVED }
}

const NOT_RESOLVED = '二维码无法识别'

/** Lets the user scan the trace code on a package of vet drugs. */
export const scanTraceCode = (view: View, enter: (entered: Partial<Entered>) => void): Promise<unknown> =>
  picker('sy/barcode_scan', 'scaned')(view, {}, async (_type, scanned = '') => enter(await lookUp(scanned)))
