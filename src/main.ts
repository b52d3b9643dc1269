import { createApp } from 'vue'
import { App } from './App'
import { storage, useBackKey } from './platform'
import './theme.css'

await storage.load()
useBackKey()
createApp(App).mount('#app')
