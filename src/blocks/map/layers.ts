import { circleMarker, divIcon, type Layer, marker, polyline, tileLayer } from 'leaflet'
import type { Place } from '#platform'
import { settings } from '#settings'
import { onTiles } from './places'

export interface MapMarker {
  place: Place
  /** What its bubble says when it is tapped. */
  text: string
}

export interface MapLine {
  places: Place[]
  /** Is drawn dashed, in a colour of its own. */
  planned?: boolean
}

const PIN = divIcon({ className: 'map-pin', iconSize: [44, 44], iconAnchor: [22, 40], popupAnchor: [0, -32] })

export const markerLayer = ({ place, text }: MapMarker): Layer =>
  marker(onTiles(place), { icon: PIN, title: text }).bindPopup(
    // A text would be read as markup.
    () => Object.assign(document.createElement('div'), { textContent: text }),
    { closeButton: false },
  )

export const lineLayer = ({ places, planned }: MapLine): Layer =>
  polyline(places.map(onTiles), { className: planned ? 'map-planned' : 'map-line', weight: 5, interactive: false })

export const ownLayer = (place: Place): Layer =>
  circleMarker(onTiles(place), { className: 'map-own', radius: 8, fillOpacity: 1, interactive: false })

/** The build's styles follow each other in a round. Without any there are no tiles. */
export function tileLayers(look: number): Layer[] {
  const address = settings.mapTiles[look % settings.mapTiles.length]
  return address ? [tileLayer(address)] : []
}
