import { control, map as createMap, type Layer, layerGroup } from 'leaflet'
import { defineComponent, onMounted, onUnmounted, ref, watch } from 'vue'
import type { Place } from '#platform'
import { settings } from '#settings'
import { lineLayer, type MapLine, type MapMarker, markerLayer, ownLayer, tileLayers } from './layers'
import { onTiles } from './places'
import 'leaflet/dist/leaflet.css'
import './map.css'

export type { MapMarker }

/** All places are in BD-09, as records carry them. */
interface MapProps {
  markers: MapMarker[]
  lines?: MapLine[]
  /** Where the user is. */
  own?: Place
  /** Comes into view whenever it changes; apart from that the map stays where the user has moved it. */
  frame?: Place[]
  /** How close the frame may come. */
  zoom?: number
  /** Counts through the styles: the build's tiles, or light and dark where it has no two of them. */
  look?: number
}

const COUNTRY: Place = [104, 35]

/** A map that fills the room it gets. What stands in it lies over it. */
export const MapView = defineComponent(
  (props: MapProps, { slots }) => {
    const ground = ref<HTMLElement>()

    onMounted(() => {
      const element = ground.value as HTMLElement
      const map = createMap(element, { attributionControl: false, zoomControl: false, minZoom: 3, maxZoom: 18 })
      map.setView(onTiles(COUNTRY), 4)
      control.scale({ imperial: false }).addTo(map)
      control.zoom({ position: 'bottomright', zoomInTitle: '放大', zoomOutTitle: '缩小' }).addTo(map)

      /** Lists come anew with every drawing of the screen; an open bubble only goes when they say something else. */
      const follow = (source: () => unknown, act: () => unknown) =>
        watch(() => JSON.stringify(source()), act, { immediate: true })

      function draw(source: () => unknown, layers: () => Layer[]): void {
        const group = layerGroup().addTo(map)
        follow(source, () => {
          group.clearLayers()
          for (const layer of layers()) group.addLayer(layer)
        })
      }

      draw(
        () => props.look,
        () => tileLayers(props.look ?? 0),
      )
      draw(
        () => [props.lines, props.own],
        () => [...(props.lines ?? []).map(lineLayer), ...(props.own ? [ownLayer(props.own)] : [])],
      )
      draw(
        () => props.markers,
        () => props.markers.map(markerLayer),
      )
      follow(
        () => props.frame,
        () => {
          const { frame, zoom: maxZoom = 15 } = props
          if (frame?.length) map.fitBounds(frame.map(onTiles), { maxZoom, padding: [48, 48], animate: false })
        },
      )

      const watcher = new ResizeObserver(() => map.invalidateSize())
      watcher.observe(element)
      onUnmounted(() => {
        watcher.disconnect()
        map.remove()
      })
    })

    const isDark = (): boolean => settings.mapTiles.length < 2 && (props.look ?? 0) % 2 === 1

    return () => (
      <section class={['map', { 'map-dark': isDark() }]} aria-label="地图">
        <div ref={ground} class="map-ground" />
        {settings.mapCredit && <small class="map-credit">{settings.mapCredit}</small>}
        {slots.default?.()}
      </section>
    )
  },
  { props: ['markers', 'lines', 'own', 'frame', 'zoom', 'look'] },
)
