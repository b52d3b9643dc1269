import { expect, test } from 'vitest'
import type { AnySwitches } from '../server/core/world'
import { restartClient, setSwitches } from './client'
import { openerOf, readyFor } from './forms/driver'
import { entriesOf, fillForm, type Wishes } from './forms/fill'
import { type Form, forms } from './forms/table'
import { scanVaccine } from './steps/farmForm'
import { scanCertificate } from './steps/vehicles'
import { button } from './user'

// Only its user changes what he has said. What a form has filled in by itself goes with what it came from.

interface Correction {
  form: string
  extras?: Form['extras']
  switches?: AnySwitches
  /** What is done before anything is entered. */
  first?: () => Promise<unknown>
  /** What the user says, and what he then puts right. */
  said: Wishes
  right: Wishes
  /** All else that is another thing then. */
  follows: Record<string, string>
}

const inspects = 'pages/jy_shenbao_form_detail inspects'
/** Its number was left open. */
const inspection = { form: inspects, extras: forms[inspects]?.next }
const forFarm = { form: 'pages/jy_shenbao_form2', right: { 养殖户: '王家湾生猪养殖场' } }
const FARM = { 动物种类: '动物/猪/猪', 养殖户: '白水种猪场', 采样单: '' }
const immunisation = { form: 'pages/mianyi_form_detail', right: { 圈舍号: '1号舍' } }
const breed = { said: { 动物种类: '动物/猪/种猪' }, right: { 动物种类: '动物/猪/猪' }, follows: { 屠宰场: '' } }

const corrections: Record<string, Correction> = {
  'the number of animals, which all pass': {
    ...inspection,
    said: { 数量: '22', 检疫合格数量: '' },
    right: { 数量: '25' },
    follows: { 检疫合格数量: '25' },
  },
  'the number of animals, of which some pass': {
    ...inspection,
    said: { 数量: '22', 检疫合格数量: '2' },
    right: { 数量: '25' },
    follows: {},
  },
  'the number of animals, of which just as many pass': {
    ...inspection,
    said: { 数量: '22', 检疫合格数量: '22' },
    right: { 数量: '25' },
    follows: {},
  },
  'the number of animals, of which nobody has said how many pass': {
    ...inspection,
    said: { 数量: '22', 检疫合格数量: null },
    right: { 数量: '25' },
    follows: {},
  },
  'the farm whose owner was named': {
    ...forFarm,
    said: { ...FARM, 货主身份证号: '', 货主联系电话: '', 货主: '贩子李四' },
    follows: { 货主身份证号: '510100197001010011', 货主联系电话: '13900000001' },
  },
  'the farm whose telephone was typed': {
    ...forFarm,
    said: { ...FARM, 货主联系电话: '13811110000' },
    follows: { 货主: '王家湾生猪养殖场', 货主身份证号: '510100197001010011' },
  },
  'the animals and their farm, whose owner was named': {
    form: 'pages/jy_shenbao_form2',
    said: { ...FARM, 货主: '贩子李四', 货主联系电话: '13811110000', 货主身份证号: '' },
    right: { 动物种类: '动物/牛/黄牛', 养殖户: '青山牛场' },
    follows: { 货主身份证号: '510100197001010022', 具体地址: '', 耳标号: '' },
  },
  'the breed that a farm declares': { form: 'pages/jy_shenbao_form', ...breed },
  'the breed that is declared for a farm': { form: 'pages/jy_shenbao_form2', ...breed },
  'the pen that was immunised as a whole': {
    ...immunisation,
    said: { 圈舍号: '2号舍' },
    follows: { 免疫数量: '86' },
  },
  'the pen of which some were immunised': {
    ...immunisation,
    said: { 圈舍号: '2号舍', 免疫数量: '50' },
    follows: {},
  },
  'the pen, which holds fewer than were immunised': {
    ...immunisation,
    said: { 圈舍号: '2号舍', 免疫数量: '300' },
    follows: {},
  },
  'the pen to which its user comes back': {
    form: 'pages/mianyi_form_detail',
    first: () => fillForm({ 圈舍号: '3号舍', 免疫数量: '300' }, { only: true }),
    said: { 圈舍号: '1号舍' },
    right: { 圈舍号: '3号舍' },
    follows: {},
  },
  'the vaccine whose bottle was read': {
    ...immunisation,
    said: { 疫苗名称: '猪瘟疫苗', 生产厂家: '安宁', 批次号: 'B1' },
    right: { 疫苗名称: '猪瘟活疫苗' },
    follows: {},
  },
  'the vaccine that was scanned, but for its batch': {
    ...immunisation,
    first: () => scanVaccine('810010010000000000000007'),
    said: { 生产厂家: '', 批次号: 'B1' },
    right: { 疫苗名称: '猪瘟活疫苗' },
    follows: { 生产厂家: '' },
  },
  'the passage of a lorry whose animals were counted': {
    form: 'pages/qov/fzzw_glfy_form',
    switches: { QOV_CONFIG_GLFY: 1 },
    said: { 调运数量: '60', 检查数量: '59', 放行数量: '58' },
    right: { 通行情况: '不放行' },
    follows: { 放行数量: '0' },
  },
  'the batch of meat that was counted': {
    form: 'tzpages/rppzjc_form',
    said: { 货主姓名: '赵立新', 检验数量: '', 合格数量: '1' },
    right: { 货主姓名: '张大山' },
    follows: { 屠宰数量: '10', 检验数量: '10' },
  },
  'the kind of stored goods': {
    form: 'pages/caigou_form',
    extras: { data_id: 'farm-01-buy-4' },
    said: { 类别: '商品饲料', 名称: '鱼粉', 单位: '吨' },
    right: { 类别: '原料' },
    follows: {},
  },
  'the kind of new goods': {
    form: 'pages/caigou_form',
    said: { 类别: '商品饲料', 名称: '鱼粉', 单位: '吨', 数量: '3' },
    right: { 类别: '原料' },
    follows: {},
  },
  'the purchase of goods that were in store, at another price': {
    form: 'pages/caigou_form',
    said: { 单价: '5', 数量: '3' },
    right: { 操作: '补充库存' },
    follows: { 名称: '玉米 (库存500公斤)' },
  },
  'the purchase of goods that are in store in another unit': {
    form: 'pages/caigou_form',
    said: { 单位: '吨', 单价: '2600', 数量: '3' },
    right: { 操作: '补充库存' },
    follows: { 名称: '玉米 (库存500公斤)', 单价: '2.6', 数量: '' },
  },
  'the certificate that was scanned for a trip': {
    form: 'pages/clba_ksxc',
    async first() {
      await scanCertificate('https://example.org/5101001235')
      await button('立即填入').click()
    },
    said: { 运输数量: '50', 检疫证编号: '' },
    right: { 检疫证编号: '5101001234' },
    follows: { 运输种类: '', 用途: '', 启运地点: '', 具体地址: '' },
  },
  'the kind of goods that its list has named': {
    form: 'pages/caigou_form',
    said: { 单位: '吨', 数量: '3' },
    right: { 类别: '疫苗' },
    follows: { 名称: '口蹄疫O型灭活疫苗' },
  },
}

const cases = Object.entries(corrections).flatMap(([name, correction]) => [
  { name, isDraft: false, ...correction },
  // What comes back from a draft was said earlier.
  ...(forms[correction.form]?.draft ? [{ name: `${name}, in a draft`, isDraft: true, ...correction }] : []),
])

test.for(cases)('puts right $name', async ({ form, extras, switches = {}, first, isDraft, said, right, follows }) => {
  const { wishes } = await readyFor(form)
  await setSwitches(switches)
  const open = await openerOf(form, extras)
  await open()
  await first?.()
  await fillForm({ ...wishes, ...said })
  if (isDraft) {
    await restartClient()
    await open()
    // Nobody's signature is kept.
    await fillForm({}, { only: true })
  }
  const before = entriesOf()
  await fillForm(right, { only: true })
  const others = entriesOf().filter(entry => !before.includes(entry) && !((entry.split(' ')[0] as string) in right))
  expect(others).toEqual(Object.entries(follows).map(entry => entry.join(' ')))
})
