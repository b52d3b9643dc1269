import { ToolboxComponent } from 'echarts/components'
import { use } from 'echarts/core'
import { CanvasRenderer } from 'echarts/renderers'
import { reactive, toRefs } from 'vue'
import { ChartCard, FigureTable, Lines, monthText, trendScreen } from '#blocks/chart'
import { ChoiceField, codedChoices } from '#blocks/form'
import { toast } from '#platform'
import { app_qov } from '#requests'
import { counting, useCheckpoint } from './choices'
import { linesOf } from './plots'

// No other chart has tools, so they are loaded with this one.
use([ToolboxComponent, CanvasRenderer])

const kinds = codedChoices([0, '全部'], [1, '动物'], [2, '产品'])

/** How many lorries were checked, day by day or month by month. */
export default trendScreen({
  title: '检查数量趋势',
  firstMonth: () => new Date().getMonth() + 1,
  useNarrowing() {
    const checkpoint = useCheckpoint()
    const values = reactive({ ...toRefs(checkpoint.values), type: '0' })
    const fields = () => [
      checkpoint.fields(),
      <ChoiceField label="类别" border={false} choices={kinds} v-model={values.type} />,
    ]
    return { values, fields }
  },
  load: (ask, { year, month, gljcz_guid, type }) =>
    ask(app_qov.GetCntWithMorD, [year, month, gljcz_guid, type], {
      ...counting,
      offline: () => toast('网络无连接！'),
      failed: () => toast('加载失败！'),
    }),
  draw(trend, { year, month }) {
    const plot = linesOf(trend)
    const heading = `检查数量${month ? '日' : '月'}趋势图`
    const saveAsImage = { title: '保存为图片', name: heading + monthText({ year, month }), backgroundColor: '#fff' }
    return [
      <ChartCard heading={heading} empty={!plot.series.length}>
        <Lines label={heading} plot={plot} tools={{ top: 0, right: 0, itemSize: 22, feature: { saveAsImage } }} />
      </ChartCard>,
      plot.series.length > 0 && <FigureTable heading={month ? '日期' : '月份'} plot={plot} />,
    ]
  },
})
