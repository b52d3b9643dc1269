/** The invented county: its areas and towns. Everything else refers to them. */
export interface Area {
  value: string
  text: string
  children?: Area[]
}

export const AREA = {
  province: '00000000-0000-0000-0000-000000000001',
  city: '00000000-0000-0000-0001-000000000000',
  county: '00000000-0000-0000-0001-000000000100',
}

const town = (place: number, text: string, villages: string[]): Area => ({
  value: `00000000-0000-0000-0001-${String(100 + place).padStart(12, '0')}`,
  text,
  children: villages.map((village, row) => ({ value: `${100 + place}-${row + 1}`, text: village })),
})

export const towns: Area[] = [
  town(1, '城关镇', ['东街村', '西街村', '河湾村']),
  town(2, '青山乡', ['王家湾村', '李家坪村']),
  town(3, '白水镇', ['上白水村', '下白水村', '石桥村']),
  town(4, '柳树乡', ['柳树村', '大柏村']),
]

/** Towns beyond the county, by the area to which they belong. */
const elsewhere: Record<string, Area[]> = {
  '00000000-0000-0000-0001-000000000200': [
    town(21, '平安镇', ['平安村', '高桥村']),
    town(22, '石佛乡', ['石佛村']),
    town(23, '双桥镇', ['双桥村']),
  ],
  '00000000-0000-0000-0002-000000000100': [town(31, '江口镇', ['江口村']), town(32, '渡头镇', ['渡头村'])],
}

export const areas: Area[] = [
  {
    value: AREA.province,
    text: '青林省',
    children: [
      {
        value: AREA.city,
        text: '安宁市',
        children: [
          { value: AREA.county, text: '青河县' },
          { value: '00000000-0000-0000-0001-000000000200', text: '平川县' },
        ],
      },
      {
        value: '00000000-0000-0000-0002-000000000000',
        text: '临江市',
        children: [{ value: '00000000-0000-0000-0002-000000000100', text: '江北区' }],
      },
    ],
  },
  {
    value: '00000000-0000-0000-0000-000000000017',
    text: '东河省',
    children: [
      {
        value: '00000000-0000-0000-0017-000000000000',
        text: '东平市',
        children: [{ value: '00000000-0000-0000-0017-000000000100', text: '河口县' }],
      },
    ],
  },
  {
    value: '00000000-0000-0000-0000-000000000019',
    text: '南港市',
    children: [{ value: '00000000-0000-0000-0019-000000000000', text: '港南区' }],
  },
]

/** The areas that lead to this one, itself included. */
export function pathTo(id: unknown, tree = areas): Area[] {
  for (const area of tree) {
    const below = pathTo(id, area.children ?? [])
    if (below.length || area.value === String(id)) return [area, ...below]
  }
  return []
}

/** The county below an area in which there is such a town. */
export function countyOf(id: string, town: string): string {
  const below = pathTo(id)
    .at(-1)
    ?.children?.find(({ value }) => townsOf(value).some(({ text }) => text === town))
  return below ? countyOf(below.value, town) : id
}

/** The towns of a county, or of all counties below an area. */
export function townsOf(id: string): Area[] {
  const below = pathTo(id).at(-1)?.children
  return below?.flatMap(({ value }) => townsOf(value)) ?? (id === AREA.county ? towns : (elsewhere[id] ?? []))
}
