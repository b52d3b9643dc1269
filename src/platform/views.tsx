import {
  type Component,
  defineComponent,
  getCurrentScope,
  h,
  inject,
  markRaw,
  nextTick,
  onErrorCaptured,
  onScopeDispose,
  onUnmounted,
  type PropType,
  provide,
  type Ref,
  ref,
  shallowReactive,
  type VNodeChild,
} from 'vue'
import { confirm, toast } from './dialogs'
import { isDrawing, mishap, NotDrawn } from './mishaps'
import { network } from './network'
import { runtime } from './runtime'
import { endWaiting, wait } from './waiting'

export type Extras = Record<string, unknown>
// biome-ignore lint/suspicious/noExplicitAny: views are called by name, with the values that this name expects
export type ViewFunction = (...values: any[]) => unknown
type Loader = () => Promise<{ default: Component }>

/** The addresses of a subject and what stands behind each. */
export type Routes = Record<string, Loader>

export interface Opening {
  /** The id under which others find the view; by default the last part of its address. */
  id?: string
  extras?: Extras
  /** Shows an open view of this id again as it is, in place of putting another one over it. */
  reuse?: boolean
  /** Lies over its opener, which stays visible. */
  overlay?: boolean
}

export interface View<X = Extras> {
  readonly id: string
  readonly address: string
  readonly extras: X
  /** Who opened this view; for a hosted view, its container. */
  readonly opener?: View
  readonly parent?: View
  /** False once the view is closed: a late reply has nobody left to answer. */
  readonly alive: boolean
  /** Opens another view; the one that is open already comes back where `reuse` asks for it. */
  open(address: string, opening?: Opening): Promise<View | undefined>
  /** Offers functions that other views may run by name. */
  functions(offered: Record<string, ViewFunction>): void
  /** What the back key does here, while the component that says so stands; a rule that returns false leaves it to the one before. */
  onBack(rule: () => unknown): void
  /** Begins anew with the same extras. */
  reload(): void
  close(): void
}

interface OpenView extends View {
  key: number
  alive: boolean
  broken: boolean
  overlay: boolean
  /** Counts how often the view began. */
  run: Ref<number>
  component: Component
  offered: Record<string, ViewFunction>
  backRules: (() => unknown)[]
}

/** The id of the view with which the client begins; it holds the title and the tabs. */
export const ENTRY = 'client'

const routes: Routes = {}
/** Screens that have been loaded open without asking the browser again, which takes its time. */
const loaded = new Map<Loader, Component>()
let unknownAddress: Loader | undefined
/** Every open view, oldest first; those without a parent lie on the screen, one over the other. */
const open = shallowReactive<OpenView[]>([])
let lastKey = 0

/** Makes addresses known. What has no address of its own is shown by the screen behind `otherwise`. */
export function addRoutes(more: Routes, otherwise?: Loader): void {
  Object.assign(routes, more)
  unknownAddress = otherwise ?? unknownAddress
}

const idOf = (address: string): string => address.slice(address.lastIndexOf('/') + 1)

async function create(address: string, opening: Opening, opener?: View, parent?: View): Promise<OpenView | undefined> {
  const load = routes[address] ?? unknownAddress
  if (!load) return undefined
  const component = loaded.get(load) ?? markRaw((await load()).default)
  loaded.set(load, component)
  const view: OpenView = {
    key: ++lastKey,
    id: opening.id ?? idOf(address),
    address,
    extras: opening.extras ?? {},
    opener,
    parent,
    alive: true,
    broken: false,
    overlay: !!opening.overlay,
    run: ref(0),
    component,
    offered: {},
    backRules: [],
    open: (next, how) => openView(next, how, view),
    functions: offered => Object.assign(view.offered, offered),
    onBack(rule) {
      view.backRules.push(rule)
      if (getCurrentScope()) onScopeDispose(() => view.backRules.splice(view.backRules.indexOf(rule), 1))
    },
    reload() {
      view.offered = {}
      view.run.value++
    },
    close: () => close(view),
  }
  return view
}

/**
 * Opens a view over all others. The waiting indicator shows while it loads and is gone when it is drawn; who turns back
 * meanwhile doesn't want it any more.
 */
export async function openView(address: string, opening: Opening = {}, opener?: View): Promise<View | undefined> {
  let wanted = true
  const onBack = (): void => {
    wanted = false
  }
  const stopWaiting = wait('', { onBack })
  try {
    const already = opening.reuse && find(opening.id ?? idOf(address))
    if (already) return toTop(already)
    const view = await create(address, opening, opener)
    if (!view || !wanted || opener?.alive === false) return undefined
    open.push(view)
    await nextTick()
    if (!view.broken) return view
    view.close()
    void notLoaded(address, 'broken')
  } catch (reason) {
    void notLoaded(address, reason)
  } finally {
    stopWaiting()
  }
  return undefined
}

/** Browsers don't ask again for a part of the client that once didn't come, until it starts anew. */
async function notLoaded(address: string, reason: unknown): Promise<void> {
  console.warn('view not loaded', address, String(reason))
  const text = '页面加载失败，请检查网络后重试！'
  if (!network.connected) toast(text)
  else if (await confirm(text, { yes: '重新启动', no: '取消' })) await runtime.restart()
}

/** Brings a covered view up again, with what it hosts. A view that stands inside another one stays there. */
function toTop(view: OpenView): View {
  if (view.parent) return view
  const raised = open.filter(other => isWithin(other, view))
  open.push(...raised.flatMap(other => open.splice(open.indexOf(other), 1)))
  return view
}

/** The newest open view of this id. Tabs have "pages/" in theirs; others may say it or not. */
export const findView = (id: string): View | undefined => find(id)

const find = (id: string): OpenView | undefined => open.findLast(view => bare(view.id) === bare(id))

const bare = (id: string): string => id.replace(/^pages\//, '')

/** Runs a function in an open view. Where the view or the function is missing, nothing happens. */
export function call(id: string, name: string, ...values: unknown[]): unknown {
  const view = findView(id)
  return view && callIn(view, name, ...values)
}

/** The same for a view at hand, such as the opener of a picker. */
export const callIn = (view: View | undefined, name: string, ...values: unknown[]): unknown =>
  (view as OpenView | undefined)?.offered[name]?.(...values)

function close(view: OpenView): void {
  if (!view.alive) return
  view.alive = false
  // What it hosts goes with it, and what lies over it.
  for (const other of open.filter(({ parent, overlay, opener }) => (overlay ? opener : parent) === view)) close(other)
  const place = open.indexOf(view)
  if (place >= 0) open.splice(place, 1)
}

export function closeAllViews(): void {
  for (const view of [...open]) close(view)
  endWaiting()
}

/** What the back key does: the newest rule of the top view and of what it hosts, or else the view closes. */
export function backInViews(): void {
  const top = open.findLast(view => !view.parent)
  if (!top) return
  const rules = open.filter(view => isWithin(view, top)).flatMap(view => view.backRules)
  while (rules.length) {
    if (rules.pop()?.() !== false) return
  }
  top.close()
}

const isWithin = (view: View, top: View): boolean => view === top || (!!view.parent && isWithin(view.parent, top))

const VIEW = Symbol('view')

/** The view in which a component stands. */
export function useView(): View {
  const view = inject<View>(VIEW)
  if (!view) throw new Error('this component belongs into a view')
  return view
}

/** Does something regularly while the view is open, the first time at once. */
export function useInterval(seconds: number, run: () => void): void {
  run()
  const timer = setInterval(run, seconds * 1000)
  onScopeDispose(() => clearInterval(timer))
}

/** Does something whenever the user comes back to the client from another app, while the view is open. */
export function useResume(run: () => void): void {
  const onChange = (): void => {
    if (document.visibilityState === 'visible') run()
  }
  document.addEventListener('visibilitychange', onChange)
  onScopeDispose(() => document.removeEventListener('visibilitychange', onChange))
}

/** A screen: set up once when its view opens, drawn by the function that comes back. */
export function defineScreen<X extends object = Extras>(setup: (view: View<X>) => () => VNodeChild): Component {
  return defineComponent(() => setup(useView() as unknown as View<X>))
}

const ViewFrame = defineComponent({
  props: { view: { type: Object as PropType<OpenView>, required: true } },
  setup(props) {
    provide(VIEW, props.view)
    const failedRun = ref<number>()
    onErrorCaptured((reason, _, place) => {
      mishap(reason)
      props.view.broken = true
      if (isDrawing(place)) failedRun.value = props.view.run.value
      return false
    })
    return () => {
      const { component, run, opener, parent, close, reload } = props.view
      return [
        failedRun.value === run.value && <NotDrawn onBack={opener && !parent ? close : undefined} onRetry={reload} />,
        h(component, { key: run.value }),
      ]
    }
  },
})

/** A view that stands inside another one and closes with it. */
export const HostedView = defineComponent({
  props: {
    address: { type: String, required: true },
    id: String,
    extras: Object as PropType<Extras>,
  },
  setup(props) {
    const parent = useView()
    const hosted = shallowReactive<{ view?: OpenView }>({})
    const stopWaiting = wait('', { onBack: () => false })
    create(props.address, { id: props.id, extras: props.extras }, parent, parent)
      .then(view => {
        if (!view || gone) return
        open.push(view)
        hosted.view = view
      })
      .catch(reason => void notLoaded(props.address, reason))
      .finally(stopWaiting)
    let gone = false
    onUnmounted(() => {
      gone = true
      hosted.view?.close()
    })
    return () => hosted.view && <ViewFrame view={hosted.view} />
  },
})

export const ViewStack = defineComponent(() => () => {
  const onScreen = open.filter(view => !view.parent)
  const top = onScreen.length - 1
  const lowestVisible = onScreen.findLastIndex(view => !view.overlay)
  return onScreen.map((view, place) => (
    <section
      key={view.key}
      class={['view', view.overlay && 'view-overlay', place < lowestVisible && 'view-covered']}
      inert={place < top}
    >
      <ViewFrame view={view} />
    </section>
  ))
})
