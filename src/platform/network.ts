import { ref, watch } from 'vue'

const online = ref(navigator.onLine)

/** Whether the phone has a connection. Reading it while drawing draws again when it changes. */
export const network = {
  get connected(): boolean {
    return online.value
  },
  /** For tests and for the phone's own events. */
  change(connected: boolean): void {
    online.value = connected
  },
}

/** For what couldn't be had without a network: it comes by itself when there is one. */
export const whenConnected = (get: () => unknown): unknown =>
  watch(
    () => network.connected,
    isConnected => isConnected && void get(),
  )

addEventListener('online', () => network.change(true))
addEventListener('offline', () => network.change(false))
