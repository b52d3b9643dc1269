import { once } from 'node:events'
import { readFileSync } from 'node:fs'
import { type AddressInfo, connect, createServer } from 'node:net'
import { text } from 'node:stream/consumers'
import { expect, test } from 'playwright/test'
import { Phone } from './phone'

const TAGS = ['151012300900001', '151012300900002']

let receipt = ''
/** Takes one receipt for each connection, and says so. */
const printer = createServer(socket => {
  socket.setEncoding('utf8').on('data', part => {
    receipt += part
    if (receipt.endsWith('<END>\n')) socket.end('200\n')
  })
})

/** What the test does in place of an app. */
const shell: Record<string, (...values: never[]) => unknown> = {
  packages: () => 'com.quenbro.cameratest, com.quenbro.printdaemon',
  start(app: string, _activity: string, _action: string, extras: string) {
    expect([app, JSON.parse(extras).username]).toEqual(['com.quenbro.cameratest', 'met'])
    return JSON.stringify({ animaltag: TAGS.map(tag => `${tag}@1@2`).join() })
  },
  async talk(port: number, said: string) {
    expect(port).toBe(3000)
    // On this machine something else may listen there.
    const socket = connect((printer.address() as AddressInfo).port, 'localhost')
    socket.write(said)
    return (await text(socket)).trim()
  },
}

/** The script that the documentation gives to whoever writes such an app. */
const [, script] = /```js\n(.*?)```/s.exec(readFileSync('docs/app-shell.md', 'utf8')) ?? []

test('in an app shell scanned ear tags are declared, a tapped message opens its record, and receipts are printed', async ({
  page,
}) => {
  await once(printer.listen(0, 'localhost'), 'listening')
  await page.exposeFunction('tell', async (message: string) => {
    const [question, name, ...values] = JSON.parse(message)
    return JSON.stringify([question, 'resolve', await shell[name]?.(...(values as never[]))])
  })
  await page.addInitScript(`
    const native = { postMessage: message => tell(message).then(data => native.onmessage({ data })) }
    ${script}`)
  const phone = new Phone(page)
  await page.goto('/')
  await phone.logIn('met')

  await phone.tap('动物检疫', '检疫申报')
  await phone.pick('动物种类', '动物', '猪', '猪')
  await phone.field('点击选择耳标').click()
  await phone.tap('入库耳标', '扫描耳标')
  await expect(phone.screen).toContainText(`共2个耳标${TAGS[0]}`)
  await phone.send('确认')
  for (const tag of TAGS) await phone.screen.getByLabel(tag).click()
  await phone.tap('确认')
  await expect(phone.field('点击选择耳标')).toHaveValue(`${TAGS[0]} 等 2 条`)

  // This is what starts the client.
  await page.reload()
  const detail = JSON.stringify({ type: 'farm_jy', id: 'shenbao-91' })
  await page.evaluate(detail => dispatchEvent(new CustomEvent('pushreceive', { detail })), detail)
  await expect(phone.screen).toContainText(/申报详情.*不受理/)
  await phone.goHome()
  await phone.logOut()

  await phone.logIn('mnt')
  await phone.tap('动物检疫', '待出证')
  await phone.list.getByRole('button').first().click()
  await phone.tap('打印检疫申报回执单')
  await expect(page.getByText('打印成功')).toBeVisible()
  expect(receipt).toMatch(/^<title>检疫申报回执单<\/title>\r\n<qrcode>SB\d+<\/qrcode>\r\n/)
  expect(phone.errors).toEqual([])
  printer.close()
})
