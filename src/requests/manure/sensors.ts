import { by, get } from '../core/operation'
import type { Id } from './sending'

/** The result is JSON inside a text: `{ dataList: [{ updateTime, val }] }`. */
export const GetHistoryVal = get<(sensorId: Id, startdate: string, enddate: string) => { result: string }>(
  'Evmonitor/GetHistoryVal',
  by('sensorId', 'startdate', 'enddate'),
)
