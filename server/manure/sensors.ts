/*
 * Makes up sensor readings by formula and serves the latest one of each sensor or a span of its
 * history. Nothing is stored: a reading depends on the sensor's usual value and its place in the
 * 91 days that end today.
 */
import type { app_fw } from '#requests'
import { answer, day, lookup } from '../core'
import { listed, minute } from './common'

/**
 * Readings swing around usual by less than 22 percent, so 55 stays between 43 and 67. The list
 * drops this field before it answers.
 */
const SENSORS = [
  { sensorId: 101, pointName: '处理中心堆肥车间', sensorName: '堆体温度', danwei: '℃', usual: 55 },
  { sensorId: 102, pointName: '处理中心堆肥车间', sensorName: '氨气浓度', danwei: 'ppm', usual: 12 },
  { sensorId: 201, pointName: '王家湾暂存池', sensorName: '液位', danwei: 'm', usual: 1.6 },
]

/** Each sensor has told one value a day, for three months. */
const readingsOf = (usual: number) =>
  Array.from({ length: 91 }, (_, place) => ({
    updateTime: minute(day(place - 90, '00:00')),
    val: Number((usual * (1 + Math.sin(place / 3) / 6 + Math.sin(place * 2) / 20)).toFixed(2)),
  }))

answer({
  'GET /api/Evmonitor/GetSensorList': lookup<typeof app_fw.GetSensorList>(asked =>
    listed(
      asked,
      SENSORS.flatMap(({ usual, ...sensor }) =>
        readingsOf(usual)
          .slice(-1)
          .map(last => ({ ...sensor, ...last })),
      ),
    ),
  ),
  'GET /api/Evmonitor/GetHistoryVal': lookup<typeof app_fw.GetHistoryVal>(({ value }) => {
    const sensor = SENSORS.find(({ sensorId }) => String(sensorId) === value('sensorId'))
    // Dates are compared as text. The end is held against the day alone, so a reading on the last
    // day still counts. An unknown sensor gives an empty list.
    const dataList = (sensor ? readingsOf(sensor.usual) : []).filter(
      ({ updateTime }) => updateTime >= value('startdate') && updateTime.slice(0, 10) <= value('enddate'),
    )
    // dataList goes out as JSON text inside the result, so the reader has to parse it again.
    return { result: JSON.stringify({ dataList }) }
  }),
})
