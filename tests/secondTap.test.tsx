import { beforeEach, expect, onTestFinished, test, vi } from 'vitest'
import { cdp, type Locator, page, userEvent } from 'vitest/browser'
import { ref } from 'vue'
import { ChoiceField, CountStepper, choicesOf, noSignature, SignatureField, TextField } from '#blocks/form'
import { Row } from '#blocks/list'
import { count, entry, menuScreen } from '#blocks/menu'
import { addRoutes, alert, defineScreen, dismissDialog, openView } from '#platform'
import { logIn, photograph, startClient } from './client'
import { isBusy, watchLoads } from './everyScreen/look'
import { block, button, dialog, enter, listed, takePhoto, tile } from './user'

// Thumbs tap twice where once was enough. Whatever the first tap closes, opens or leads on to, the second one must not act
// on what it has brought to that spot.

type Spot = { x: number; y: number }

beforeEach(watchLoads)

/** In seconds. Each tap says its moment, so a slow machine has a quick thumb too. */
let clock = Date.now() / 1000

const finger = cdp() as unknown as { send: (method: string, given: object) => Promise<void> }

/** The page with the client may be drawn smaller. */
function move(type: 'touchStart' | 'touchMove' | 'touchEnd', spot?: Spot): Promise<void> {
  const scale = (window.frameElement?.getBoundingClientRect().width ?? innerWidth) / innerWidth
  const touchPoints = spot ? [{ x: spot.x * scale, y: spot.y * scale }] : []
  return finger.send('Input.dispatchTouchEvent', { type, touchPoints, timestamp: clock })
}

async function tap(spot: Spot, after: number): Promise<void> {
  clock += after
  await move('touchStart', spot)
  await move('touchEnd')
}

function middleOf(target: Locator): Spot {
  const { left, top, width, height } = target.element().getBoundingClientRect()
  return { x: left + width / 2, y: top + height / 2 }
}

/** What the user has before him, and where he types. */
function look(): string {
  const things = document.querySelectorAll<HTMLInputElement>('.view, input, .photo, [aria-checked=true], .van-popup')
  const states = [...things].map(one => one.value ?? (one.checkVisibility() && one.className))
  return [document.body.textContent, document.activeElement?.outerHTML, ...states]
    .join('\n')
    .replace(/\d\d:\d\d(:\d\d)?/g, '')
}

/** Waits until nothing moves any more. */
async function settled(): Promise<string> {
  let seen = ''
  for (let quiet = 0; quiet < 5; ) {
    await new Promise(passed => setTimeout(passed, 60))
    const now = look()
    quiet = now === seen && !isBusy() ? quiet + 1 : 0
    seen = now
  }
  return seen
}

/** A tap may only count where this says so. Keyboards and small phones bring things closer together. */
async function begin(account: string, address: string, height = 844): Promise<void> {
  await startClient()
  await logIn(account)
  await page.viewport(390, height)
  onTestFinished(() => page.viewport(390, 844))
  await openView(address as 'index')
}

const ENTRY = 'tzpages/jinchang_form'
const DECLARATION = 'pages/jy_shenbao_form'

const option = (name: string): Locator => page.getByRole('menuitemradio', { name, exact: true })

/** Each leads to a moment before a tap, and says where the thumb is. */
const openings: Record<string, () => Promise<Spot>> = {
  async 'a signature ends, and 提交 is behind 完成'() {
    await begin('tz', ENTRY)
    await page.getByText('点击签名').first().click()
    const pad = page.getByRole('img', { name: '签名区' })
    await userEvent.dragAndDrop(pad, pad, { sourcePosition: { x: 40, y: 40 }, targetPosition: { x: 200, y: 120 } })
    return middleOf(button('完成'))
  },
  async 'a row opens, and a decision is below it'() {
    await startClient()
    await enter('mnt')
    await page.viewport(390, 500)
    onTestFinished(() => page.viewport(390, 844))
    await button('动物检疫').click()
    await tile('待受理').click()
    await expect.element(listed.getByRole('button').nth(1)).toBeVisible()
    const footer = 470
    return { x: 300, y: footer }
  },
  async 'a photo opens, and a tap closes it'() {
    await begin('tz', ENTRY)
    await takePhoto('动物检疫证照片')
    return middleOf(button('查看照片1'))
  },
  async 'a photo closes, and the cross of another one is behind it'() {
    await begin('tz', ENTRY)
    await takePhoto('动物检疫证照片')
    const cross = middleOf(button('删除照片1'))
    await button('查看照片1').click()
    await expect.element(page.getByText('1 / 1')).toBeVisible()
    return cross
  },
  async 'a photo goes, and the next one takes its place'() {
    await begin('tz', ENTRY)
    await takePhoto('动物检疫证照片')
    await block('动物检疫证照片').getByRole('button', { name: '添加照片' }).click()
    await userEvent.upload(page.getByTestId('picture'), await photograph())
    await expect.element(button('删除照片2')).toBeVisible()
    return middleOf(button('删除照片1'))
  },
  async 'a picker goes on to its next level'() {
    await begin('met', DECLARATION)
    await page.getByLabelText('动物种类').click()
    await expect.element(option('动物')).toBeVisible()
    await settled()
    return middleOf(option('动物'))
  },
  async 'a choice ends, and a field is behind it'() {
    await begin('met', DECLARATION)
    await page.getByLabelText('用途').click()
    await expect.element(option('屠宰')).toBeVisible()
    await settled()
    return middleOf(option('屠宰'))
  },
  async 'a view closes, and the one below has a way back too'() {
    await begin('met', DECLARATION)
    await openView('pages/feedback_list')
    return middleOf(button('返回').last())
  },
  async 'an alert comes after another one'() {
    await begin('met', DECLARATION)
    void alert('一')
    void alert('二')
    await expect.element(dialog).toBeVisible()
    return middleOf(button('确定'))
  },
}

test.for(Object.entries(openings))('%s: a second tap does nothing there, and a later one does', async ([, prepare]) => {
  const thumb = await prepare()
  const before = await settled()
  const after = await changed(before, thumb, 10)
  expect(after).not.toBe(before)
  await tap(thumb, 0.45)
  expect(await settled()).toBe(after)
  expect(await changed(after, thumb, 1)).not.toBe(after)
})

/** What a tap changes. On a busy machine it can take so long that a picture takes it for a press: then it is repeated. */
async function changed(before: string, thumb: Spot, after: number): Promise<string> {
  for (let tries = 0; tries < 3; tries++) {
    await tap(thumb, after)
    const now = await settled()
    if (now !== before) return now
  }
  return before
}

addRoutes({
  'pages/test_taps': async () => ({
    default: defineScreen(() => {
      const count = ref(0)
      const name = ref('')
      const answer = ref('')
      return () => [
        <CountStepper v-model={count.value} min={0} />,
        <TextField v-model={name.value} label="姓名" />,
        <ChoiceField v-model={answer.value} label="健康" choices={choicesOf('是', '否')} />,
        <SignatureField
          label="签名"
          position={{ longitude: '', latitude: '', address: '' }}
          modelValue={noSignature()}
        />,
      ]
    }),
  }),
})

test('quick taps on one control all count, and so do those beside it', async () => {
  await startClient()
  await openView('pages/test_taps')
  const more = button('增加')
  await expect.element(more).toBeVisible()
  // This one may come too early. The control counts on until it hears that the finger has left.
  await tap(middleOf(more), 10)
  await new Promise(passed => setTimeout(passed, 1000))
  const number = page.getByRole('spinbutton')
  const before = Number((number.element() as HTMLInputElement).value)
  expect(before).toBeLessThan(2)
  for (const after of [10, 0.15, 0.15]) await tap(middleOf(more), after)
  await expect.element(number).toHaveValue(`${before + 3}`)
  await tap(middleOf(button('减少')), 0.15)
  await expect.element(number).toHaveValue(`${before + 2}`)
  await tap(middleOf(page.getByText('姓名')), 10)
  await expect.element(page.getByRole('textbox')).toHaveFocus()

  const [yes, no] = ['是', '否'].map(name => page.getByRole('radio', { name })) as [Locator, Locator]
  const [{ right, top, height }, { left }] = [yes, no].map(one => one.element().getBoundingClientRect()) as [
    DOMRect,
    DOMRect,
  ]
  await tap({ x: right - 4, y: top + height / 2 }, 10)
  await expect.element(yes).toBeChecked()
  await tap({ x: left + 4, y: top + height / 2 }, 0.2)
  await expect.element(no).toBeChecked()
})

test('a finger that writes is no tap: not at once on the pad, and not across what it has written', async () => {
  await startClient()
  await openView('pages/test_taps')
  const field = page.getByText('点击签名')
  await expect.element(field).toBeVisible()
  await settled()
  const spot = middleOf(field)
  await tap(spot, 10)
  const pad = page.getByRole('img', { name: '签名区' })
  await expect.element(pad).toBeVisible()
  await settled()
  const [line, touch, across] = [
    { x: 60, y: 0 },
    { x: 0, y: 0 },
    { x: 0, y: 60 },
  ]
  for (const { x, y } of [line, touch, across]) {
    clock += 0.2
    await move('touchStart', spot)
    clock += 0.02
    await move('touchMove', { x: spot.x + x, y: spot.y + y })
    // A finger that leaves in full swing would still be scrolling when the next one comes.
    clock += 0.3
    await move('touchEnd')
  }
  await vi.waitFor(() => expect(pad.element().querySelectorAll('path')).toHaveLength(2))
})

test('what appears under a finger on the screen is not tapped by it', async () => {
  await startClient()
  const answer = vi.fn()
  void alert('一')
  await expect.element(dialog).toBeVisible()
  await settled()
  const thumb = middleOf(button('确定'))
  await tap(thumb, 10)
  await expect.element(dialog).not.toBeInTheDocument()
  clock += 10
  await move('touchStart', thumb)
  void alert('二').then(answer)
  await expect.element(dialog).toBeVisible()
  await settled()
  await move('touchEnd')
  await settled()
  expect(answer).not.toHaveBeenCalled()
})

test('a question that has only just come up takes no tap that was meant for the page', async () => {
  await startClient()
  void alert('一')
  await expect.element(dialog).toBeVisible()
  await settled()
  const thumb = middleOf(button('确定'))
  // On a busy machine a tap can come so late that it is meant for the question.
  for (let isLate = true; isLate; ) {
    dismissDialog()
    await expect.element(dialog).not.toBeInTheDocument()
    const asked = performance.now()
    void alert('二')
    await vi.waitUntil(() => dialog.query(), { interval: 5 })
    await tap(thumb, 10)
    isLate = performance.now() - asked > 300
  }
  await settled()
  await expect.element(dialog).toBeVisible()
  await tap(thumb, 10)
  await expect.element(dialog).not.toBeInTheDocument()
})

test('an entry of a menu opens though its number arrives under the finger, and so it does at once again', async () => {
  const open = vi.fn()
  let arrive = (): void => {}
  const menu = menuScreen({
    lists: [[entry(undefined, '待受理', () => open, count('waiting', '单'))]],
    load({ counts }) {
      arrive = () => Object.assign(counts, { waiting: '24' })
    },
  })
  addRoutes({ 'pages/test_menu': async () => ({ default: menu }) })
  await startClient()
  await logIn('mnt')
  await openView('pages/test_menu')
  const line = page.getByRole('button', { name: '待受理' })
  await expect.element(line).toHaveTextContent('0单')
  await settled()
  const thumb = middleOf(line)
  clock += 10
  await move('touchStart', thumb)
  arrive()
  await expect.element(line).toHaveTextContent('24单')
  await move('touchEnd')
  await vi.waitFor(() => expect(open).toHaveBeenCalledTimes(1))
  await tap(thumb, 0.2)
  await vi.waitFor(() => expect(open).toHaveBeenCalledTimes(2))
})

test.for([
  { way: 'becomes that of another record', next: '李小河 3头' },
  { way: 'becomes one that only its figures tell from it', next: '张大山 5头' },
  { way: 'makes room for another one', next: '李小河 3头', isDrawnAnew: true },
])('a row that $way under the finger is not tapped', async ({ next, isDrawnAnew }) => {
  const open = vi.fn()
  const name = ref('张大山 3头')
  const screen = defineScreen(() => () => (
    <Row key={isDrawnAnew ? name.value : undefined} title={name.value} onOpen={open} />
  ))
  addRoutes({ 'pages/test_row': async () => ({ default: screen }) })
  await startClient()
  await openView('pages/test_row')
  const row = page.getByRole('button')
  await expect.element(row).toHaveTextContent('张大山')
  await settled()
  const thumb = middleOf(row)
  clock += 10
  await move('touchStart', thumb)
  name.value = next
  await expect.element(row).toHaveTextContent(next)
  await move('touchEnd')
  await tap(thumb, 10)
  await vi.waitFor(() => expect(open).toHaveBeenCalled())
  expect(open).toHaveBeenCalledTimes(1)
})
