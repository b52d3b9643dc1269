/*
 * Answers the lookups behind the choices in forms. Most come from constant lists here or from the
 * animal tables, turned into one of two shapes: named gives rows with a pname, numbered and type
 * give picker entries with a value and a text. The intended uses of animals depend on the farm as
 * well.
 */
import type { app, Option, PickerEntry } from '#requests'
import { answer, forAnyone, lookup, optionList } from '../core'
import { farms } from '../counterparts/counterparts'
import { animalKinds, animalTree } from './animals'

const goods: Record<string, string[]> = {
  原料: ['玉米', '豆粕', '麦麸', '鱼粉', '预混料'],
  商品饲料: ['仔猪配合饲料', '育肥猪配合饲料', '母猪配合饲料', '蛋鸡配合饲料'],
  疫苗: ['口蹄疫O型灭活疫苗', '猪瘟活疫苗', '猪伪狂犬病活疫苗', '重组禽流感病毒灭活疫苗', '小反刍兽疫活疫苗'],
  兽药: ['氟苯尼考粉', '阿莫西林可溶性粉', '伊维菌素注射液'],
  消毒药: ['过硫酸氢钾复合物粉', '戊二醛溶液', '聚维酮碘溶液'],
}

/**
 * The order matters: a request with need_type '0' gets the first two.
 */
const vaccines: app.HotName[] = [
  { name: '猪口蹄疫O型灭活疫苗', factory: '中原生物制品厂' },
  { name: '猪瘟活疫苗（传代细胞源）', factory: '青林生物科技有限公司' },
  { name: '重组禽流感病毒三价灭活疫苗', factory: '东河动物保健品厂' },
  { name: '小反刍兽疫活疫苗', factory: null },
]

/**
 * Takes a number but stores a string, since picker values are strings. An entry without children
 * is a leaf.
 */
const type = (value: number, text: string, children?: PickerEntry[]): PickerEntry => ({
  value: String(value),
  text,
  children,
})

/**
 * The numbers are ids and follow no order, but each occurs once in the tree. 0 must stay free for
 * the entry 全部, which is put in front when the list is requested.
 */
export const counterpartTypes: PickerEntry[] = [
  type(1, '规模养殖', [type(41, '养殖场'), type(42, '养殖小区'), type(43, '种畜禽场')]),
  type(37, '散养户'),
  type(5, '屠宰加工', [type(51, '生猪定点屠宰场'), type(52, '牛羊屠宰场'), type(53, '家禽屠宰场')]),
  type(24, '兽药饲料生产', [type(27, '兽药生产企业'), type(16, '饲料生产企业')]),
  type(25, '兽药饲料经营', [type(3, '兽药经营企业'), type(28, '饲料经营企业')]),
  type(33, '动物诊疗', [type(32, '动物诊疗机构')]),
  type(26, '其它', [type(19, '动物经纪人'), type(20, '无害化处理场')]),
]

export const riskLevels: PickerEntry[] = [type(1, 'A'), type(2, 'B'), type(3, 'C')]

/**
 * The default turns an unknown key, for which the lookup gives undefined, into an empty list.
 */
const named = (names: string[] = []): Option[] => names.map(pname => ({ pname }))
/**
 * Values count from 1 by position: under 原料, 玉米 is '1' and 豆粕 '2'. Inserting a name in the middle
 * would shift the values after it.
 */
const numbered = (names: string[] = []): PickerEntry[] => names.map((text, place) => type(place + 1, text))

/** What the forms offer for choice. */
answer({
  'GET /api/Kestrav/GetOption': lookup<typeof app.GetOption>(({ value }) => named(optionList(value('id')))),
  'GET /api/Kestrav/getyongtu': lookup<typeof app.getyongtu>(asked => {
    const { value } = asked
    // Sale of piglets is offered only if the farm with this cp_guid keeps pigs; an unknown farm
    // gets the four general uses.
    const keepsPigs = farms(asked).some(({ cp_guid, anm_name }) => cp_guid === value('cp_guid') && anm_name === '猪')
    return named(['屠宰', '饲养', '种用', ...(keepsPigs ? ['仔猪出售'] : []), '其它'])
  }),
  'GET /api/Base/GetGoodsTypeList': lookup<typeof app.GetGoodsTypeList>(({ value }) => numbered(goods[value('gtype')])),
  'GET /api/Base/GetColonyType': lookup<typeof app.GetColonyType>(() =>
    named(['生产区', '保育区', '育肥区', '隔离区', '不分区']),
  ),
  'GET /api/Kestrav/GetHotSelectNames': lookup<typeof app.GetHotSelectNames>(({ value }) =>
    value('need_type') === '0' ? vaccines.slice(0, 2) : vaccines,
  ),
  'GET /api/base/GetZhongleiList_0626': lookup<typeof app.getZhongleiList>(() => animalTree),
  'GET /api/Base/GetAnmtypeList': lookup<typeof app.GetAnmtypeList>(() => animalKinds),
  'GET /api/Base/GetBigAnmtypeList': lookup<typeof app.GetBigAnmtypeList>(() =>
    animalKinds.map(({ value, text }) => ({ value, text })),
  ),
  // Brokers who sign up need these two before they have a login.
  'GET /api/Base/GetRiskLevelList': forAnyone<typeof app.getRiskLevelList>(() => riskLevels),
  'GET /api/Base/GetCpTypeList': forAnyone<typeof app.getCpTypeList>(({ value }) =>
    value('needall') === '0' ? counterpartTypes : [type(0, '全部'), ...counterpartTypes],
  ),
})
