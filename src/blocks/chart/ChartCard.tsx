/*
 * Puts a drawing under a heading in a card, with a placeholder when there is nothing to draw.
 */
import { Empty } from 'vant'
import type { FunctionalComponent, VNodeChild } from 'vue'
import type { app } from '#requests'
import { Pie } from './Pie'

/** A drawing in its card; without figures it says so. */
export const ChartCard: FunctionalComponent<{ heading: string; empty?: boolean }> = ({ heading, empty }, { slots }) => (
  <div class="card">
    <h2>{heading}</h2>
    {empty ? <Empty description="暂无数据" imageSize={80} /> : slots.default?.()}
  </div>
)

/**
 * Slices that are all 0 count as empty, as does an empty list; one value above 0 is enough to
 * draw.
 */
export const pie = (heading: string, slices: app.Figure[], counted?: string): VNodeChild => (
  <ChartCard heading={heading} empty={!slices.some(({ value }) => value > 0)}>
    <Pie label={heading} slices={slices} counted={counted} />
  </ChartCard>
)
