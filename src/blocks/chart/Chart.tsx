import {
  BarChart,
  type BarSeriesOption,
  LineChart,
  type LineSeriesOption,
  PieChart,
  type PieSeriesOption,
} from 'echarts/charts'
import {
  GridComponent,
  type GridComponentOption,
  LegendComponent,
  type LegendComponentOption,
  type ToolboxComponentOption,
  TooltipComponent,
  type TooltipComponentOption,
} from 'echarts/components'
import { type ComposeOption, init, use } from 'echarts/core'
import { LabelLayout } from 'echarts/features'
import { SVGRenderer } from 'echarts/renderers'
import { defineComponent, onMounted, onUnmounted, ref, watch } from 'vue'
import { THEME } from './theme'

use([BarChart, LineChart, PieChart, GridComponent, LegendComponent, TooltipComponent, LabelLayout, SVGRenderer])

export type Drawing = ComposeOption<
  | BarSeriesOption
  | LineSeriesOption
  | PieSeriesOption
  | GridComponentOption
  | LegendComponentOption
  | ToolboxComponentOption
  | TooltipComponentOption
>

/** A drawing that fills the width it gets, and is drawn anew whenever it changes. */
export const Chart = defineComponent(
  (props: { label: string; drawing: Drawing; height: number }) => {
    const place = ref<HTMLElement>()
    onMounted(() => {
      const element = place.value as HTMLElement
      // Only with the real font are labels given the room they need.
      const { fontFamily } = getComputedStyle(element)
      // Only from a canvas can its tools save a picture that a phone opens. Whoever brings tools loads that renderer too.
      const renderer = props.drawing.toolbox ? 'canvas' : 'svg'
      const chart = init(element, { ...THEME, textStyle: { ...THEME.textStyle, fontFamily } }, { renderer })
      watch(
        () => props.drawing,
        drawing => chart.setOption(drawing, { notMerge: true }),
        { immediate: true },
      )
      const watcher = new ResizeObserver(() => chart.resize())
      watcher.observe(element)
      onUnmounted(() => {
        watcher.disconnect()
        chart.dispose()
      })
    })
    return () => <div ref={place} role="img" aria-label={props.label} style={{ height: `${props.height}px` }} />
  },
  { props: ['label', 'drawing', 'height'] },
)
