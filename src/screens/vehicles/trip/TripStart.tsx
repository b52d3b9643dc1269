import { RecordPage, useRecord } from '#blocks/record'
import { alert, defineScreen, type NoExtras } from '#platform'
import { app_truck, awaited } from '#requests'
import { type Scans, TripForm } from './TripForm'

/** A carrier starts a trip under a certificate. Until the vehicles are there, nothing is typed and no draft is touched. */
export default defineScreen<NoExtras, Scans>(view => {
  const vehicles = useRecord(async ask => {
    const reply = await ask(app_truck.GetTruckList, [300, 1, '', 0, 999, 'march_start'], awaited)
    if (!reply || reply.list.length) return reply?.list
    void alert('无审核通过车辆或车辆被列为黑名单！').then(() => view.close())
    return undefined
  })

  return () =>
    vehicles.record ? <TripForm vehicles={vehicles.record} /> : <RecordPage title="开始行程" from={vehicles} />
})
