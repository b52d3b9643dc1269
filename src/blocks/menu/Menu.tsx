/*
 * Turns the description of a menu into a screen. Entries are filtered by the privileges of the
 * session, drawn as large figures, tiles or rows, and their counts fill in as replies arrive. The
 * session and the counts are reactive, so a new session or reply redraws the screen by itself. A
 * pull runs `renew` first, and only when that yields true does `show` take over the session, call
 * `load` and count again.
 */
import { CellGroup, Empty, NoticeBar, PullRefresh } from 'vant'
import { type FunctionalComponent, reactive, ref, shallowRef, type VNode } from 'vue'
import { Page, useRenewal } from '#blocks/page'
import {
  alert,
  defineScreen,
  type NoFunctions,
  network,
  position,
  type Screen,
  storage,
  useView,
  type View,
} from '#platform'
import { type Ask, askedQuietly, getState, type Session, useAsk } from '#requests'
import { EntryFigures, type EntryProps, EntryRow, EntryTile } from './entries'
import type { Counts, Entry, Menu, OpenMenu } from './menu'
import { leadsNowhere, openEntry, type Usual } from './opening'
import { renewSession } from './renewal'
import './menu.css'

const NO_NETWORK = '当前网络不可用，请检查你的网络设置！'

type MenuExtras = Usual & { shenbao_guid?: string | null }
type MenuFunctions = Pick<OpenMenu, 'pulldownRefresh'> & { init_zhuye(): void }

/** What a menu loads: who the user is, and what waits behind each entry. */
function useLoaded<F>(view: View, menu: Menu<F>) {
  const { renew = ({ ask }) => renewSession(ask) } = menu
  // Shallow, so the screen redraws when the session is replaced as a whole and not when a field
  // inside it changes.
  const session = shallowRef<Session>({})
  const counts = reactive<Counts>({})
  const ask = useAsk()
  // With figures of a moment ago the menu still leads everywhere.
  const loading = useRenewal(isAsked => countAll(isAsked ? ask : askedQuietly(ask)), { pales: false })
  const recount = (): Promise<void> => countAll(ask)
  // Made once for each menu. `countAll` spreads it with another `ask`, and that copy still shares
  // `counts` and `newest`, so a later question outdates an earlier one across both.
  const opened: OpenMenu = { view, ask, counts, newest: new Map(), showEntries, show, pulldownRefresh, recount }

  const countAll = (ask: Ask): Promise<void> =>
    loading(async () => {
      let isMissing = false
      // Notes whether a reply that is still wanted failed to come. When two counts overlap and the
      // older question ends with undefined, its `wanted` is already false, so `isMissing` stays
      // false.
      const counting: Ask = async (operation, args, policy) => {
        const reply = await ask(operation, args, policy)
        isMissing ||= reply === undefined && (policy?.wanted ?? (() => view.alive))()
        return reply
      }
      // What `count` returns is awaited, so it must hand back the promise of its questions;
      // otherwise `isMissing` is read before they have answered.
      await menu.count?.({ ...opened, ask: counting })
      return !isMissing
    })

  function showEntries(): boolean {
    const now = getState()
    // Without a user or a token the entries stay as they were last drawn, and `show` neither loads
    // nor counts.
    if (!now.userid || !now.token) return false
    session.value = now
    return true
  }

  function show(): void {
    if (!showEntries()) return
    menu.load?.(opened)
    void recount()
  }

  async function pulldownRefresh(): Promise<void> {
    // Not awaited, so a dialog that stands open doesn't hold up the renewal.
    if (menu.needsPosition) void remindOfPosition()
    // A `renew` that has already refreshed the menu itself yields false, as the one in
    // `keptUpOnSite` does, and nothing is loaded twice.
    if (await renew(opened)) show()
  }

  return { session, opened }
}

/** A screen that shows the entries of a menu that the user may see, with what waits behind each. */
export const menuScreen = <F = NoFunctions>(menu: Menu<F>): Screen<MenuExtras, F & MenuFunctions> =>
  defineScreen<MenuExtras, F & MenuFunctions>(view => {
    const { opensOffline } = menu
    const { session, opened } = useLoaded(view, menu)
    const { counts, show, pulldownRefresh } = opened
    // The menu's own functions come last, so one of the same name replaces the function given
    // here.
    useView<MenuFunctions>().functions({ pulldownRefresh, init_zhuye: show, ...menu.functions?.(opened) })
    // Archives that are read for a declaration say so to the server, until another menu opens.
    if (!view.extras.shenbao_guid) storage.set('loginfo', '')
    menu.start?.(opened)
    show()

    /** The sign of pulling goes soon; the answers come when they come. */
    const pulled = ref(false)
    function pull(): void {
      void pulldownRefresh()
      setTimeout(() => {
        pulled.value = false
      }, 100)
    }

    const visible = (entries: Entry[] = []): Entry[] => {
      // A session without this list gives an empty one, which leaves only the entries that need no
      // privilege.
      const privileges = session.value.priv?.[menu.privileges ?? 'list'] ?? []
      return entries.filter(entry => isVisible(entry, session.value, privileges))
    }
    const isResting = (): boolean => !!opensOffline && !network.connected
    // With `opensOffline` as ['today_data'] and no network, an entry with that privilege opens and
    // one with 'manager_info' rests. A privilege given as a function never matches, so its entry
    // rests too.
    const opensNow = ({ privilege }: Entry): boolean => !isResting() || !!opensOffline?.some(key => key === privilege)
    const draw = (Drawn: FunctionalComponent<EntryProps>, entries: Entry[]): VNode[] =>
      entries.map(entry => (
        <Drawn
          entry={entry}
          counts={counts}
          dimmed={leadsNowhere(view, entry)}
          resting={!opensNow(entry)}
          open={() => openEntry(view, entry)}
        />
      ))
    const drawFigures = (entries: Entry[]): VNode | false =>
      entries.length > 0 && <div class={['menu-today', isResting() && 'menu-stale']}>{draw(EntryFigures, entries)}</div>

    return () => {
      const lead = visible(menu.lead)
      const figures = visible(menu.figures)
      const tiles = visible(menu.tiles)
      // Lists with no visible entry are dropped, so no empty group is drawn and the check for an
      // empty menu holds.
      const lists = (menu.lists ?? []).map(visible).filter(list => list.length)
      // Offline, tiles and lists are blocked as whole blocks. Figures are left out of that,
      // because each of them decides by `resting` whether it can be opened.
      const inert = isResting()
      const top = () =>
        inert && <NoticeBar leftIcon="warning-o" text={NO_NETWORK} scrollable={false} class="menu-offline" />
      return (
        <Page title={typeof menu.title === 'function' ? menu.title(view.extras) : menu.title} v-slots={{ top }}>
          <PullRefresh v-model={pulled.value} class="menu" onRefresh={pull}>
            {drawFigures(lead)}
            {tiles.length > 0 && (
              <div inert={inert} class="card menu-tiles">
                {draw(EntryTile, tiles)}
              </div>
            )}
            {drawFigures(figures)}
            <div inert={inert}>
              {lists.map(list => (
                <CellGroup inset>{draw(EntryRow, list)}</CellGroup>
              ))}
            </div>
            {!lead.length && !figures.length && !tiles.length && !lists.length && <Empty description="暂无可用功能" />}
          </PullRefresh>
        </Page>
      )
    }
  })

function isVisible({ privilege, shown }: Entry, session: Session, privileges: string[]): boolean {
  // The key may depend on the session. Holding the privilege isn't enough when `shown` refuses,
  // and `shown` can't stand in for a missing privilege.
  const key = typeof privilege === 'function' ? privilege(session) : privilege
  return (key === undefined || privileges.includes(key)) && (!shown || shown(session))
}

async function remindOfPosition(): Promise<void> {
  if (await position.denied()) await alert('您禁用了定位权限，请启用！')
}
