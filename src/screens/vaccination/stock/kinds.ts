import { dayOf } from '#blocks/dates'
import { type Column, columns } from '#blocks/list'
import type { RecordRow } from '#blocks/record'
import { app_fyym } from '#requests'
import { RANGE, rangeText, SHELF_LIFE, VACCINE } from './columns'
import type { Receipt } from './states'

export type Heading = app_fyym.StockDocument<unknown>

/** Vaccines or ear tags: how a line reads in a table, and in a few words. */
interface Goods<Line> {
  lines: Column<Line>[]
  inShort: (line: Line) => string
}

/** In, out or written off: what stands at the head of a document, and whom it names in a list. */
interface Way {
  heading: RecordRow<Heading>[]
  party: 'FromEnterName' | 'ToEnterName' | 'OutEnterName'
}

export interface Kind<Line> extends Goods<Line>, Way {
  title: string
  search: string
  requests: app_fyym.DocumentRequests<Line>
  receipt?: Receipt
}

const vaccines: Goods<app_fyym.VaccineLine> = {
  lines: columns({ ...VACCINE, 数量: 'InQty', 批号: 'BatchNo', ...SHELF_LIFE, 兽药字: 'Pzwh' }),
  inShort: ({ PdtName, InQty, Unit }) => `${PdtName} ${InQty ?? ''}${Unit}`,
}

const earTags: Goods<app_fyym.EarTagRange> = { lines: columns(RANGE), inShort: rangeText }

type Person = 'CreateName' | 'OutManName'

const comingIn: Way = {
  party: 'FromEnterName',
  heading: [
    { label: '入库单号:', value: 'InNo' },
    { label: '供货单位:', value: 'FromEnterName' },
    { label: '入库人员:', value: 'CreateName' },
    { label: '入库单位:', value: 'InEnterName' },
    { label: '入库日期:', value: ({ InDate }) => dayOf(InDate) },
  ],
}

const goingOut = (person: Person): Way => ({
  party: 'ToEnterName',
  heading: [
    { label: '出库单号:', value: 'OutNo' },
    { label: '领用单位:', value: 'ToEnterName' },
    { label: '出库人员:', value: person },
    { label: '出库单位:', value: 'OutEnterName' },
    { label: '出库日期:', value: ({ OutDate }) => dayOf(OutDate) },
  ],
})

const writtenOff = (person: Person, ...more: Way['heading']): Way => ({
  party: 'OutEnterName',
  heading: [
    { label: '报损单号:', value: 'OutNo' },
    { label: '报损人员:', value: person },
    { label: '报损单位:', value: 'OutEnterName' },
    { label: '报损日期:', value: ({ OutDate }) => dayOf(OutDate) },
    ...more,
  ],
})

export const vaccineIn: Kind<app_fyym.VaccineLine> = {
  ...vaccines,
  ...comingIn,
  title: '疫苗入库详情',
  search: '输入供货单位或疫苗名称查询',
  requests: app_fyym.vaccinesIn,
}

export const vaccineOut: Kind<app_fyym.VaccineLine> = {
  ...vaccines,
  ...goingOut('OutManName'),
  title: '疫苗出库详情',
  search: '输入领用单位或疫苗名称查询',
  requests: app_fyym.vaccinesOut,
  receipt: { Y1: { step: 'receive' }, N1: { step: 'submit', shows: 'remark' } },
}

export const vaccineWaste: Kind<app_fyym.VaccineLine> = {
  ...vaccines,
  ...writtenOff('OutManName', { label: '报损原因:', value: 'WasteReason' }),
  title: '疫苗报损详情',
  search: '输入领用单位或疫苗名称查询',
  requests: app_fyym.vaccinesWasted,
  receipt: { N1: { step: 'submit' } },
}

export const earTagIn: Kind<app_fyym.EarTagRange> = {
  ...earTags,
  ...comingIn,
  title: '耳标入库详情',
  search: '输入供货单位查询',
  requests: app_fyym.earTagsIn,
}

export const earTagOut: Kind<app_fyym.EarTagRange> = {
  ...earTags,
  ...goingOut('CreateName'),
  title: '耳标出库详情',
  search: '输入领用单位查询',
  requests: app_fyym.earTagsOut,
  receipt: { Y1: { step: 'receive' }, N1: { shows: 'remark' } },
}

export const earTagWaste: Kind<app_fyym.EarTagRange> = {
  ...earTags,
  ...writtenOff('CreateName'),
  title: '耳标报损详情',
  search: '输入供货单位查询',
  requests: app_fyym.earTagsWasted,
}
