import vueJsx from '@vitejs/plugin-vue-jsx'
import { defineConfig } from 'vite'
import { controlStyles } from './build/controlStyles.ts'
import { firstRoad } from './build/firstRoad.ts'
import { homeScreen } from './build/homeScreen.ts'
import { lateTables } from './build/lateTables.ts'
import { notices } from './build/notices.ts'
import { offlineCopy } from './build/offlineCopy.ts'
import { realServer } from './build/realServer.ts'
import { replyShapes } from './build/replyShapes.ts'
import { standIn } from './server/standIn.ts'

export const plugins = [
  vueJsx(),
  controlStyles(),
  replyShapes(),
  lateTables(),
  firstRoad(),
  homeScreen(),
  realServer(),
  notices(),
  offlineCopy(),
]

/** Vue leaves out what only components written as options need: here all are functions. */
export const define = { __VUE_OPTIONS_API__: false }

// What the page may do, where a web server says so. The tests of the built client set it.
const policy = process.env.CONTENT_SECURITY_POLICY
const headers: Record<string, string> = policy ? { 'Content-Security-Policy': policy } : {}

// The stand-in's accounts are open to whoever reaches it, so others are let in only on request.
const host = process.env.HOST || 'localhost'
const allowedHosts = process.env.PROXY_HOST ? [process.env.PROXY_HOST] : []

export default defineConfig({
  plugins: [...plugins, standIn()],
  define,
  build: { target: ['chrome109', 'ios16.4'], chunkSizeWarningLimit: 700 },
  preview: { port: Number(process.env.PORT ?? 4173), host, allowedHosts, headers },
  server: { port: Number(process.env.PORT ?? 5173), host, allowedHosts },
})
