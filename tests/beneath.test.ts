import { expect, test, vi } from 'vitest'
import { watch } from 'vue'
import { back, openViews, type View } from '#platform'
import { writes } from '#requests'
import { breakServer, restartClient } from './client'
import { onScreen, settled } from './everyScreen/look'
import { beginAs, complete, openerOf, send } from './forms/driver'
import { answering, missing, topView, wordsOf } from './forms/fill'
import { failOnce, questions } from './forms/luck'
import { type Form, forms } from './forms/table'
import { openView } from './unchecked'

// Whoever has sent a record and comes back to the screens beneath its form reads there what they say when they are opened
// anew, whether he has heard that it arrived or not, and also when their reload fails at first.

const ENTRIES = '.menu-tile, .menu-figures, .menu .van-cell--clickable'
const TAPPED = `${ENTRIES}, .van-cell--clickable, .row, .table tbody tr, .van-tab, .van-tabbar-item, button`
/** The home and what waits for the user. */
const HOME_TABS = '.van-tabbar-item:nth-child(-n + 2)'

interface Screen {
  name: string
  view: View
  /** What was tapped that only changed the screen itself. */
  tabs: string[]
}

const top = (): View => openViews().findLast(view => !view.parent) as View
const quiet = (): Promise<unknown> => answering(settled())

/** Begins at the home of whoever is logged in. */
async function start(): Promise<void> {
  await restartClient()
  await vi.waitUntil(() => onScreen(ENTRIES).length)
  await quiet()
}

async function tap(words: string): Promise<boolean> {
  const shown = onScreen(TAPPED)
  const tapped =
    shown.findLast(one => [wordsOf(one), one.ariaLabel].includes(words)) ??
    shown.findLast(one => wordsOf(one).includes(words))
  tapped?.click()
  await quiet()
  return !!tapped
}

/** Goes the way to a form, and answers the screens that lie beneath it. */
async function follow(way = ''): Promise<Screen[]> {
  const screens: Screen[] = [{ name: '首页', view: top(), tabs: [] }]
  for (const name of way.split('/').filter(Boolean)) {
    const [last] = screens.slice(-1)
    if (!(await tap(name))) throw new Error(`no ${name} in ${wordsOf(topView())}`)
    if (top() === last?.view) last.tabs.push(name)
    else screens.push({ name, view: top(), tabs: [] })
  }
  return screens
}

async function backTo(view: View): Promise<void> {
  for (let times = 0; times < 9 && top() !== view && view.alive; times++) {
    back()
    await quiet()
  }
}

/** What the screen on top says, in all its tabs that were seen. */
async function read({ name, tabs }: Screen): Promise<string[]> {
  const said: string[] = []
  for (const tab of [...onScreen(HOME_TABS).map(wordsOf).reverse(), ...tabs, '']) {
    if (tab) await tap(tab)
    else if (said.length) break
    for (let times = 0; times < 9 && missing().length; times++) {
      for (const one of missing()) one.click()
      await quiet()
    }
    const page = topView()
    // biome-ignore lint/performance/useDomNodeTextContent: hidden text doesn't count
    const lines = page instanceof HTMLElement ? page.innerText.split(/\s*\n\s*/) : []
    said.push(...lines.map(line => `${name}${tab}: ${line}`))
    if (page?.querySelector('.van-badge--dot')) said.push(`${name}${tab}: something waits`)
  }
  return said
}

interface Deed extends Pick<Form, 'as' | 'way' | 'later'> {
  /** Answers what is done at the end of the way, by whom no answer may reach. */
  prepare: (isUnlucky: boolean) => Promise<() => unknown>
}

async function saysTheSame({ as, way, later, prepare }: Deed, isUnlucky = false): Promise<void> {
  await beginAs(as)
  const act = await prepare(isUnlucky)
  await start()
  const screens = await follow(way)
  const asked = questions()
  const stop = watch(writes, () => asked.splice(0), { flush: 'sync' })
  await act()
  await quiet()
  stop()
  const endFailures = isUnlucky ? failOnce() : undefined
  const found: string[][] = []
  for (const screen of [...screens].reverse()) {
    await backTo(screen.view)
    // What was written costs a screen one reload.
    const twice = isUnlucky ? [] : asked.splice(0).filter((one, place, all) => all.indexOf(one) < place)
    if (screen.view.alive) found.unshift([...twice, ...(await read(screen))])
  }

  endFailures?.()
  await start()
  const home = top()
  const anew: string[][] = []
  for (const screen of screens.slice(0, found.length)) {
    const { name, view } = screen
    const before = top()
    const isFound = screen === screens[0] || ((await tap(name)) && top() !== before)
    // A row that is gone may leave another one with the same words.
    const isSame = JSON.stringify(top().extras) === JSON.stringify(view.extras)
    if (!isFound || !isSame) await answering(openView(view.address, { id: view.id, extras: view.extras as never }))
    anew.push(await read(screen))
  }
  if (later) {
    await backTo(home)
    anew.splice(-1, 1, await read((await follow(later)).at(-1) as Screen))
  }
  expect(found).toEqual(anew)
}

const filing = (name: string, form: Form): Deed => ({
  ...form,
  async prepare(isUnlucky) {
    const open = await openerOf(name)
    return async () => {
      const view = await open()
      await complete(form)
      if (isUnlucky) await breakServer({ path: form.to, times: 1, cut: 'reply' })
      await send(form)
      // Whoever was told that the record may have arrived goes and looks.
      while (view?.alive) top().close()
    }
  },
})

/** What is done at the end of a way without any form, by the buttons that are tapped there. */
const tapping = (as: string, way: string, to: string, ...taps: string[]): Deed => ({
  as,
  way,
  prepare: async isUnlucky => async () => {
    if (isUnlucky) await breakServer({ path: to, times: 1, cut: 'reply' })
    for (const name of taps) await tap(name)
  },
})

const PASSED_TRUCK = '运输监管/备案审核/终审完毕/青A12345'
const INSTANT_TABLES = '监督检查/即时任务/王家湾/添加表项'
const DELETION = '/api/Shenbao/GetDelShenbaoInfo'
const REFUSAL = '/api/SLProc/GetCheckReceive_farm'
const AUDIT = '//api/FecesRuku/PostAudit'

const deeds: Record<string, Deed> = {
  ...Object.fromEntries(Object.entries(forms).map(([name, form]) => [name, filing(name, form)])),
  'a farmer deletes a declaration': tapping('met', '动物检疫/申报修改/申请22', DELETION, '操作', '删除'),
  'an official deletes one': tapping('mnt', '动物检疫/申报修改/申请22', DELETION, '删除'),
  'an official takes one back': tapping('mnt', '动物检疫/待出证/冯西', '/api/Shenbao/GetWithdrawJy', '撤回'),
  'an official adds a table': tapping('mnt', INSTANT_TABLES, '/api/task/PostAddTask', '状态核查', '添加（1）'),
  'an official takes an audit back': tapping('mnt', PASSED_TRUCK, '/api/Truck/GetFAuditTruck', '反审核'),
  'a farmer turns a delivery down': tapping('met', '养殖档案/购货确认/仔猪配合饲料', REFUSAL, '拒收'),
  'a farmer withdraws a post': tapping('met', '供求信息', '/api/Bulletin/GetDelTradeInfo', '求购玉米', '删除'),
  'a plant passes what is in store': tapping('fw', '入库单记录', AUDIT, '2号堆肥槽', '审核通过'),
  'a plant returns it': tapping('fw', '入库单记录', AUDIT, '2号堆肥槽', '审核退回'),
  'a plant leaves manure to others': tapping('fw', '待取证/青山牛场', '/api/fecesshouji/PostCancelOrder', '取消接单'),
  'a vaccinator hands a receipt in': tapping('ym', '疫苗入库记录/待提交', '/api/AppYm/XmjInSendToAudit', '提交'),
}

test.for(Object.entries(deeds))('%s', ([, deed]) => saysTheSame(deed))

test.for(Object.entries(deeds))('%s, when its answer is lost and every reload fails once', ([, deed]) =>
  saysTheSame(deed, true),
)
