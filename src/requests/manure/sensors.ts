import { get } from '../core/operation'
import type { Id } from './sending'

/** The result is JSON inside a text: `{ dataList: [{ updateTime, val }] }`. */
export const GetHistoryVal = get<{ result: string }>('Evmonitor/GetHistoryVal').by(
  (sensorId: Id, startdate: string, enddate: string) => ({ sensorId, startdate, enddate }),
)
