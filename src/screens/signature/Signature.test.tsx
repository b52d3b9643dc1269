import { beforeEach, expect, test, vi } from 'vitest'
import { page } from 'vitest/browser'
import { reactive } from 'vue'
import { noSignature, type Signature, SignatureField } from '#blocks/form'
import { addRoutes, back, defineScreen, openView } from '#platform'
import { startClient } from '#tests/client'

const record = reactive<{ sign: Signature }>({ sign: noSignature() })
const position = { longitude: '104.1', latitude: '30.6', address: '' }

addRoutes({
  'pages/test_signed': async () => ({
    default: defineScreen(() => () => (
      <SignatureField
        label="承运人签字"
        position={position}
        modelValue={record.sign}
        onUpdate:modelValue={sign => (record.sign = sign)}
      />
    )),
  }),
})

beforeEach(async () => {
  record.sign = noSignature()
  await startClient()
  await openView('pages/test_signed')
  await page.getByText('点击签名').click()
  await expect.element(page.getByRole('heading', { name: '签名' })).toBeVisible()
})

const pad = page.getByRole('img', { name: '签名区' })

function draw(...points: [x: number, y: number][]): void {
  const surface = pad.element()
  const { left, top } = surface.getBoundingClientRect()
  surface.setPointerCapture = () => {}
  const send = (type: string, [x, y]: [number, number]): unknown =>
    surface.dispatchEvent(new PointerEvent(type, { pointerId: 1, clientX: left + x, clientY: top + y, bubbles: true }))
  for (const [place, point] of points.entries()) send(place ? 'pointermove' : 'pointerdown', point)
  send('pointerup', points.at(-1) ?? [0, 0])
}

function isDrawingVisible(): boolean {
  const { bottom } = (pad.element().querySelector('path') as Element).getBoundingClientRect()
  return bottom < page.getByRole('button', { name: '完成' }).element().getBoundingClientRect().top
}

test('a signature outlives the turning of the phone and comes back cut to its edges', async () => {
  draw([40, 100], [340, 400])
  await page.viewport(844, 390)
  await vi.waitFor(() => expect(isDrawingVisible()).toBe(true))
  draw([10, 10], [12, 12])
  await page.viewport(390, 844)
  await page.getByRole('button', { name: '完成' }).click()
  await expect.element(page.getByRole('img', { name: '承运人签字：已签' })).toBeVisible()

  const { image, time, longitude, latitude } = record.sign
  expect(time).toMatch(/^\d{4}-\d\d-\d\d \d\d:\d\d:\d\d$/)
  expect([longitude, latitude]).toEqual(['104.1', '30.6'])
  const { width, height } = await createImageBitmap(await (await fetch(image)).blob())
  expect(width).toBeGreaterThan(300)
  expect(height / width).toBeCloseTo(1.2, 0)
})

test('nothing, or a touch by mistake, is no signature', async () => {
  await page.getByRole('button', { name: '完成' }).click()
  await expect.element(page.getByText('请先签名！')).toBeVisible()
  draw([40, 100], [42, 102])
  await page.getByRole('button', { name: '完成' }).click()
  await expect.element(pad).toBeVisible()
  expect(record.sign.image).toBe('')
})

test('a stroke that runs over the edge, and a hand that rests beside, make a name no smaller', async () => {
  const { width: room } = pad.element().getBoundingClientRect()
  const scale = pad.element().getAttribute('viewBox')
  draw([40, 300], [140, 350], [room + 200, 350], [room + 900, 2000], [room + 900, 350], [140, 350])
  expect(pad.element().getAttribute('viewBox')).toBe(scale)
  await page.getByRole('button', { name: '清除' }).click()
  draw([40, 100], [240, 200])
  draw([room - 10, 500])
  await page.getByRole('button', { name: '完成' }).click()
  await vi.waitFor(() => expect(record.sign.image).not.toBe(''))
  const { width, height } = await createImageBitmap(await (await fetch(record.sign.image)).blob())
  expect(width / height).toBeCloseTo(216 / 116, 1)
})

test('a step back by mistake does not throw a signature away', async () => {
  draw([40, 100], [140, 200])
  back()
  await page.getByRole('button', { name: '否' }).click()
  await expect.element(pad).toBeVisible()
  back()
  await page.getByRole('button', { name: '是' }).click()
  await expect.element(pad).not.toBeInTheDocument()
})
