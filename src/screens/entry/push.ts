import { onScopeDispose } from 'vue'
import {
  afterWaiting,
  call,
  device,
  findView,
  type Link,
  link,
  openLink,
  push,
  toast,
  type View,
  type ViewId,
} from '#platform'
import { getState, hasPrivilege, readJson } from '#requests'
import { isLoggedIn } from './start'

interface Target {
  opens: (id: string, entry: View) => Link
  /** An open view of this id shows such items already and is only refreshed. */
  shownIn?: ViewId
  refresh?: (id: string) => unknown
}

const refreshOrders = (): unknown => call('xzdd_yfk_zi', 'pulldownRefresh')

/** Where the things are shown that messages tell of. */
const targets: Record<string, Target> = {
  farm_jy: {
    opens: data_id => link('pages/jy_shenbao_form_detail2', { extras: { data_id } }),
    shownIn: 'jy_shenbao_form_detail2',
    refresh: () => call('jy_shenbao_form_detail2', 'get_form_detail'),
  },
  bulletin: {
    opens: bulletin_id => link('pages/push_detail_news', { extras: { bulletin_id } }),
    shownIn: 'push_detail_news',
    refresh: id => call('push_detail_news', 'getdetail', id),
  },
  inform: {
    opens: () => link('pages/sy/xzdd_yfk_main', { extras: { data_title: 'C105', menuCode: 'ptck' } }),
    shownIn: 'xzdd_yfk_main',
    refresh: refreshOrders,
  },
  gsp_inform: {
    opens: () => link('pages/sy/xzdd_yfk_main', { extras: { data_title: 'C101', menuCode: 'xslr', picId: 'd' } }),
    shownIn: 'xzdd_yfk_main',
    refresh: refreshOrders,
  },
  tuihuo_inform: {
    opens: () => link('pages/sy/common-main', { extras: { title: '申请退货退款列表', list_page: 'thgl_list' } }),
    shownIn: 'thgl_list',
    refresh: () => call('thgl_list', 'pulldownRefresh'),
  },
  lic_audit: {
    // One that is still open has made way for this counterpart, or shows it.
    opens: (data_id, { id: source }) =>
      link('pages/cp_detail_info', {
        extras: findView('cp_detail_info')?.extras ?? { data_id, start: 'click', source },
      }),
    refresh: id => call('cp_detail_info', 'makeWayFor', id),
  },
  ystz: { opens: stz_guid => link('pages/clba_xingcheng_audit', { extras: { stz_guid } }) },
  truck: {
    // Who audits no vehicles is told of his own.
    opens: truck_guid =>
      hasPrivilege('truck_audit')
        ? link('pages/clba_detail_audit', { extras: { truck_guid, priv: getState().priv } })
        : link('pages/clba_detail_main', { extras: { truck_guid, editable: 'if own' } }),
  },
  fbbook: { opens: fbid => link('pages/clba_jcfkyjtzs_detail', { extras: { fbid } }) },
}

/**
 * Opens what pushed messages are about, while the entry view is there and somebody is logged in. Those that came before the
 * client has `started` wait, for its server is only being looked for.
 */
export function usePush(entry: View, started: Promise<unknown>): void {
  // A view that opened over a form on its way would take the waiting indicator with it.
  const receive = (payload: unknown): void =>
    afterWaiting(() => {
      if (isLoggedIn()) handle_push(entry, payload)
      else toast('请先登录！')
    })
  const stops: (() => void)[] = []
  void started.then(() => {
    if (!entry.alive) return
    stops.push(push.on('receive', receive))
    // Only iPhones tell what a tapped notification was about, one level deeper.
    stops.push(push.on('click', message => device.osName === 'iOS' && receive(read(message).payload)))
  })
  onScopeDispose(() => {
    for (const stop of stops) stop()
  })
}

/** A phone tells of a message when it arrives and again when it is tapped, and both may come at once. */
const opening = new Set<string>()

function handle_push(entry: View, payload: unknown): void {
  void push.badge(0)
  const { type, id } = read(payload) as { type?: unknown; id: string }
  const target = Object.hasOwn(targets, String(type)) ? targets[String(type)] : undefined
  if (!target) return
  const { opens, shownIn, refresh } = target
  refresh?.(id)
  const message = `${type} ${id}`
  if ((shownIn && findView(shownIn)) || opening.has(message)) return
  opening.add(message)
  void openLink({ ...opens(id, entry), reuse: !shownIn }, entry).finally(() => opening.delete(message))
}

/** Messages come as records or as their JSON text; what can't be read tells nothing. */
function read(message: unknown): Record<string, unknown> {
  const record = typeof message === 'string' ? readJson(message) : message
  return record && typeof record === 'object' ? { ...record } : {}
}
