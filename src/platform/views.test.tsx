import { afterEach, beforeEach, expect, test, vi } from 'vitest'
import { page } from 'vitest/browser'
import { nextTick, ref } from 'vue'
import { startClient } from '#tests/client'
import { type AnyFunctions, call, callIn, findView, openView } from '#tests/unchecked'
import {
  type Address,
  addRoutes,
  back,
  defineScreen,
  HostedView,
  relay,
  runtime,
  toast,
  useResume,
  type View,
  wait,
} from '.'

const opened: View[] = []

const plain = (text: string) =>
  defineScreen<object, AnyFunctions>(view => {
    opened.push(view as unknown as View)
    view.functions({ name: (...values: string[]) => [text, ...values].join(' ') })
    return () => <h1>{text}</h1>
  })

addRoutes({
  'pages/first': async () => ({ default: plain('first') }),
  'pages/second': async () => ({ default: plain('second') }),
  'pages/container': async () => ({
    default: defineScreen(() => () => <HostedView {...relay('pages/second' as Address, { extras: { farm: 1 } })} />),
  }),
  'pages/broken': async () => ({
    default: defineScreen(() => {
      throw new Error('broken on purpose')
    }),
  }),
  'pages/unloadable': () => Promise.reject(new TypeError('no network')),
})

beforeEach(startClient)
afterEach(() => {
  opened.length = 0
})

const waiting = page.getByRole('status')

test('a view knows its extras and its opener, and others run its functions by name', async () => {
  const first = await openView('pages/first', { extras: { id: 7 } })
  const second = await first?.open('pages/second')
  await expect.element(page.getByRole('heading', { name: 'second' })).toBeVisible()
  expect(first?.extras).toEqual({ id: 7 })
  expect(second?.opener).toBe(first)
  expect(call('first', 'name', '"quoted" <b>')).toBe('first "quoted" <b>')
  expect(callIn(second?.opener, 'name')).toBe('first')
  expect(call('first', 'unknown')).toBeUndefined()
  expect(call('nobody', 'name')).toBeUndefined()
})

test('an id finds the newest of several views, and the older one after it has closed', async () => {
  const older = await openView('pages/first', { id: 'twin' })
  const newer = await openView('pages/second', { id: 'twin' })
  expect(findView('twin')).toBe(newer)
  newer?.close()
  expect(findView('twin')).toBe(older)
  expect(newer?.alive).toBe(false)
})

test('reuse shows an open view again as it is, also when others cover it', async () => {
  const first = await openView('pages/first', { reuse: true })
  await openView('pages/second')
  await expect.element(page.getByRole('heading', { name: 'first' })).not.toBeInTheDocument()
  expect(await openView('pages/first', { reuse: true })).toBe(first)
  await expect.element(page.getByRole('heading', { name: 'first' })).toBeVisible()
  expect(opened).toHaveLength(2)
  await expect.element(waiting).not.toBeInTheDocument()
  expect(await openView('pages/first', { reuse: true, extras: { other: true } })).not.toBe(first)
})

test('a view that is loaded anew begins again with its extras, and offers only what is new', async () => {
  const view = await openView('pages/container', { extras: { id: 7 } })
  await expect.element(page.getByRole('heading', { name: 'second' })).toBeVisible()
  const hosted = findView('second')
  view?.functions({ old: () => 'old' })
  view?.reload()
  await vi.waitFor(() => expect(opened).toHaveLength(2))
  expect([view?.alive, hosted?.alive, view?.extras, callIn(view, 'old')]).toEqual([true, false, { id: 7 }, undefined])
  await expect.element(page.getByRole('heading', { name: 'second' })).toBeVisible()
})

test('an open view notices when the user comes back, a closed one no longer', async () => {
  const resumed = vi.fn()
  addRoutes({
    'pages/resumes': async () => ({
      default: defineScreen(() => {
        useResume(resumed)
        return () => null
      }),
    }),
  })
  const view = await openView('pages/resumes')
  document.dispatchEvent(new Event('visibilitychange'))
  view?.close()
  await nextTick()
  document.dispatchEvent(new Event('visibilitychange'))
  expect(resumed).toHaveBeenCalledOnce()
})

test('a hosted view closes with its container', async () => {
  const container = await openView('pages/container')
  await expect.element(page.getByRole('heading', { name: 'second' })).toBeVisible()
  const hosted = findView('second')
  expect(hosted?.extras).toEqual({ farm: 1 })
  expect(hosted?.opener).toBe(container)
  container?.close()
  expect(hosted?.alive).toBe(false)
})

test('an overlay closes with the view below it, a screen of its own stays', async () => {
  const form = await openView('pages/first')
  const overlay = await form?.open('pages/second', { overlay: true })
  const screen = await form?.open('pages/second')
  form?.close()
  expect([overlay?.alive, screen?.alive]).toEqual([false, true])
})

test.for(['pages/broken', 'pages/unloadable'])('%s leaves a message, no indicator and a new start', async address => {
  vi.spyOn(console, 'error').mockImplementation(() => {})
  vi.spyOn(console, 'warn').mockImplementation(() => {})
  expect(await openView(address)).toBeUndefined()
  await expect.element(page.getByText('页面加载失败，请检查网络后重试！')).toBeVisible()
  await expect.element(waiting).not.toBeInTheDocument()
  await page.getByRole('button', { name: '重新启动' }).click()
  expect(runtime.restart).toHaveBeenCalledOnce()
})

test('back runs the newest rule of the top view, or closes it', async () => {
  const first = await openView('pages/first')
  const second = await openView('pages/second')
  const rule = vi.fn<() => unknown>()
  second?.onBack(rule)
  back()
  expect(rule).toHaveBeenCalledOnce()
  expect(second?.alive).toBe(true)
  rule.mockReturnValue(false)
  back()
  expect(second?.alive).toBe(false)
  expect(first?.alive).toBe(true)
})

test('the indicator blocks the back key unless it may be closed', async () => {
  const first = await openView('pages/first')
  wait('提交中…')
  back()
  await expect.element(waiting).toHaveTextContent('提交中…')
  wait('加载中…', { onBack: () => {} })
  back()
  await expect.element(waiting).not.toBeInTheDocument()
  expect(first?.alive).toBe(true)
})

test('who turns back while a view loads stays where he is', async () => {
  const first = await openView('pages/first')
  let loaded = (): void => {}
  const loading = new Promise<void>(resolve => {
    loaded = resolve
  })
  addRoutes({ 'pages/slow': () => loading.then(() => ({ default: plain('slow') })) })
  const slow = first?.open('pages/slow')
  back()
  loaded()
  expect(await slow).toBeUndefined()
  expect([first?.alive, findView('slow')]).toEqual([true, undefined])
})

test('who turns back while a container loads its screen leaves the container', async () => {
  addRoutes({
    'pages/test_never': () => new Promise(() => {}),
    'pages/waits': async () => ({ default: defineScreen(() => () => <HostedView address="pages/test_never" />) }),
  })
  const container = await openView('pages/waits')
  back()
  expect(container?.alive).toBe(false)
})

test('what loads behind another view leaves the indicator to that', async () => {
  const isShown = ref(false)
  const container = defineScreen(() => () => isShown.value && <HostedView address={'pages/second' as Address} />)
  addRoutes({ 'pages/waits': async () => ({ default: container }) })
  await openView('pages/waits')
  await openView('pages/first')
  const stop = wait('提交中…')
  isShown.value = true
  await expect.poll(() => findView('second')).toBeDefined()
  await expect.element(waiting).toHaveTextContent('提交中…')
  stop()
})

test('an indicator that somebody else took over stays', async () => {
  const stop = wait('first')
  wait('second')
  stop()
  await nextTick()
  await expect.element(waiting).toHaveTextContent('second')
})

test('a toast shows its text as text', async () => {
  toast('<b>5</b> < 6')
  await expect.element(page.getByText('<b>5</b> < 6')).toBeVisible()
})
