import { type Plot, plotOfRows } from '#blocks/chart'
import type { app_qov } from '#requests'

const CERTIFICATES = { 动物A: 'dwa', 动物B: 'dwb', 产品A: 'cpa', 产品B: 'cpb' } as const

export const byCertificate = (checkpoints: app_qov.CheckpointChecks[]): Plot =>
  plotOfRows(checkpoints, 'name', CERTIFICATES)

/** What fits beside a bar. */
export const shortened = (name: string): string => (name.length > 8 ? `${name.slice(0, 7)}…` : name)

/** Where names and figures don't pair off, no line can be trusted. */
export const linesOf = ({ legend, xdata, ydata_list }: app_qov.Trend): Plot =>
  legend.length === ydata_list.length
    ? { names: xdata, series: legend.map((name, place) => ({ name, values: ydata_list[place] ?? [] })) }
    : { names: [], series: [] }
