import type { RecordRow } from '#blocks/record'
import { type app, codeOf } from '#requests'

export type Line = RecordRow<app.Counterpart>
type Field = keyof app.Counterpart

/** Rows that are a label and a field each. */
export const lines = (labels: { [F in Field]?: string }, otherwise = '-'): Line[] =>
  Object.entries(labels).map(([field, label]) => ({ label, value: field as Field, otherwise }))

const ATTRIBUTES: Record<number, Record<'attr1' | 'attr2' | 'attr3', string>> = {
  3: { attr1: '质量负责人', attr2: '质量管理人', attr3: '行政许可机关' },
  44: { attr1: '种植种类', attr2: '技术负责人', attr3: '种植作物名称' },
  48: { attr1: '追溯码', attr2: '养殖品种', attr3: '养殖方式' },
}

/** What vet-drug shops, planting bases and fisheries have in place of a farm's figures. */
export function attributes({ cp_type_id }: app.Counterpart): Line[] | undefined {
  const labels = ATTRIBUTES[codeOf(cp_type_id) ?? 0]
  return labels && lines(labels)
}

export const FARM = { anm_name: '动物种类', breed: '品种', shed_area: '栏舍面积', cp_scale: '设计规模' }

const heads = (count?: string | number | null): string => `${count === '' ? '-' : (count ?? '-')}（头）`

export const pigStock = [
  { label: '肥猪存栏', value: ({ yfz_cl }: app.Counterpart) => heads(yfz_cl) },
  { label: '母猪存栏', value: ({ mz_cl }: app.Counterpart) => heads(mz_cl) },
]

export const breedingSows: Line = {
  label: '能繁母猪年存栏',
  value: 'shed_in_nengfan',
  when: ({ cp_type_name }) => cp_type_name === '养猪场',
}

export const officials: Line[] = [
  { label: '监管人员一', value: 'monitor1', when: ({ monitor1 }) => monitor1 },
  { label: '监管人员二', value: 'monitor2', when: ({ monitor2 }) => monitor2 },
]

/** The numbers come with a blank between them; a single one is that of both. */
export const officialsWithPhones: Line[] = officials.map((official, place) => ({
  ...official,
  value({ monitor1, monitor2, monitor_tel }) {
    const phones = (monitor_tel ?? '').split(' ')
    return `${place ? monitor2 : monitor1} ${phones[place] ?? phones[0]}`
  },
}))
