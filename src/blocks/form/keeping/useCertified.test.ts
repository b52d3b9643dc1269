import { expect, test } from 'vitest'
import { page } from 'vitest/browser'
import { unsentRecords } from '#blocks/page'
import { findView, openView } from '#platform'
import { updateState } from '#requests'
import { arrived, breakServer, logIn, restartClient, startClient } from '#tests/client'
import { addPicture, answering, fillForm, sendForm } from '#tests/forms/fill'
import { button, typeCode } from '#tests/user'

// Three lorries come one after the other, and no record is sent before all are there. They are of one farm and carry equal
// loads: only the number, a mark and how many pictures were taken tell them apart.

interface Lorry {
  number: string
  plate: string
  mark: string
  pictures: number
}

const LORRIES: Lorry[] = [
  { number: '5101002052', plate: '川A10052', mark: '1.1', pictures: 1 },
  { number: '5101002058', plate: '川A10058', mark: '2.2', pictures: 2 },
  { number: '5101002055', plate: '川A10055', mark: '3.3', pictures: 3 },
]

const CHECK = {
  as: 'qov',
  open: (quarantine_no = '') =>
    openView('pages/qov/fzzw_glfy_form', {
      extras: { gljcz_guid: 'checkpoint-01', gljcz_name: '青河东检查站', from_detail: { quarantine_no } },
    }),
  to: '/api/QOV/PostSaveFZZWGLFY',
  mark: '症状描述',
  scanner: '扫码',
  reader: '/api/tzbase/GetJymx',
}

const ENTRY = {
  as: 'tz',
  open: (param_quarantineno?: string) => openView('tzpages/jinchang_form', { extras: { param_quarantineno } }),
  to: '/api/TZJinchang/PostJinchang115',
  mark: '当天收购价',
  scanner: '扫描检疫证',
  reader: '/api/Shenbao/GetWebRecognizeResult',
}

type Form = typeof CHECK | typeof ENTRY
type Step = (lorry: Lorry, form: Form) => unknown

const number = page.getByRole('textbox', { name: '检疫证号', exact: true })
const plate = page.getByLabelText('车牌号')
const putAside: Step = async () => {
  await button('暂存').click()
  await expect.element(number).toHaveValue('')
}

const tapNumber: Step = () => number.click()
const typeNumber: Step = lorry => number.fill(lorry.number)
const work: Step = async ({ mark, pictures }, form) => {
  await page.getByLabelText(form.mark).fill(mark)
  const camera = (await button('添加照片').first().findElement()) as HTMLElement
  for (let taken = 0; taken < pictures; taken++) await addPicture(camera)
}
const scan: Step = async (lorry, form) => {
  await button(form.scanner).click()
  await typeCode(`https://example.org/${lorry.number}`)
}
const scanInVain: Step = async (lorry, form) => {
  await breakServer({ path: form.reader, status: 500, times: 1 })
  await scan(lorry, form)
  await button('知道了').click()
  await tapNumber(lorry, form)
}
const searchInVain: Step = async lorry => {
  await plate.fill(lorry.plate)
  await button('车牌检索').click()
}
/** Leaves the form, and opens it for the lorry among those that wait. */
const openFor: Step = async (lorry, form) => {
  findView('fzzw_glfy_form')?.close()
  findView('jinchang_form')?.close()
  await form.open(lorry.number)
  if (form === CHECK && lorry !== LORRIES[0]) await button('否').click()
}

/** With what the next lorry's record begins while the former one stands in the form, and how it goes on. */
const WAYS: [name: string, form: Form, turn: Step | undefined, ...steps: Step[]][] = [
  ['a check, the number first', CHECK, tapNumber, typeNumber, work],
  ['a check, the number last', CHECK, tapNumber, work, typeNumber],
  ['a check, the plate first', CHECK, tapNumber, searchInVain, work, typeNumber],
  ['a check, scanned', CHECK, scan, scan, work],
  ['a check, scanned in vain', CHECK, scanInVain, typeNumber, work],
  ['a check of a waiting transport', CHECK, undefined, openFor, work],
  ['a check that is put aside', CHECK, undefined, typeNumber, work, putAside],
  ['an entry, the number first', ENTRY, tapNumber, typeNumber, work],
  ['an entry, the number last', ENTRY, tapNumber, work, typeNumber],
  ['an entry, scanned', ENTRY, scan, scan, work],
  ['an entry, scanned in vain', ENTRY, scanInVain, typeNumber, work],
  ['an entry of a waiting batch', ENTRY, undefined, openFor, work],
]

test.for(WAYS)('%s', async ([, form, turn, ...steps]) => {
  await startClient()
  await logIn(form.as)
  await form.open()
  for (const lorry of LORRIES) {
    if (turn && lorry !== LORRIES[0]) {
      await turn(lorry, form)
      await button('另建一单').click()
    }
    for (const step of steps) await step(lorry, form)
    if (lorry !== LORRIES[1]) continue
    await restartClient()
    await answering(form.open())
  }

  const sent = []
  for (const lorry of LORRIES) {
    await form.open(lorry.number)
    sent.push(await sendOf(lorry, form))
  }
  expect(sent).toEqual(LORRIES)
})

/** Sends what stands in the form, and reads what has arrived of it. */
async function sendOf(lorry: Lorry, form: Form): Promise<Partial<Lorry>> {
  await fillForm({ [form.mark]: '', 车牌号: lorry.plate })
  await sendForm()
  const last = (await arrived(form.to)).at(-1)
  const { quarantine_no, truck_no, remark, instore_price } = Object.fromEntries(last?.values ?? [])
  const pictures = last?.files.filter(({ key }) => /^@[04]@/.test(key)).length
  return { number: quarantine_no, plate: truck_no ?? lorry.plate, mark: remark ?? instore_price, pictures }
}

test('whoever can put nothing aside begins the next check with an empty record', async () => {
  await startClient()
  await logIn('qov')
  updateState('priv', { side: [], list: [] })
  await CHECK.open()
  const [first, next] = LORRIES as [Lorry, Lorry]
  await typeNumber(first, CHECK)
  await work(first, CHECK)
  await scan(next, CHECK)
  await button('清空重填').click()
  await expect.element(number).toHaveValue(next.number)
  await work(next, CHECK)
  expect(await sendOf(next, CHECK)).toEqual(next)
})

test('what joins the record of its certificate brings its signature along, and that it may have arrived', async () => {
  await startClient()
  await logIn('tz')
  await ENTRY.open()
  const [first, next] = LORRIES as [Lorry, Lorry]
  await typeNumber(first, ENTRY)
  await work(first, ENTRY)
  await number.click()
  await button('另建一单').click()
  await expect.element(number).toHaveValue('')
  await fillForm({ 检疫证号: next.number })
  await breakServer({ path: ENTRY.to, status: 504, times: 1 })
  await sendForm()
  const signed = page.getByRole('img', { name: '已签' })
  const drawn = (await signed.findElement()).getAttribute('src')
  await number.click()
  await button('更正本单').click()
  await number.fill(first.number)
  await button('是').click()
  await expect.element(page.getByLabelText(ENTRY.mark)).toHaveValue(first.mark)
  await expect.element(signed).toHaveAttribute('src', drawn)
  await expect.poll(unsentRecords).toMatchObject([{ text: expect.stringContaining('"mayBeStored":true') }])
})

test('a plate is the lorry’s own again after its province was put right', async () => {
  await startClient()
  await logIn('qov')
  await CHECK.open()
  await plate.fill('A10052')
  for (const province of ['川', '云']) {
    await page.getByRole('button', { name: '省份简称' }).click()
    await button(province).click()
    await expect.element(plate).toHaveFocus()
    await work(LORRIES[0] as Lorry, CHECK)
    await plate.click()
    await expect.element(page.getByText(`本单的车牌号是${province}A10052。是否另建一单？`)).toBeVisible()
    await button('更正本单').click()
  }
})
