import { expect, test } from 'vitest'
import type { AnySwitches } from '../server/core/world'
import { setSwitches } from './client'
import { settled } from './everyScreen/look'
import { complete, readyFor, send } from './forms/driver'
import { lookAt, type Wishes } from './forms/fill'
import { differences, type Sent, sentTo } from './forms/sent'
import { scanVaccine } from './steps/farmForm'
import { scan } from './steps/vehicles'

// What is sent is what stands in the form: a wrong choice that was corrected leaves nothing behind.

interface Detour {
  form: string
  /** What is entered first, and what then takes its place; everything else is filled both times. */
  wrong: Wishes
  right: Wishes
  /** What else is done for the wrong choice. */
  and?: () => Promise<unknown>
  switches?: AnySwitches
}

const PIGS = { 动物种类: '动物/猪/猪' }
const ON_THE_ROAD = '5101001235'
const FOREIGN = '6201004711'
const ROAD = { 起运地: '西河', 到达地: '东河' }

const detours: Record<string, Detour> = {
  'the farm of a declaration': {
    form: 'pages/jy_shenbao_form2',
    wrong: { 养殖户: '白水种猪场' },
    right: { 养殖户: '王家湾生猪养殖场' },
  },
  'the animals of a declaration for a farm': {
    form: 'pages/jy_shenbao_form2',
    wrong: { 动物种类: '动物/羊/山羊', 耳标: '' },
    right: PIGS,
  },
  'the animals of a declaration': {
    form: 'pages/jy_shenbao_form',
    wrong: { 动物种类: '动物/牛/黄牛' },
    right: PIGS,
  },
  'the farm of a sampling': {
    form: 'pages/jy_shenbao_form_fzzw',
    wrong: { 养殖户: '白水种猪场' },
    right: { 养殖户: '王家湾生猪养殖场' },
  },
  'the certificate of a road check': {
    form: 'pages/qov/fzzw_glfy_form',
    wrong: { 检疫证号: ON_THE_ROAD },
    and: () => lookAt('解析'),
    // What the officer sees of the load is put right; the rest isn't known from this certificate.
    right: { 检疫证号: FOREIGN, 车牌号: 'A12345', 种类: '羊', 调运数量: '7', 单位: '只', 用途: '饲养', ...ROAD },
    switches: { QOV_CONFIG_GLFY: 1 },
  },
  'the consignment of a road check': {
    form: 'pages/qov/fzzw_glfy_form',
    wrong: { 检疫证号类型: '动物A', 种类: '生猪', 用途: '屠宰' },
    right: { 检疫证号类型: '动物B', 种类: '生猪', 用途: '屠宰' },
  },
  'the type of a counterpart': {
    form: 'pages/cp_luru_form',
    wrong: { 监管对象类型: '规模养殖/养殖场' },
    right: { 监管对象类型: '兽药饲料经营/兽药经营企业' },
  },
  'the positioning unit of a vehicle': {
    form: 'pages/clba_form',
    wrong: { 定位器编码: '' },
    and: () => scan('868120100000021'),
    right: { 定位器编码: null },
  },
  'the counts of an entry into a slaughterhouse': {
    form: 'tzpages/jinchang_form',
    wrong: { 检疫数量: '6', 实际数量: '5' },
    right: { 检疫数量: '5', 实际数量: '5' },
  },
  'the vaccine of an immunisation': {
    form: 'pages/mianyi_form_detail',
    wrong: { 疫苗名称: '', 生产厂家: '', 批次号: '' },
    and: () => scanVaccine('810010010000000000000007'),
    right: { 疫苗名称: '猪口蹄疫O型灭活疫苗' },
  },
}

test.for(Object.entries(detours))('%s', async ([, { form: name, wrong, right, and, switches = {} }]) => {
  async function sentBy(...ways: Wishes[]): Promise<Sent | undefined> {
    const form = await readyFor(name)
    await setSwitches(switches)
    await form.open()
    for (const way of ways) {
      await complete({ ...form, wishes: { ...form.wishes, ...way } })
      if (way === wrong) await and?.()
      await settled()
    }
    const said = await send(form)
    const sent = await sentTo(form.to)
    expect(sent, said.join()).toBeDefined()
    return sent
  }
  const straight = await sentBy(right)
  expect(differences(straight, await sentBy(wrong, right))).toEqual([])
})
