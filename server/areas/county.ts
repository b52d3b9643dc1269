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
]

export const townNames = towns.map(({ text }) => text)
