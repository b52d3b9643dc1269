import { thisMinute } from '#blocks/dates'
import { randomWord } from '#blocks/photos'
import { type Link, link, type View } from '#platform'
import { type app_truck, asText, getState, pick, type Sparse, withoutZero } from '#requests'

// The ways from any record to the vehicle, the trip and the destination that it names.

type Opener = Pick<View, 'open'>
type Trip = Sparse<app_truck.TripLedger>

/** `anew` puts it over one that is open already, which may show another vehicle. */
export const openVehicle = (view: Opener, { truck_guid, imei }: Pick<Trip, 'truck_guid' | 'imei'>, anew = false) =>
  view.open('pages/clba_detail_main', {
    id: anew ? `clba_detail_main#${randomWord(20)}` : 'clba_detail_main',
    extras: { truck_guid: truck_guid ?? '', priv: getState().priv, imei: imei ?? '' },
  })

export const toTrip = (stz_guid: string, cert_no: string): Link =>
  link('pages/clba_xingcheng_detail', { extras: { stz_guid, cert_no, source: 'dwjy' } })

/** What a form leaves empty arrives as "0". */
export const toSlaughterhouse = (cp_guid?: string | null): Link | '' =>
  withoutZero(cp_guid) && link('tzpages/cp_tuzai_detail', { extras: { cp_guid: asText(cp_guid) } })

/** The track of a trip that hasn't ended goes up to now. */
export function openTrack(view: Opener, trip: Trip, detail: object) {
  return view.open('pages/clba_map_track_router', {
    extras: {
      ...pick(trip, 'truck_no', 'imei', 'serviceid', 'fromtype', 'truck_guid'),
      date_start: trip.march_starttime,
      date_end: trip.march_endtime || thisMinute(),
      detail: JSON.stringify(detail),
    },
  })
}
