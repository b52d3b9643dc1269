import { beforeEach, expect, onTestFinished, test, vi } from 'vitest'
import { page, userEvent } from 'vitest/browser'
import { addRoutes, back, codes, defineScreen } from '#platform'
import { startClient } from '#tests/client'
import { type AnyView, call, findView, openView } from '#tests/unchecked'
import { button, typeCode } from '#tests/user'

const heard = vi.fn()
let opener: AnyView | undefined

addRoutes({
  'pages/asks-for-codes': async () => ({
    default: defineScreen(view => {
      const hears =
        (name: string) =>
        (...values: unknown[]) =>
          heard(name, ...values)
      const names = ['scaned', 'scaned_public', 'scanyzh', 'writeHegeNo']
      view.functions(Object.fromEntries(names.map(name => [name, hears(name)])))
      return () => null
    }),
  }),
})

beforeEach(async () => {
  heard.mockReset()
  await startClient()
  opener = await openView('pages/asks-for-codes')
})

/** A camera that looks at the code "ANIMAL-42". */
async function pointCameraAtCode(): Promise<() => MediaStreamTrack[]> {
  const picture = await createImageBitmap(await (await fetch('/tests/code.png')).blob())
  const canvas = document.createElement('canvas')
  Object.assign(canvas, { width: 400, height: 300 })
  const context = canvas.getContext('2d')
  const streams: MediaStream[] = []
  vi.spyOn(navigator.mediaDevices, 'getUserMedia').mockImplementation(async () => {
    const stream = canvas.captureStream(10)
    streams.push(stream)
    return stream
  })
  const painting = setInterval(() => {
    context?.fillRect(0, 0, 400, 300)
    context?.drawImage(picture, 100, 50, 200, 200)
  }, 50)
  onTestFinished(() => clearInterval(painting))
  return () => streams.flatMap(stream => stream.getTracks())
}

test('the camera reads a code for whoever asked, and is switched off', async () => {
  const tracks = await pointCameraAtCode()
  const scanner = await opener?.open('sy/barcode_scan', { extras: { one: 'Z' } })
  await vi.waitFor(() => expect(heard).toHaveBeenCalledExactlyOnceWith('scaned', '', 'ANIMAL-42', '', ''))
  expect(scanner?.alive).toBe(false)
  await vi.waitFor(() => expect(tracks().map(({ readyState }) => readyState)).toEqual(['ended']))
})

test.for([
  ['pages/hege_scan', ['writeHegeNo', '5101001234']],
  ['pages/barcode_scan_public', ['scaned_public', '', '5101001234', '', '']],
  ['pages/fw/barcode_scan', ['scanyzh', '5101001234']],
  ['tzpages/barcode_scan', ['scaned', '5101001234']],
] as const)('%s answers a typed code in its own way', async ([address, answer]) => {
  await opener?.open(address)
  await typeCode(' 5101001234 ')
  expect(heard).toHaveBeenCalledExactlyOnceWith(...answer)
})

test('the scanner of the main screen shows whose code it is, and goes on when it is nobody’s', async () => {
  await openView('pages/barcode_scanm', { id: 'pages/barcode_scanm' })
  await expect.element(page.getByText('无法使用相机，请选择照片或输入编码')).toBeVisible()
  await page.getByRole('button', { name: '相册' }).click()
  const picture = await (await fetch('/tests/code.png')).blob()
  await userEvent.upload(page.getByTestId('picture'), new File([picture], 'code.png', { type: 'image/png' }))
  await vi.waitFor(() => expect(findView('cp_detail_info')?.extras).toEqual({ start: 'scan', result: 'ANIMAL-42' }))
  findView('cp_detail_info')?.close()
  await expect.element(page.getByRole('button', { name: '继续扫描' })).toBeVisible()
  call('pages/barcode_scanm', 'scanSwitch')
  await expect.element(page.getByRole('button', { name: '继续扫描' })).not.toBeInTheDocument()
})

/** A gallery photo as large as a phone makes them, with a code that fills this much of its width. */
async function photographCode(width: number): Promise<File> {
  const canvas = new OffscreenCanvas(4000, 3000)
  const surface = canvas.getContext('2d')
  surface?.fillRect(0, 0, 4000, 3000)
  surface?.drawImage(await createImageBitmap(await (await fetch('/tests/code.png')).blob()), 300, 300, width, width)
  return new File([await canvas.convertToBlob({ type: 'image/jpeg' })], 'large.jpg', { type: 'image/jpeg' })
}

test.for([1500, 90])('a code is found in a large photo, also where it is %i pixels wide', async width => {
  await opener?.open('sy/barcode_scan')
  await button('相册').click()
  await userEvent.upload(page.getByTestId('picture'), await photographCode(width))
  await vi.waitFor(() => expect(heard).toHaveBeenCalledExactlyOnceWith('scaned', '', 'ANIMAL-42', '', ''))
})

test('a scanner that was left says nothing any more', async () => {
  let finish: (code: string) => void = () => {}
  const reading = vi.spyOn(codes, 'read').mockReturnValue(new Promise(resolve => (finish = resolve)))
  await opener?.open('sy/barcode_scan')
  await button('相册').click()
  await userEvent.upload(page.getByTestId('picture'), await photographCode(1500))
  await expect.element(page.getByText('正在识别照片…')).toBeVisible()
  await vi.waitFor(() => expect(reading).toHaveBeenCalled())
  back()
  await expect.element(button('相册')).not.toBeInTheDocument()
  finish('ANIMAL-42')
  await new Promise(passed => setTimeout(passed, 100))
  expect(heard).not.toHaveBeenCalled()
})

test('the light is on only where the phone has switched it on', async () => {
  await pointCameraAtCode()
  vi.spyOn(codes, 'read').mockResolvedValue(undefined)
  vi.spyOn(MediaStreamTrack.prototype, 'getCapabilities').mockReturnValue({ torch: true } as MediaTrackCapabilities)
  const answer = vi.spyOn(MediaStreamTrack.prototype, 'applyConstraints').mockRejectedValueOnce(new Error('busy'))
  await opener?.open('sy/barcode_scan')
  await page.getByText('打开闪光灯').click()
  await expect.element(page.getByText('手机未能切换闪光灯')).toBeVisible()
  await expect.element(page.getByText('打开闪光灯')).toBeVisible()
  answer.mockResolvedValue()
  await page.getByText('打开闪光灯').click()
  await expect.element(page.getByText('关闭闪光灯')).toBeVisible()
})
