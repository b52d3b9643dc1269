import { reactive } from 'vue'
import { type MapMarker, MapView, placeOf } from '#blocks/map'
import { PageBar, Retry } from '#blocks/page'
import { useRecord } from '#blocks/record'
import { defineScreen, HostedView, type Place, toast } from '#platform'
import { app_truck, awaited, quietly } from '#requests'
import type { MapFunctions } from './MapButtons'
import './track.css'

/** `detail` is the record from which the map was opened; the server knows the trip by its vehicle and time. */
type Given = Partial<Record<keyof app_truck.Tracked | 'truck_no' | 'detail', string | null>>

const placesOf = (points: app_truck.MapPoint[] = []): Place[] => points.map(placeOf).filter(place => !!place)

/** Where a vehicle has been, today or on one trip, and which way it should have taken. */
export default defineScreen<Given, MapFunctions>(view => {
  const { truck_no, imei, serviceid, fromtype, date_end } = view.extras
  const shown = reactive({ look: 0, route: false })
  const ways = useRecord(ask => ask(app_truck.GetGPSTrack, [view.extras], awaited))
  // The last report says nothing of a trip in the past, and the map can do without it.
  const report = useRecord(async ask =>
    date_end ? undefined : ask(app_truck.GetCheckGPSInWork, [imei ?? '', serviceid ?? '', fromtype ?? ''], quietly),
  )

  view.functions({
    changeMapStyle: () => shown.look++,
    showRouter() {
      shown.route = true
      if (ways.record && !ways.record.route.length) toast('暂无规划路线')
    },
    removeRouter() {
      shown.route = false
    },
  })

  function ends(): MapMarker[] {
    const reports = (ways.record?.track ?? []).flatMap(point => {
      const place = placeOf(point)
      return place ? [{ place, time: point.time }] : []
    })
    const [last, first] = [reports.pop(), reports[0]]
    return [
      first && { place: first.place, text: `起点\n${first.time}` },
      last && { place: last.place, text: `${truck_no ?? ''}\n${last.time}` },
    ].filter(marker => !!marker)
  }

  function caption() {
    if (!ways.record) return ways.loading ? <p>正在加载...</p> : <Retry onRetry={reload} />
    const { msg, result } = report.record ?? {}
    return [
      !ends().length && <p>暂无轨迹</p>,
      msg && <p>最后位置：{msg}</p>,
      result?.updatetime && <p>定位时间：{result.updatetime}</p>,
    ]
  }

  const reload = (): unknown => Promise.all([ways.load(), report.load()])

  return () => {
    const driven = placesOf(ways.record?.track)
    const planned = shown.route ? placesOf(ways.record?.route) : []
    const lines = [{ places: planned, planned: true }, { places: driven }].filter(({ places }) => places.length)
    return [
      <PageBar title={`${truck_no ?? ''} 行驶轨迹`} />,
      <MapView markers={ends()} lines={lines} frame={[...driven, ...planned]} look={shown.look}>
        <HostedView address="pages/clba_map_sub" />
      </MapView>,
      <footer class="track-caption">{caption()}</footer>,
    ]
  }
})
