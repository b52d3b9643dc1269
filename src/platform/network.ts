import { ref } from 'vue'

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

addEventListener('online', () => network.change(true))
addEventListener('offline', () => network.change(false))
