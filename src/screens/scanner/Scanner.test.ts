import { beforeEach, expect, onTestFinished, test, vi } from 'vitest'
import { page, userEvent } from 'vitest/browser'
import { addRoutes, defineScreen } from '#platform'
import { startClient } from '#tests/client'
import { type AnyView, call, findView, openView } from '#tests/unchecked'
import { typeCode } from '#tests/user'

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
  await vi.waitFor(() => expect(heard).toHaveBeenCalledExactlyOnceWith('scaned', '', 'ANIMAL-42', '', ''), 10_000)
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
