import { expect, test } from 'vitest'
import { page } from 'vitest/browser'
import { addRoutes, alert, defineScreen, findView, openView } from '#platform'
import { startClient } from '#tests/client'
import { RecordPart } from './RecordPart'
import { type RecordRow, RecordRows } from './RecordRows'

interface Trip {
  plate: string
  animals: number
  owner?: string | null
  note?: string
}

const brief: RecordRow<Trip>[] = [
  { label: '车牌', value: 'plate' },
  { label: '数量', value: 'animals', otherwise: '待定' },
]

const full: RecordRow<Trip>[] = [
  {
    label: '车牌',
    value: 'plate',
    open:
      ({ plate }) =>
      () =>
        alert(plate),
  },
  { label: '数量', value: ({ animals }) => `${animals} 头` },
  { label: '货主', value: 'owner', otherwise: '待定', open: ({ owner }) => owner && (() => alert(owner)) },
  { label: '备注', value: 'note', when: ({ note }) => note },
]

async function show(record: Trip, rows: RecordRow<Trip>[]): Promise<string[]> {
  const screen = defineScreen(() => () => (
    <RecordPart title="行程">
      <RecordRows record={record} rows={rows} />
    </RecordPart>
  ))
  findView('test_trip')?.close()
  addRoutes({ 'pages/test_trip': async () => ({ default: screen }) })
  await openView('pages/test_trip')
  const lines = page.getByRole('region', { name: '行程' }).element().querySelectorAll('dl > div')
  return [...lines].map(line => [...line.children].map(({ textContent }) => textContent).join('：'))
}

test('one record is shown in as many ways as there are tables for it', async () => {
  await startClient()
  const trip: Trip = { plate: '<b>川A1</b>', animals: 0, owner: null, note: '' }
  expect(await show(trip, brief)).toEqual(['车牌：<b>川A1</b>', '数量：0'])
  expect(await show(trip, full)).toEqual(['车牌：<b>川A1</b>', '数量：0 头', '货主：待定'])
  expect(await show({ ...trip, owner: ' ' }, full)).toContain('货主：待定')
  expect(await show({ ...trip, note: '夜间' }, full)).toContain('备注：夜间')

  await expect.element(page.getByRole('button', { name: '待定' })).not.toBeInTheDocument()
  await page.getByRole('button', { name: '川A1' }).click()
  await expect.element(page.getByRole('alertdialog')).toHaveTextContent('<b>川A1</b>')
})
