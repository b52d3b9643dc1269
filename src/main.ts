import { createApp } from 'vue'
import { storage, useBackKey } from '#platform'
import { App } from './App'
import './theme.css'

await storage.load()
useBackKey()
createApp(App).mount('#app')

// From now on the client also starts where there is no network. What started from the phone's copy keeps itself up to date.
if (import.meta.env.PROD && !navigator.serviceWorker?.controller) {
  navigator.serviceWorker
    ?.register(`${import.meta.env.BASE_URL}worker.js`)
    .catch(reason => console.warn('no copy of the client', String(reason)))
}
