import { Button, Empty } from 'vant'
import { reactive } from 'vue'
import { Choice, FigureArea, Lines, type Period, type Plot, useFigures } from '#blocks/chart'
import { getLastMonthYestdy, today, useNextDay } from '#blocks/dates'
import { DateField } from '#blocks/form'
import { Page } from '#blocks/page'
import { defineScreen, toast } from '#platform'
import { app_fw, codeOf } from '#requests'

/** Throws where the text holds no readings. One without a value leaves a gap in the line. */
function plotOfReadings(result: string, name: string): Plot {
  const readings: { updateTime: string; val: unknown }[] = JSON.parse(result).dataList
  const values = readings.map(({ val }) => codeOf(val) ?? Number.NaN)
  return { names: readings.map(({ updateTime }) => updateTime), series: [{ name, values }] }
}

/** What one sensor has measured between two days. */
export default defineScreen<{ sensorId: string | number; danwei: string }>(view => {
  const { sensorId, danwei } = view.extras
  const period = reactive<Period>({ start: getLastMonthYestdy(1), end: today() })

  const readings = useFigures(async (ask, { start, end }: Period) => {
    const reply = await ask(app_fw.GetHistoryVal, [sensorId, start, end], { failed: () => toast('加载失败！') })
    return reply && plotOfReadings(reply.result, danwei)
  })
  const query = () => readings.query({ ...period })
  void query()
  useNextDay(yesterday => {
    if (period.end !== yesterday) return
    period.end = today()
    void query()
  })

  const day = (label: string, end: keyof Period) => (
    <DateField v-model={period[end]} label={label} labelAlign="top" border={false} latest={() => new Date()} />
  )
  const draw = (plot: Plot) => (
    <div class="card">
      {plot.names.length ? (
        <Lines label={`监测点历史数据（${danwei}）`} plot={plot} height={610} />
      ) : (
        <Empty description="暂无数据" imageSize={80} />
      )}
    </div>
  )

  return () => (
    <Page title="监测点历史数据">
      <Choice>
        <div class="choice-days">
          {day('起始日期', 'start')}
          {day('结束日期', 'end')}
        </div>
        <Button type="primary" block onClick={query}>
          确认查询
        </Button>
      </Choice>
      <FigureArea figures={readings} draw={draw} />
    </Page>
  )
})
