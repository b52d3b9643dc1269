/*
 * Starts the client in a page and offers its measures on window to whoever drives the page. The
 * names tell what can be measured, measure runs one of them, and ready loads the storage, mounts
 * the app and logs in. ready has to be awaited first, because the measures open their views in the
 * mounted app. The measures share the helpers for medians, heap and frames, and the long list gets
 * a route of its own with made-up rows, so that no server's speed counts in it.
 */
import { createApp, nextTick } from 'vue'
import { PagedList, Row, usePagedList } from '#blocks/list'
import { type Address, addRoutes, defineScreen, openView, pictures, storage } from '#platform'
import { app } from '#requests'
import { settings } from '#settings'
import { App } from '../src/App'
import '../src/theme.css'

declare const gc: () => void

/**
 * Resolves with the timestamp that requestAnimationFrame hands over, from which longestFrame takes
 * its differences.
 */
const frame = (): Promise<number> => new Promise(requestAnimationFrame)
/**
 * Of 50 times this takes index 25 in ascending order, the upper of the two middle ones; no times
 * at all give 0.
 */
const median = (times: number[]): number => times.toSorted((a, b) => a - b)[times.length >> 1] ?? 0
const heap = (): number => {
  // Garbage goes first, so that only what is still held counts. The function exists only where the
  // browser was started with it exposed.
  gc()
  return (performance as unknown as { memory: { usedJSHeapSize: number } }).memory.usedJSHeapSize
}

/** How long a view takes from the call until it is drawn, the median of many. */
async function opening(address: Address, times: number): Promise<number> {
  const taken: number[] = []
  // The first five rounds only warm up: 50 asked for means 55 opened, with the last 50 counted.
  for (let round = 0; round < times + 5; round++) {
    const start = performance.now()
    const view = await openView(address)
    // Forces the layout, so that its cost is part of the time.
    document.body.getBoundingClientRect()
    if (round >= 5) taken.push(performance.now() - start)
    view?.close()
    await frame()
  }
  return median(taken)
}

/** The longest time for which nothing could be drawn while something runs. */
async function longestFrame(run: () => Promise<unknown>): Promise<number> {
  let [longest, running] = [0, true]
  let last = await frame()
  // Runs beside the work and notes the gaps: frames at 100, 116 and 180 ms give 64.
  const watching = (async () => {
    while (running) {
      const now = await frame()
      longest = Math.max(longest, now - last)
      last = now
    }
  })()
  await run()
  // Has to come before the wait for watching, whose loop would otherwise never end. That wait also
  // takes in the last frame, which may be the longest.
  running = false
  await watching
  return longest
}

addRoutes({
  'pages/test_list': async () => ({
    default: defineScreen(() => {
      const list = usePagedList<{ id: number }, { id: number }[]>({
        load: async (_ask, page) => Array.from({ length: 20 }, (_, row) => ({ id: page * 20 + row })),
        rows: reply => reply,
        // Pages of 20 rows up to page 50 make at least the 1,000 that the scrolling waits for.
        isLast: (_reply, page) => page === 50,
      })
      return () => (
        <PagedList
          list={list}
          row={({ id }) => (
            <Row key={id} title={`养殖场${id}`} what="猪 120 头 · 屠宰" state={{ text: '待受理', colour: '#b86200' }}>
              <span>张大山 13900000001</span>
              <span>12-26 08:30 起运</span>
            </Row>
          )}
        />
      )
    }),
  }),
})

const measures = {
  'a small view opens (ms, median)': () => opening('pages/user-Resetpwd', 50),

  async 'heap after 200 views (MB more)'() {
    await opening('pages/user-Resetpwd', 20)
    const before = heap()
    await opening('pages/user-Resetpwd', 200)
    // From bytes to MB.
    return (heap() - before) / 1e6
  },

  'the declaration form opens (ms, median)': () => opening('pages/jy_shenbao_form', 30),

  async 'a key typed into it (ms, median)'() {
    const view = await openView('pages/jy_shenbao_form')
    await new Promise(resolve => setTimeout(resolve, 1000))
    const field = document.querySelector<HTMLInputElement>('input[placeholder="填写具体地址"]')
    if (!field) throw new Error('no field to type into')
    const taken: number[] = []
    for (let key = 0; key < 60; key++) {
      const start = performance.now()
      field.value += '东'
      field.dispatchEvent(new Event('input', { bubbles: true }))
      // Vue gathers changes and applies them together; after this tick the DOM is up to date,
      // though not yet painted.
      await nextTick()
      taken.push(performance.now() - start)
      await frame()
    }
    view?.close()
    return median(taken)
  },

  async 'longest frame while 1,000 rows load and scroll (ms)'() {
    const view = await openView('pages/test_list')
    // The fonts are there by the time anybody scrolls.
    while (!document.querySelector('.row')) await frame()
    await frame()
    const rows = document.querySelector('.paged-rows') as HTMLElement
    const longest = await longestFrame(async () => {
      // Scrolling on is what makes the list load further pages, so this ends only once enough rows
      // stand.
      while (rows.querySelectorAll('.row').length < 1000) {
        rows.scrollTop += 700
        await frame()
      }
      for (; rows.scrollTop > 0; rows.scrollTop -= 1500) await frame()
    })
    view?.close()
    return longest
  },

  async 'longest frame while nine 12-megapixel pictures are re-encoded (ms)'() {
    const canvas = new OffscreenCanvas(4000, 3000)
    const context = canvas.getContext('2d')
    for (let stripe = 0; stripe < 300; stripe++) {
      if (context) context.fillStyle = `hsl(${stripe * 37} 60% 50%)`
      context?.fillRect(stripe * 13, (stripe * 71) % 3000, 900, 400)
    }
    const photo = await canvas.convertToBlob({ type: 'image/jpeg' })
    return longestFrame(async () => {
      for (let place = 0; place < 9; place++) await pictures.keep(photo, `_doc/bench/${place}.jpg`)
    })
  },
}

/**
 * The type comes from the keys above, so a renamed measure changes it by itself.
 */
export type Measure = keyof typeof measures

Object.assign(window, {
  names: Object.keys(measures),
  measure: (name: Measure) => measures[name](),
  async ready() {
    // Comes before the app is mounted, so that its screens find the stored values loaded.
    await storage.load()
    createApp(App).mount('#app')
    await frame()
    storage.set('$Kestrav_server', settings.directoryServer)
    const phone = { ipinfo: '', phoneinfo: '', area_id: '', area_name: '' }
    await new Promise<unknown>(done => app.login({ account: 'met', pwd: '123456', ...phone }, done))
  },
})
