import { expect, test, vi } from 'vitest'
import { page } from 'vitest/browser'
import { back, openViews, runtime, type View } from '#platform'
import { startClient } from '../client'
import { extrasOf, forms } from '../forms/table'
import { openView } from '../unchecked'
import { enter } from '../user'
import { comesTrue, flaws, isAsking, onScreen, settled, watchLoads } from './look'
import { openingOf, walkedTo } from './openings'
import { type Account, owedBy, type Party, parties, walksThrough } from './parties'

const ENTRIES = '.menu-tile, .menu-figures, .menu .van-cell--clickable'
const ROWS = '.row, .table tbody tr'
const TABS = '.van-tab:not(.van-tab--active)'
const BUTTONS = '.page-bar-right button, .page-footer button'
/** What these do is for the screen's own test. */
const DEEDS = /提交|保存|确定|确认|删除|退出|打印|下载|分享|导航|拨打/

/** Opens every screen that a party answers for on a narrow phone: by tapping where that leads to it, else by its address. */
export function openEveryScreen(party: Party): void {
  const [first] = parties[party]
  const opened = new Set<string>()
  const tapped = new Set<string>()
  let faults: string[] = []
  let way: string[] = []

  const note = (fault: string) => faults.push(`${way.join(' › ')}: ${fault}`)

  async function logInAs(account: Account): Promise<void> {
    faults = []
    way = [account]
    for (const level of ['error', 'warn'] as const) {
      vi.spyOn(console, level).mockImplementation((...said) => note(said.slice(0, 3).map(String).join(' ')))
    }
    // The phone's other apps would take the page's place.
    vi.spyOn(runtime, 'dial').mockReturnValue()
    vi.spyOn(runtime, 'openPage').mockReturnValue(true)
    vi.spyOn(runtime, 'openFile').mockResolvedValue(true)
    watchLoads()
    await page.viewport(360, 740)
    await startClient()
    await enter(account)
    await inspect()
  }

  async function inspect(): Promise<void> {
    for (const flaw of await flaws()) note(flaw)
    for (const { address } of openViews()) opened.add(address)
  }

  /** Does what may open a screen, walks through that, and comes back. */
  async function visit(name: string, open: () => unknown): Promise<void> {
    const before = stack()
    const above = () => stack().filter(view => !before.includes(view))
    way.push(name)
    await open()
    await inspect()
    await dismissDialogs()
    if (above().length) await walkThrough(top())
    for (let step = 0; step < 6 && above().length; step++) {
      back()
      await settled()
      // Something was chosen on the way, and the form asks before it is left.
      if (await dismissDialogs()) above().at(-1)?.close()
    }
    if (!(await comesTrue(() => !above().length))) note('has no way back')
    for (const view of above()) view.close()
    await settled()
    way.pop()
  }

  async function walkThrough(view: View): Promise<void> {
    if (!addressesIn(view).some(address => walksThrough(party, address))) return
    const tapAll = tapperIn(view)
    await tapAll(ENTRIES, labelOf)
    await tapAll(ROWS, stateOf)
    await tapAll(BUTTONS, labelOf)
    await tapAll(TABS, labelOf, tab => tapAll(ROWS, row => `${tab} ${stateOf(row)}`))
  }

  /** Of the things that have the same name on the same screen, one is tapped, by one account. */
  function tapperIn(view: View) {
    const screen = addressesIn(view).sort().join()
    return async (selector: string, nameOf: (target: HTMLElement) => string, then?: (name: string) => unknown) => {
      const isNew = (name: string) => !tapped.has(`${screen} ${name}`) && !(selector === BUTTONS && DEEDS.test(name))
      // A row of a picker closes it.
      while (top() === view) {
        const target = onScreen(selector).find(one => isNew(nameOf(one)))
        if (!target) return
        const name = nameOf(target)
        tapped.add(`${screen} ${name}`)
        await visit(name, () => target.click())
        await then?.(name)
      }
    }
  }

  test.for(parties[party])('%s taps what those before have left, and comes back', async account => {
    await logInAs(account)
    const tapAll = tapperIn(top())
    expect(onScreen(ENTRIES)).not.toEqual([])
    for (const tab of onScreen('.van-tabbar-item')) {
      await visit(labelOf(tab), () => tab.click())
      await tapAll(ENTRIES, labelOf)
    }
    expect(faults).toEqual([])
  })

  const accounts = new Set(owedBy(party).map(address => openingOf(address).as ?? first))

  test.for([...accounts])('%s opens by address what no walk has reached', async account => {
    const left = owedBy(party).filter(
      address => !walkedTo.includes(address as never) && (openingOf(address).as ?? first) === account,
    )
    await logInAs(account)
    for (const address of left) {
      if (opened.has(address)) continue
      const { extras = await extrasOf(forms[address]), before, after } = openingOf(address)
      before?.()
      await visit(address, () => openView(address, { extras }).then(after))
    }
    expect(faults).toEqual([])
  })

  test('no screen is left out', () => expect(owedBy(party).filter(address => !opened.has(address))).toEqual([]))
}

const stack = (): View[] => openViews().filter(view => !view.parent)
const top = (): View => stack().at(-1) as View

const isWithin = (view: View, frame: View): boolean => view === frame || (!!view.parent && isWithin(view.parent, frame))
const addressesIn = (frame: View): string[] =>
  openViews()
    .filter(view => isWithin(view, frame))
    .map(view => view.address)

/** Without its counters, which differ from one account to the next. */
const labelOf = (target: HTMLElement): string => (target.ariaLabel ?? target.textContent).replace(/[\d\s]+/g, '')

/** Rows in different states lead to different screens. */
const stateOf = (row: HTMLElement): string => `row ${row.querySelector('.row-head .label')?.textContent ?? ''}`

async function dismissDialogs(): Promise<boolean> {
  const asked = isAsking()
  for (let step = 0; step < 5 && isAsking(); step++) {
    back()
    await settled()
  }
  return asked
}
