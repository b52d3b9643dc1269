import { RecordPage, RecordPart, useRecord } from '#blocks/record'
import { defineScreen } from '#platform'
import { alertOffline, app_truck } from '#requests'
import { TripPanel } from '#subjects/certificates'

interface Shown {
  stz_guid: string
  /** The certificate from which the user comes. */
  cert_no?: string
  source?: string
  gotoCounts?: number
}

/** A trip, which a certificate or the record of a vehicle names. */
export default defineScreen<Shown>(view => {
  const { stz_guid, cert_no } = view.extras
  const policy = { offline: alertOffline }
  const trip = useRecord(ask =>
    cert_no
      ? ask(app_truck.GetTaizhangDetailByCno, [cert_no], policy)
      : ask(app_truck.GetTaizhangDetail, [stz_guid], policy),
  )
  return () => (
    <RecordPage
      title="行程详情"
      from={trip}
      v-slots={{
        default: (one: NonNullable<typeof trip.record>) => (
          <RecordPart>
            <TripPanel view={view} trip={one} trackDetail={one} />
          </RecordPart>
        ),
      }}
    />
  )
})
