import { Icon } from 'vant'
import { ref } from 'vue'
import { callIn, defineScreen } from '#platform'
import './track.css'

/** What a map offers the buttons that lie over it. */
export interface MapFunctions {
  changeMapStyle(): unknown
  /** The planned route. */
  showRouter(): unknown
  removeRouter(): unknown
}

declare module '#platform' {
  interface Answers extends MapFunctions {}
}

/** The two buttons over the map of a vehicle. */
export default defineScreen(view => {
  const routeShown = ref(false)

  function showRouter(): void {
    routeShown.value = !routeShown.value
    callIn(view.opener, routeShown.value ? 'showRouter' : 'removeRouter')
  }

  return () => (
    <div class="map-buttons">
      <button type="button" aria-label="地图样式" onClick={() => callIn(view.opener, 'changeMapStyle')}>
        <Icon name="photo-o" size={24} />
      </button>
      <button type="button" aria-label="规划路线" aria-pressed={routeShown.value} onClick={showRouter}>
        <Icon name="guide-o" size={24} />
      </button>
    </div>
  )
})
