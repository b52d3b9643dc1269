import { beforeEach, expect, test } from 'vitest'
import { page, userEvent } from 'vitest/browser'
import { reactive } from 'vue'
import { TextField } from '#blocks/form'
import { addRoutes, back, defineScreen, openView } from '#platform'
import { startClient } from '#tests/client'
import { button, listed } from '#tests/user'
import { AreaFilter } from './AreaFilter'
import { ListFilter } from './ListFilter'
import { ListPage } from './ListPage'
import { Row } from './Row'
import { usePagedList } from './usePagedList'

const counties = [
  { value: '', text: '全市' },
  { value: '111', text: '东县', children: [{ value: '1111', text: '东乡' }] },
]
const provinces = [
  {
    value: '1',
    text: '甲省',
    children: [
      { value: '11', text: '江市', children: counties },
      { value: '12', text: '山市' },
    ],
  },
  { value: '2', text: '乙省' },
]
let treeComes = true

/** Its one row says what it was loaded by. */
const plants = defineScreen(() => {
  const filter = reactive({ category: '' })
  const list = usePagedList({
    load: async (_ask, _page, keyword, area) => [`${keyword}|${area}|${filter.category}`],
    rows: reply => reply,
  })
  const tools = () => [
    <AreaFilter tree={async () => (treeComes ? provinces : undefined)} onChoose={list.setAreaid} />,
    <ListFilter
      search="名称"
      values={filter}
      fields={draft => <TextField v-model={draft.category} label="类别" />}
      onFind={list.find}
    />,
  ]
  return () => (
    <ListPage title="屠宰场" list={list} row={row => <Row title={row} onOpen={() => {}} />} v-slots={{ tools }} />
  )
})
addRoutes({ 'pages/test_filtered': async () => ({ default: plants }) })

const loadedBy = () => expect.poll(() => listed.getByRole('button').query()?.textContent)
const openList = () => openView('pages/test_filtered')

beforeEach(async () => {
  treeComes = true
  await startClient()
})

test.for([
  [['乙省'], '乙省', '2'],
  [['山市'], '甲省,山市', '12'],
  [['全市'], '甲省,江市,全市', '11'],
  [['甲省', '江市', '东县'], '甲省,江市,东县', '111'],
] as const)('taps on %s narrow the list to %s, until a reset', async ([taps, label, id]) => {
  await openList()
  await button('全部地区').click()
  for (const name of taps) await button(name).click()
  await loadedBy().toBe(`|${id}|`)
  // Until the sheet has gone, it holds a button of the same name.
  await expect.element(page.getByRole('dialog')).not.toBeInTheDocument()
  await button(label).click()
  await button('重置').click()
  await loadedBy().toBe('||')
})

test('areas that did not come can be asked for again', async () => {
  treeComes = false
  await openList()
  await button('全部地区').click()
  treeComes = true
  await button('重新加载').click()
  await expect.element(button('乙省')).toBeVisible()
})

test('a filter counts once it is confirmed, goes together with the area, and is reset without it', async () => {
  await openList()
  await button('筛选').click()
  await page.getByLabelText('类别').fill('B')
  back()
  await button('全部地区').click()
  await button('乙省').click()
  await loadedBy().toBe('|2|')

  await button('筛选').click()
  await expect.element(page.getByLabelText('类别')).toHaveValue('')
  await page.getByLabelText('类别').fill('A')
  await page.getByPlaceholder('名称').fill('肉联')
  await userEvent.keyboard('{Enter}')
  await loadedBy().toBe('肉联|2|A')

  await button('已筛选').click()
  await expect.element(page.getByPlaceholder('名称')).toHaveValue('肉联')
  await button('重置').last().click()
  await loadedBy().toBe('|2|')
})
