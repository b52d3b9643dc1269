import { expect, test } from 'vitest'
import { page } from 'vitest/browser'
import { Row } from '#blocks/list'
import { type Address, addPlainRoutes, addRoutes, defineScreen, findView, link, openView, type Way } from '#platform'
import { startClient } from '#tests/client'
import { button } from '#tests/user'
import { RecordRows } from './RecordRows'

const screen = async () => ({ default: defineScreen<{ title?: string }>(() => () => null) })
const goal = 'pages/test_goal' as Address
const frame = 'pages/test_frame' as Address

const open: Record<string, Way | (() => void) | undefined> = {
  straight: { ...link('info'), address: goal },
  framed: { ...link('info'), address: frame, hosts: goal },
  done: () => {},
  nothing: undefined,
}

const records = defineScreen(() => () => [
  ...Object.entries(open).map(([name, way]) => <Row title={`row ${name}`} onOpen={way} />),
  <RecordRows
    record={{}}
    rows={Object.entries(open).map(([name, way]) => ({ label: name, value: () => `line ${name}`, open: () => way }))}
  />,
])

const buttons = () => [...document.querySelectorAll('.view:last-child button')].map(({ textContent }) => textContent)

test('a way whose screen is missing is text, and a button as soon as it has one', async () => {
  await startClient()
  addPlainRoutes([goal], async () => ({ default: records }))
  addRoutes({ [frame]: screen, 'pages/test_ways': async () => ({ default: records }) })
  const before = await openView('pages/test_ways' as never)
  await expect.element(page.getByText('row nothing')).toBeVisible()
  expect(buttons()).toEqual(['row done', 'line done'])
  before?.close()

  addRoutes({ [goal]: screen })
  await openView('pages/test_ways' as never)
  await expect
    .poll(buttons)
    .toEqual(['row', 'line'].flatMap(kind => [`${kind} straight`, `${kind} framed`, `${kind} done`]))
  await button('line framed').click()
  await expect.poll(() => findView('test_frame' as never)?.opener?.address).toBe('pages/test_ways')
})
