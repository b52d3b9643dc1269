import { CellGroup } from 'vant'
import { beforeEach, expect, test, vi } from 'vitest'
import { page, userEvent } from 'vitest/browser'
import { reactive, type VNodeChild } from 'vue'
import { addRoutes, back, defineScreen, openView } from '#platform'
import type { PickerEntry } from '#requests'
import { settings } from '#settings'
import { startClient } from '#tests/client'
import { button, typeCode } from '#tests/user'
import {
  CertificateField,
  ChoiceField,
  CountField,
  choicesOf,
  DateField,
  DateTimeField,
  DecimalField,
  FormPage,
  newVerdict,
  nothingKept,
  PickField,
  PlateField,
  pathOf,
  type RecordForm,
  SelectField,
  SeveralField,
  TapField,
  TextField,
  TreeField,
  useChoices,
  VerdictFields,
} from '..'

beforeEach(startClient)

const field = (label: string) => page.getByLabelText(label, { exact: true })
const send = vi.fn(async () => undefined)

async function openForm(setup: () => () => VNodeChild, form: Partial<RecordForm> = {}): Promise<void> {
  send.mockClear()
  const screen = defineScreen(() => {
    const fields = setup()
    return () => <FormPage form={{ draft: nothingKept, confirm: false, send, ...form }}>{fields()}</FormPage>
  })
  addRoutes({ 'pages/test_form': async () => ({ default: screen }) })
  await openView('pages/test_form')
}

async function isHeldUp(message: string): Promise<void> {
  await button('提交').click()
  await expect.element(page.getByRole('alertdialog')).toHaveTextContent(message)
  await button('确定').click()
  expect(send).not.toHaveBeenCalled()
}

const pens: PickerEntry[] = [
  { value: 'p1', text: '一号舍' },
  { value: 'p2', text: '二号舍', disabled: true },
  { value: 'p3', text: '三号舍' },
]

test('a field holds the id and shows the name, and takes neither a disabled entry nor an id that is gone', async () => {
  const record = reactive({ pen: 'sold' })
  await openForm(() => {
    const choices = useChoices(async () => pens)
    return () => <SelectField label="圈舍" required choices={choices} v-model={record.pen} />
  })
  await isHeldUp('圈舍 不允许为空')
  await field('圈舍').click()
  await page.getByText('二号舍').click({ force: true })
  expect(record.pen).toBe('sold')
  await page.getByText('三号舍').click()
  await expect.element(field('圈舍')).toHaveValue('三号舍')
  expect(record.pen).toBe('p3')
})

test('choices follow an input, and a late answer for the former one is dropped', async () => {
  const record = reactive({ farm: 'first', pen: '' })
  const answer: Record<string, (entries: PickerEntry[]) => void> = {}
  await openForm(() => {
    const fetch = () => new Promise<PickerEntry[]>(resolve => Object.assign(answer, { [record.farm]: resolve }))
    const choices = useChoices(fetch, () => record.farm)
    return () => <SeveralField label="圈舍" choices={choices} />
  })
  const offered = () =>
    page
      .getByRole('checkbox')
      .elements()
      .map(box => box.textContent)
  answer.first?.(pens)
  await expect.poll(offered).toHaveLength(3)
  record.farm = 'slow'
  await expect.poll(offered).toEqual([])
  record.farm = 'quick'
  await vi.waitUntil(() => answer.quick)
  answer.quick?.([{ value: 'q', text: '新舍' }])
  answer.slow?.(pens)
  await expect.poll(offered).toEqual(['新舍'])
})

test('several choices are held in the order of the list, and none is too few', async () => {
  const record = reactive({ pens: [] as string[] })
  await openForm(() => () => <SeveralField label="圈舍" required choices={{ entries: pens }} v-model={record.pens} />)
  await isHeldUp('圈舍 不允许为空')
  for (const pen of ['三号舍', '二号舍', '一号舍']) await page.getByText(pen).click({ force: true })
  expect(record.pens).toEqual(['p1', 'p3'])
})

test('numbers and codes keep what belongs to them', async () => {
  const record = reactive({ count: '', positive: '', weight: '', certificate: '' })
  await openForm(() => () => [
    <CountField label="count" v-model={record.count} />,
    <CountField label="positive" positive v-model={record.positive} />,
    <DecimalField label="weight" v-model={record.weight} />,
    <CertificateField label="certificate" v-model={record.certificate} />,
  ])
  for (const [name, typed, held] of [
    ['count', '0', '0'],
    ['count', '-007头', '7'],
    ['count', '12.5', '12'],
    ['positive', '0', ''],
    ['positive', '010', '10'],
    ['weight', '0.0', '0.0'],
    ['weight', '.5', '0.5'],
    ['weight', '１２。３４５', '12.34'],
    ['certificate', 'No.0012 345678', '0012345678'],
  ] as const) {
    await field(name).fill(typed)
    expect(record[name], typed).toBe(held)
    await expect.element(field(name)).toHaveValue(held)
  }
})

test('a number that ends with its point holds the form up', async () => {
  const record = reactive({ load: '3.', weight: '' })
  await openForm(() => () => [
    <DecimalField label="重量/吨：" v-model={record.weight} />,
    <DecimalField label="荷载：" v-model={record.load} />,
  ])
  await isHeldUp('荷载请输入有效的整数或小数')
  record.load = '3.5'
  await button('提交').click()
  expect(send).toHaveBeenCalled()
})

test('what a field was given stays as it is, digit for digit, until somebody types into it', async () => {
  const given = {
    fine: '2000-5000',
    output: '1.5万',
    area: '20-30',
    number: 'No.0012',
    truck: '川A12345/川A1234挂',
    police: 'WJ-12345',
    address: '一号路二号',
    heads: 1600,
    former: '自产',
    none: '0',
    zone: '缓冲区',
    way: '旧法',
  }
  const record = reactive({ ...given, other: '' })
  const load = async () => []
  await openForm(() => () => [
    <DecimalField label="fine" v-model={record.fine} />,
    <CountField label="output" v-model={record.output} />,
    <TextField label="area" type="number" v-model={record.area} />,
    <TextField label="number" type="digit" v-model={record.number} />,
    <PlateField label="truck" v-model={record.truck} />,
    <PlateField label="police" v-model={record.police} />,
    <TextField label="address" maxlength={4} v-model={record.address} />,
    <CountField
      label="heads"
      modelValue={record.heads}
      onUpdate:modelValue={text => Object.assign(record, { text })}
    />,
    <ChoiceField label="former" choices={choicesOf('外购')} v-model={record.former} />,
    <ChoiceField label="none" choices={choicesOf('外购')} v-model={record.none} />,
    <SelectField label="zone" required choices={choicesOf('禁养区')} v-model={record.zone} />,
    <SelectField label="way" required choices={{ ...choicesOf('深埋'), load }} v-model={record.way} />,
    <TextField label="other" v-model={record.other} />,
  ])
  const { former, none, ...typed } = given
  for (const [name, shown] of Object.entries({ ...typed, truck: 'A12345/川A1234挂' })) {
    await expect.element(field(name)).toHaveValue(String(shown))
    field(name).element().focus()
  }
  await expect.element(page.getByRole('radio', { name: former })).toBeChecked()
  expect(page.getByRole('radio', { name: none }).query()).toBeNull()
  await expect.element(button('省份简称：无')).toBeVisible()
  await field('other').fill('x')
  await button('提交').click()
  expect(record).toEqual({ ...given, other: 'x' })

  for (const [name, text, held] of [
    ['fine', '3000-', '3000'],
    ['fine', '3000～5000', '3000'],
    // A stray key in the middle.
    ['fine', '30-00', '3000'],
    ['area', '20-35', '20'],
    ['area', '1.5亩', '1.5'],
    ['number', '00 1', '001'],
    ['police', 'wj 54321', 'WJ54321'],
    ['address', '一号路二', '一号路二'],
    ['address', '一号路二号', '一号路二'],
  ] as const) {
    await field(name).fill(text)
    expect(record[name], text).toBe(held)
  }
})

test('a tree opens on the entry that was chosen, and not on one of the same name and value elsewhere', async () => {
  const village = { value: '1', text: '一村' }
  const towns: PickerEntry[] = [
    { value: 'a', text: '甲镇', children: [{ ...village }] },
    { value: 'b', text: '乙镇', children: [{ ...village }, { value: '2', text: '二村' }] },
  ]
  const onPick = vi.fn()
  const chosen = pathOf(towns, ['乙镇', '一村']).at(-1)
  await openForm(() => () => <TreeField label="乡镇" choices={{ entries: towns }} chosen={chosen} onPick={onPick} />)
  await field('乡镇').click()
  await expect.element(page.getByRole('tab', { name: '乙镇' })).toBeVisible()
  await page.getByRole('menuitemradio', { name: '二村' }).click()
  expect(onPick.mock.calls).toEqual([[[towns[1], { value: '2', text: '二村' }]]])
})

test.each([false, true])('a scanned code reaches its field once (only scanned: %s)', async readonly => {
  const onScan = vi.fn()
  await openForm(() => () => <CertificateField label="检疫证号" readonly={readonly} onScan={onScan} />)
  await (readonly ? field('检疫证号') : button('扫码')).click()
  await typeCode('4100123456')
  await expect.poll(() => onScan.mock.calls).toEqual([['4100123456']])
})

test('a button of a field below its label, beside another one, is there for the first tap', async () => {
  const onTest = vi.fn()
  const tester = () => (
    <button type="button" onClick={onTest}>
      检测
    </button>
  )
  const slots = { button: tester }
  await openForm(() => () => <CertificateField label="编码" labelAlign="top" onScan={vi.fn()} v-slots={slots} />)
  await button('检测').click()
  expect(onTest).toHaveBeenCalledOnce()
})

test('a zero makes way for typing, and comes back', async () => {
  const record = reactive({ born: '0' })
  await openForm(() => () => <CountField label="出生" zeroed v-model={record.born} />)
  await field('出生').click()
  await expect.element(field('出生')).toHaveValue('')
  await userEvent.tab()
  expect(record.born).toBe('0')
})

test('hidden fields are still required; shown ones are no buttons with an input inside, and open by keyboard', async () => {
  const state = reactive({ shown: false })
  const onTap = vi.fn()
  await openForm(() => () => [
    <PickField v-show={state.shown} label="用途" required choices={{ entries: pens }} />,
    <SelectField v-show={state.shown} label="圈舍" choices={{ entries: pens }} />,
    <DateField v-show={state.shown} label="日期" />,
    <DateTimeField v-show={state.shown} label="时间" />,
    <PlateField v-show={state.shown} label="车牌" />,
    <CountField v-show={state.shown} label="数量" />,
    <TapField v-show={state.shown} label="养殖户" onTap={onTap} />,
  ])
  const inputs = () => page.getByRole('main').last().getByRole('textbox').elements()
  expect(inputs().filter(input => input.closest('.view:last-child'))).toEqual([])
  await isHeldUp('用途 不允许为空')
  state.shown = true
  await expect.poll(inputs).toHaveLength(7)
  expect(inputs().filter(input => input.closest('button, [role=button]'))).toEqual([])
  field('养殖户').element().focus()
  await userEvent.keyboard('{Enter}')
  expect(onTap).toHaveBeenCalledOnce()
})

test('only a filled choice that nobody has to make can be taken out, and its field stays closed', async () => {
  const state = reactive({ held: '一号舍' })
  const onTap = vi.fn()
  const given = { onTap, onClear: () => (state.held = '') }
  await openForm(() => () => [
    <TapField {...given} label="可选" modelValue={state.held} />,
    <TapField {...given} label="必选" modelValue="一号舍" required />,
    <TapField {...given} label="锁定" modelValue="一号舍" disabled />,
    <TapField {...given} label="只读" modelValue="一号舍" readonly />,
  ])
  await button('清空可选').click()
  await expect.element(field('可选')).toHaveValue('')
  await expect.element(page.getByRole('button', { name: /^清空/ })).not.toBeInTheDocument()
  expect(onTap).not.toHaveBeenCalled()
})

test('a plate is a province from the keypad and what is typed', async () => {
  const record = reactive({ truck: '', trailer: '鲁B1234挂' })
  await openForm(() => () => [
    <PlateField label="车牌" required v-model={record.truck} />,
    <PlateField label="挂车" v-model={record.trailer} />,
  ])
  await expect.element(field('挂车')).toHaveValue('B1234挂')
  await page
    .getByRole('button', { name: `省份简称：${settings.plateProvince}` })
    .first()
    .click()
  await button('琼').click()
  await isHeldUp('车牌 不允许为空')
  await field('车牌').fill('a·12 345')
  expect(record).toEqual({ truck: '琼A12345', trailer: '鲁B1234挂' })
  await field('车牌').fill('藏C54321')
  expect(record.truck).toBe('藏C54321')
  await expect.element(field('车牌')).toHaveValue('C54321')
  await field('车牌').fill('')
  await field('车牌').fill('C1')
  expect(record.truck).toBe('藏C1')
  // It was read from a certificate that turns out to be another one.
  record.truck = ''
  await expect.element(field('车牌')).toHaveValue('')
  await field('车牌').fill('A12345')
  expect(record.truck).toBe(`${settings.plateProvince}A12345`)
})

test.each([
  ['2030-04-30', '2030-05-01'],
  ['2030-05-09', '2030-05-02'],
  ['2030-05-01 06:00', '2030-05-01 14:30'],
  ['2030-05-09 23:59', '2030-05-02 14:30'],
  ['2030-05-02 06:00:28', '2030-05-02 06:00:28'],
])('%s stays until a wheel is turned or tapped, and then is within its limits: %s', async (held, chosen) => {
  const record = reactive({ time: held })
  const limits = { earliest: new Date('2030-05-01T14:30'), latest: new Date('2030-05-02T14:30') }
  const Field = held.length > 10 ? DateTimeField : DateField
  await openForm(() => () => <Field label="时间" {...limits} v-model={record.time} />)
  await field('时间').click()
  await button('确认').click()
  expect(record.time).toBe(held)
  await field('时间').click()
  await page.getByText(/^2030/).click()
  await button('确认').click()
  expect(record.time).toBe(chosen)
})

test.each([DateField, DateTimeField])('limits are those of the moment in which the wheels open', async Field => {
  const record = reactive({ time: '2030-05-01 08:00' })
  let latest = new Date('2030-05-01T08:00')
  await openForm(() => () => <Field label="时间" latest={() => latest} v-model={record.time} />)
  latest = new Date('2030-05-02T08:00')
  await field('时间').click()
  await page
    .getByText(/^0?2日?$/)
    .last()
    .click()
  await button('确认').click()
  expect(record.time).toContain('2030-05-02')
})

test('a day that holds the form up gives way to the one that the wheels show', async () => {
  const record = reactive({ day: '2030-04-30' })
  const isEarly = (): boolean => record.day < '2030-05-01'
  await openForm(() => () => (
    <DateField
      label="日期"
      earliest={new Date('2030-05-01T00:00')}
      objection={isEarly() ? '日期不能早于2030-05-01' : undefined}
      v-model={record.day}
    />
  ))
  await isHeldUp('日期不能早于2030-05-01')
  await field('日期').click()
  await button('确认').click()
  expect(record.day).toBe('2030-05-01')
})

test('a refusal needs a reason, a pass its own fields and no reason, and both a signature', async () => {
  const verdict = reactive(newVerdict())
  const signature = { label: '审核人签字', position: { longitude: '', latitude: '', address: '' } }
  await openForm(() => () => (
    <VerdictFields verdict={verdict} label="结果" answers="同意/退回" signature={signature}>
      <TextField label="有效期" required />
    </VerdictFields>
  ))
  await isHeldUp('有效期 不允许为空')
  await page.getByText('退回').click()
  await field('原因').fill('  ')
  await isHeldUp('请填写原因！')
  await field('原因').fill('证物不符')
  await isHeldUp('请审核人签字！')
  verdict.signature.image = 'data:,'
  await button('提交').click()
  expect(send).toHaveBeenCalledOnce()
  await page.getByText('同意', { exact: true }).last().click()
  expect(verdict).toMatchObject({ passed: true, reason: '' })
})

test('only yes sends', async () => {
  await openForm(() => () => null, { confirm: { text: '删除吗？', yes: '删除', no: '留下' } })
  await button('提交').click()
  await button('留下').click()
  await button('提交').click()
  await expect.element(button('删除')).toBeVisible()
  back()
  await button('提交').click()
  expect(send).not.toHaveBeenCalled()
  await button('删除').click()
  await expect.poll(() => send).toHaveBeenCalledOnce()
})

test('on a narrow phone a long value leaves the signs beside it in sight, and a button stands below a long hint', async () => {
  await page.viewport(277, 492)
  const copy = () => <button type="button">同简称</button>
  await openForm(() => () => (
    <CellGroup inset>
      <TextField label="编码" clearable modelValue={'5101'.repeat(6)} />
      <TextField leftIcon="search" placeholder="找" />
      <TextField label="全称" placeholder="以工商营业执照名称为准" v-slots={{ button: copy }} />
    </CellGroup>
  ))
  await field('编码').click()
  const boxOf = (selector: string) => document.querySelector(selector)?.getBoundingClientRect() ?? new DOMRect()
  expect(boxOf('.van-field__clear').right).toBeLessThanOrEqual(boxOf('.van-cell-group').right)
  expect(boxOf('[placeholder=找]').left).toBeGreaterThan(boxOf('.van-field__left-icon').right)
  expect(boxOf('.van-field__button').top).toBeGreaterThanOrEqual(boxOf('[placeholder^=以工商]').bottom)
  await page.viewport(390, 844)
})
