import type { app } from '#requests'
import { AREA, type Area, pathTo, towns } from '../areas/county'
import { type Asked, day, picture, stateOf } from '../core'

/** A supervised party as the county has it on file. */
export interface Party extends app.Counterpart {
  cp_guid: string
  cp_name: string
  doc_sn: string
  responsor: string
  idno: string
  telno: string
  town: string
  village: string
  /** What forms call its address. */
  house: string
  address: string
  cp_type_id: number
  /** 1 unless a state check has found otherwise. */
  cp_state?: number
}

export interface Farm extends Party {
  anm_name: string
  anm_fullname: string
  anm_unit: string
  stock: number
  /** Scattered keepers are 1, farms 0. */
  iset: number
}

/** Forms send street and house only, so the whole address is put together from where they stand. */
export const placed = (area_id: string, town: string, village: string, house: string) => ({
  town,
  village,
  house,
  address: [...pathTo(area_id).map(({ text }) => text), town, village, house].join(''),
})

const farm = (
  place: number,
  cp_name: string,
  responsor: string,
  at: number,
  animal: string,
  unit: string,
  stock: number,
  iset = 0,
): Farm => {
  const where = towns[at] as Area
  const village = where.children?.[place % (where.children.length || 1)]?.text ?? ''
  const two = String(place).padStart(2, '0')
  return {
    cp_guid: `farm-${two}`,
    cp_name,
    doc_sn: `51010012${two}`,
    responsor,
    idno: `51010019700101${String(1000 + place).slice(-3)}${place % 10}`,
    telno: `139000000${two}`,
    ...placed(AREA.county, where.text, village, `${place}号`),
    anm_name: animal,
    anm_fullname: `动物/${animal}`,
    anm_unit: unit,
    stock,
    cp_type_id: 1,
    iset,
    sanqu: '适养区',
    cp_scale: stock * 2,
    longitude: (104.07 + place / 100).toFixed(6),
    latitude: (30.67 + place / 200).toFixed(6),
    photo_list: [picture('厂区大门', 3), picture('舍内照片', 4)],
    create_time: day(-400 - place),
  }
}

/** The farms that every world begins with; the first belongs to the account `met`. */
export const firstFarms: Farm[] = [
  farm(1, '王家湾生猪养殖场', '张大山', 1, '猪', '头', 860),
  farm(2, '青山牛场', '李小河', 1, '牛', '头', 74),
  farm(3, '何氏蛋鸡场', '何春花', 0, '鸡', '羽', 12000),
  farm(4, '白水种猪场', '赵立新', 2, '猪', '头', 430),
  farm(5, '石桥羊场', '钱有福', 2, '羊', '只', 210),
  farm(6, '柳树养鸭合作社', '孙水生', 3, '鸭', '羽', 3600),
  farm(7, '大柏生猪专业社', '周大柏', 3, '猪', '头', 1250),
  farm(8, '河湾肉牛场', '吴满仓', 0, '牛', '头', 96),
  farm(9, '东街散养户郑东', '郑东', 0, '鸡', '羽', 45, 1),
  farm(10, '西街散养户冯西', '冯西', 0, '猪', '头', 6, 1),
  farm(11, '上白水奶牛场', '陈奶香', 2, '牛', '头', 155),
  farm(12, '李家坪生态羊场', '褚平', 1, '羊', '只', 330),
]

const PLANT_TYPES = [5, 51, 52, 53]

const plant = (
  place: number,
  cp_name: string,
  responsor: string,
  town: string,
  village: string,
  house: number,
): Party => ({
  cp_guid: `plant-0${place}`,
  cp_name,
  doc_sn: `510100500${place}`,
  responsor,
  idno: `51010019720202001${place}`,
  telno: `1390000010${place}`,
  ...placed(AREA.county, town, village, `${house}号`),
  cp_type_id: 50 + place,
})

const firstPlants = [
  plant(1, '青河县定点屠宰场', '屠小宰', '城关镇', '东街村', 18),
  plant(2, '白水牛羊屠宰场', '尚白水', '白水镇', '石桥村', 3),
  plant(3, '柳树禽类屠宰点', '柳成荫', '柳树乡', '大柏村', 7),
] as const

/** Where the animals of a farm are slaughtered. */
export function plantFor({ anm_name }: Farm): Party {
  const [pigs, cattleAndSheep, poultry] = firstPlants
  return anm_name === '猪' ? pigs : '牛羊'.includes(anm_name) ? cattleAndSheep : poultry
}

/** Shops, producers and brokers, all in the county town. */
const trader = (place: number, cp_guid: string, cp_type_id: number, cp_name: string, responsor = cp_name): Party => ({
  cp_guid,
  cp_type_id,
  cp_name,
  responsor,
  doc_sn: `510100700${place}`,
  idno: `51010019800303001${place}`,
  telno: `1390000070${place}`,
  ...placed(AREA.county, '城关镇', '西街村', `${place}号`),
  create_time: day(-200 - place),
})

const TYPE_NAMES: Record<number, string> = { 1: '养殖场', 3: '兽药店', 19: '动物经纪人', 27: '兽药生产企业' }

export const typeName = ({ cp_type_name, cp_type_id, iset }: Party): string =>
  cp_type_name ?? (iset ? '散养户' : PLANT_TYPES.includes(cp_type_id) ? '屠宰场' : (TYPE_NAMES[cp_type_id] ?? ''))

/** All parties of a world, whatever their type. Whoever files one adds it here. */
export const counterparts = stateOf((): Party[] => [
  ...structuredClone(firstFarms),
  ...structuredClone(firstPlants),
  { ...trader(1, 'drug-01', 3, '青河兽药店', '药先生'), attr1: '药先生', attr2: '严把关', attr3: '青河县农业农村局' },
  trader(2, 'drug-02', 3, '白水兽药店', '药新店'),
  {
    ...trader(3, 'drug-03', 27, '青河动物药业', '药厂长'),
    SaleMedType: '化学药品',
    bank_name: '青河农商银行',
    bank_owner: '青河动物药业有限公司',
    card_no: '6200000000000000003',
  },
  trader(4, 'broker-01', 19, '马经纪'),
  trader(5, 'broker-02', 19, '牛中介'),
])

/** Those that keep animals. */
export const farms = (asked: Asked): Farm[] => counterparts(asked).filter((one): one is Farm => 'stock' in one)

export const plants = (asked: Asked): Party[] =>
  counterparts(asked).filter(({ cp_type_id }) => PLANT_TYPES.includes(cp_type_id))

/** The farm that a request names. */
export const farmOf = (asked: Asked, name = 'farm_guid'): Farm | undefined =>
  farms(asked).find(({ cp_guid }) => cp_guid === asked.value(name))
