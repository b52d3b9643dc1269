import {
  type Component,
  computed,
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
} from 'vue'
import { confirm, toast } from './dialogs'
import { wouldLoseEntries } from './leaving'
import type {
  Address,
  Answers,
  FunctionsAt,
  FunctionsOf,
  HandedId,
  Link,
  NameIn,
  NoExtras,
  NoFunctions,
  OneOf,
  OpeningOf,
  Routes,
  Screen,
  ValuesOf,
  ViewFunction,
  ViewId,
  Way,
} from './links'
import { isDrawing, mishap, NotDrawn } from './mishaps'
import { network } from './network'
import { runtime } from './runtime'
import { comesUp } from './taps'
import { endWaiting, wait } from './waiting'
import './keys'

type Loader = () => Promise<{ default: Component }>

export interface View<X = object, F = NoFunctions> {
  readonly id: HandedId
  readonly address: string
  readonly extras: X
  /** Who opened this view; for a hosted view, its container. */
  readonly opener?: View<object, Answers>
  readonly parent?: View<object, Answers>
  /** False once the view is closed: a late reply has nobody left to answer. */
  readonly alive: boolean
  /** Opens another view; one that is open already with the same extras comes back where `reuse` asks for it. */
  open<A extends string>(
    address: OneOf<Address, A>,
    ...opening: OpeningOf<A>
  ): Promise<View<object, FunctionsOf<A>> | undefined>
  /** Offers functions that other views may run by name: those that the screen declares, and answers that it awaits. */
  functions(offered: Partial<F> | Partial<Answers>): void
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
  /** False in a tab that another one covers. */
  shown: Readonly<Ref<boolean>>
  /** Counts how often the view began. */
  run: Ref<number>
  component: Component
  offered: Record<string, ViewFunction>
  backRules: (() => unknown)[]
}

/** The id of the view with which the client begins; it holds the title and the tabs. */
export const ENTRY = 'client'

const routes = new Map<string, Loader>()
/** Screens that have been loaded open without asking the browser again, which takes its time. */
const loaded = new Map<Loader, Component>()
let plainView: Loader | undefined
/** Every open view, oldest first; those without a parent lie on the screen, one over the other. */
const open = shallowReactive<OpenView[]>([])
let lastKey = 0

export function addRoutes(more: Routes): void {
  for (const [address, load] of Object.entries(more)) routes.set(address, load as Loader)
}

/** Makes addresses known that have no screen of their own; one plain view stands behind them all. */
export function addPlainRoutes(addresses: readonly string[], load: CallableFunction): void {
  plainView = load as Loader
  for (const address of addresses) routes.set(address, plainView)
}

export const hasScreen = (address: Address): boolean => routes.get(address) !== plainView

/** Whether there is a screen at the end of a way. */
export const leadsOn = ({ address, hosts = address }: Way): boolean =>
  hasScreen(address) && [hosts].flat().some(hasScreen)

/** The one door for an address that comes from outside: from the server, a code or the storage. */
export const isAddress = (text: unknown): text is Address => routes.has(text as string)

type Preparation = (address: string, where: { isTab: boolean }) => unknown
let prepare: Preparation | undefined

/** Runs before any screen is set up, however it was reached; the screen waits for a promise that comes back. */
export function usePreparation(preparation: Preparation): void {
  prepare = preparation
  onScopeDispose(() => {
    if (prepare === preparation) prepare = undefined
  })
}

const idOf = (address: string): string => address.slice(address.lastIndexOf('/') + 1)

async function create({ address, ...opening }: Link, opener?: View, parent?: View): Promise<OpenView | undefined> {
  const load = routes.get(address)
  if (!load) {
    console.error('unknown address', address)
    toast('页面不存在！')
    return undefined
  }
  const prepared = prepare?.(address, { isTab: parent?.id === ENTRY })
  const component = loaded.get(load) ?? markRaw((await load()).default)
  loaded.set(load, component)
  await prepared
  const view: OpenView = {
    key: ++lastKey,
    id: (opening.id ?? idOf(address)) as HandedId,
    address,
    extras: opening.extras ?? {},
    opener,
    parent,
    alive: true,
    broken: false,
    overlay: !!opening.overlay,
    shown: ref(true),
    run: ref(0),
    component,
    offered: {},
    backRules: [],
    open: (next, ...[how]) => openLink({ ...(how as object), address: next }, view) as never,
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

export const openView: View['open'] = (address, ...[opening]) => openLink({ ...(opening as object), address }) as never

/**
 * Opens a view over all others. The waiting indicator shows while it loads and is gone when it is drawn; who turns back
 * meanwhile doesn't want it any more.
 */
export async function openLink(link: Link, opener?: View): Promise<View<object, Answers> | undefined> {
  const { address, id = idOf(address), reuse } = link
  let wanted = true
  const onBack = (): void => {
    wanted = false
  }
  const stopWaiting = wait('', { onBack })
  try {
    const already = reuse && open.findLast(view => bare(view.id) === bare(id) && isSame(view.extras, link.extras))
    if (already) return toTop(already)
    const view = await create(link, opener)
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

/** A view that shows one record doesn't become that of another. Ids may come as numbers or as texts. */
const isSame = (extras: object, others: object = {}): boolean => {
  const read = (given: object) => JSON.stringify(given, (_, value) => (typeof value === 'number' ? `${value}` : value))
  return read(extras) === read(others)
}

/** What a tap opens or does, if anything. Said as a way, it is no link until the screen at its end exists. */
export type Opens = Way | (() => unknown) | false | '' | null | undefined

/** What runs at a tap; without it, what would be tapped is plain text. */
export function tapOf(opens: Opens, opener: View): (() => unknown) | undefined {
  if (!opens || typeof opens === 'function') return opens || undefined
  return leadsOn(opens) ? () => openLink(opens, opener) : undefined
}

/** Browsers don't ask again for a part of the client that once didn't come, until it starts anew. */
async function notLoaded(address: string, reason: unknown): Promise<void> {
  console.warn('view not loaded', address, String(reason))
  const lost = wouldLoseEntries() ? '重新启动后，当前未保存的内容将会丢失。' : ''
  const text = `页面加载失败，请检查网络后重试！${lost}`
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

/** Oldest first, the hosted ones among them. */
export const openViews = (): View[] => [...open]

/** The newest open view of this id. */
export const findView = <Id extends string>(id: OneOf<ViewId, Id>): View<object, FunctionsAt<Id>> | undefined =>
  viewsOf(id).at(-1) as never

const viewsOf = (id: string): OpenView[] => open.filter(view => idsOf(view).includes(bare(id)))

/** Menus, tabs and containers name a view with more or less of its folder; it is found whichever of them opened it. */
function idsOf({ id, address }: View): string[] {
  const usual = [bare(address), idOf(address)]
  return usual.includes(bare(id).replace('../', '')) ? usual : [bare(id)]
}

const bare = (id: string): string => id.replace(/^pages\//, '')

/** Runs a function in an open view. Where the view or the function is missing, nothing happens. */
export const call = <Id extends string, Name extends NameIn<FunctionsAt<Id>>>(
  id: OneOf<ViewId, Id>,
  name: Name,
  ...values: ValuesOf<FunctionsAt<Id>, Name>
): unknown => run(findView(id), name, values)

/** The same in every open view of this id, for screens that lead to one another in a circle. */
export const callAll = <Id extends string, Name extends NameIn<FunctionsAt<Id>>>(
  id: OneOf<ViewId, Id>,
  name: Name,
  ...values: ValuesOf<FunctionsAt<Id>, Name>
): unknown[] => viewsOf(id).map(view => run(view, name, values))

/** The same for a view at hand, such as the opener of a picker. */
export const callIn = <F, Name extends NameIn<F>>(
  view: View<object, F> | undefined,
  name: Name,
  ...values: ValuesOf<F, Name>
): unknown => run(view, name, values)

const run = (view: unknown, name: string, values: unknown[]): unknown =>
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

/** Whether the user has this view before him. */
export function isInFront(view: View): boolean {
  const { shown, parent } = view as OpenView
  return shown.value && (parent ? isInFront(parent) : view === open.findLast(other => !other.parent))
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

/** The view in which a component stands, with the functions that the component adds to it. */
export function useView<F = NoFunctions>(): View<object, F> {
  const view = inject<View<object, F>>(VIEW)
  if (!view) throw new Error('this component belongs into a view')
  return view
}

/**
 * A screen with its extras and functions: set up once when its view opens, drawn by the function that comes back. What
 * that function returns is left unsaid, or two screens that open each other would each need the other's type first.
 */
export function defineScreen<X extends object = NoExtras, F = NoFunctions>(
  setup: (view: View<X, F>) => CallableFunction,
): Screen<X, F> {
  return defineComponent(() => setup(useView<F>() as View<X, F>) as () => null) as never
}

const ViewFrame = defineComponent({
  props: { view: { type: Object as PropType<OpenView>, required: true } },
  setup(props) {
    provide(VIEW, props.view)
    if (!props.view.parent) comesUp()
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
    address: { type: String as PropType<Address>, required: true },
    id: String as unknown as PropType<Link['id']>,
    extras: Object as PropType<Link['extras']>,
    /** It stands in a tab that another one covers. */
    covered: Boolean,
  },
  setup(props) {
    const parent = useView()
    const hosted = shallowReactive<{ view?: OpenView }>({})
    // What loads behind another view doesn't take the indicator from it.
    const stopWaiting = isInFront(parent) ? wait('', { onBack: () => false }) : undefined
    create(props, parent, parent)
      .then(view => {
        if (!view || gone) return
        view.shown = computed(() => !props.covered)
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
