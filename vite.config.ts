import vueJsx from '@vitejs/plugin-vue-jsx'
import { defineConfig } from 'vite'
import { controlStyles } from './build/controlStyles'
import { firstRoad } from './build/firstRoad'
import { homeScreen } from './build/homeScreen'
import { lateTables } from './build/lateTables'
import { offlineCopy } from './build/offlineCopy'
import { realServer } from './build/realServer'
import { replyShapes } from './build/replyShapes'
import { standIn } from './server/standIn'

export const plugins = [
  vueJsx(),
  controlStyles(),
  replyShapes(),
  lateTables(),
  firstRoad(),
  homeScreen(),
  realServer(),
  offlineCopy(),
  standIn(),
]

// The stand-in's accounts and test paths are open to whoever reaches it, so others are let in only on request.
const host = process.env.HOST || 'localhost'

export default defineConfig({
  plugins,
  build: { target: 'es2022', chunkSizeWarningLimit: 700 },
  preview: { port: Number(process.env.PORT ?? 4173), host },
  server: { port: Number(process.env.PORT ?? 5173), host },
})
