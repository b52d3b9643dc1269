import { expect, onTestFinished, test, vi } from 'vitest'
import { network } from '#platform'
import { breakServer, restartClient, standAt } from './client'
import { aroundRequests, onScreen, settled } from './everyScreen/look'
import { complete, file, openerOf, openFromList, readyFor, send } from './forms/driver'
import { answering, entriesOf, fillForm, lookAt, nameOf, sendForm, TYPED, type, wordsOf } from './forms/fill'
import { differences, sentTo } from './forms/sent'
import { forms } from './forms/table'
import { textFor } from './forms/texts'

// Phones end the client at any moment: whoever has filled a form finds all of it again, and sends what he would have sent.

/** What is kept from the phone, or holds only for the moment at which it was given. */
const enteredAnew: Record<string, RegExp> = {
  'pages/clba_form': /密码|签字/,
  'pages/jy_chuzheng_form': /签字|分类/,
  // It has become a number in the list below.
  'pages/erbiao_luru_form': /起始编号/,
  'pages/qov/fzzw_glfy_form': /签字|检查时间/,
  'tzpages/jinchang_form': /签名/,
}

const drafted = Object.keys(forms).filter(name => forms[name]?.draft)

/** The same with every list of choices, but not of pictures, the other way round. */
function turned(value: unknown): unknown {
  if (typeof value !== 'object' || value === null) return value
  if (!Array.isArray(value))
    return Object.fromEntries(Object.entries(value).map(([name, inner]) => [name, turned(inner)]))
  const areChoices = value.every(one => ['text', 'pname', 'username'].some(name => name in Object(one)))
  return areChoices ? value.map(turned).reverse() : value
}

/** What a list offers first can be something else by tomorrow. */
function listsTurn(): void {
  aroundRequests(send => async request => {
    const answer = await send(request)
    return 'reply' in answer ? { ...answer, reply: turned(answer.reply) } : answer
  })
}

async function staysWhole(name: string, leave?: () => unknown): Promise<void> {
  const calm = await file(await readyFor(name), 1, { contrary: true })
  expect(calm.sent, calm.said.join()).toBeDefined()

  const form = await readyFor(name)
  await form.open()
  await complete(form, { contrary: true })
  const before = entriesOf()
  // What a request leaves out is missing from every run alike.
  const arrived = Object.values(calm.sent ?? {}).join()
  const typed = before.flatMap(entry => /某.*/.exec(entry) ?? [])
  expect(typed.filter(text => !arrived.includes(text))).toEqual([])
  await leave?.()
  listsTurn()
  await restartClient()
  await (leave ? openFromList() : form.open())
  await lookAt(...(form.links ?? []))
  const lost = (): string[] => before.filter(entry => !entriesOf().includes(entry))
  // The draft is offered once it has been read, and its pictures are looked for before it comes back.
  await vi.waitFor(async () => {
    await answering(Promise.resolve())
    expect(lost().filter(entry => !enteredAnew[name]?.test(entry))).toEqual([])
  })
  if (lost().length) await fillForm(form.wishes)
  const said = await send(form)
  expect(differences(calm.sent, await sentTo(form.to)), said.join()).toEqual([])
}

test.for(drafted)('%s', name => staysWhole(name))

test.for(Object.keys(forms).filter(name => forms[name]?.next))('%s, left for another one', async name => {
  async function readyForNext() {
    const form = await readyFor(name)
    return { ...form, open: await openerOf(name, form.next) }
  }
  const calm = await file(await readyForNext())

  const next = await readyForNext()
  await (await openerOf(name))()
  await complete(next, { of: 'first', contrary: true })
  await restartClient()
  const { sent, said } = await file(next)
  expect(differences(calm.sent, sent), said.join()).toEqual([])
})

/** Single steps with what is stored, passwords, and what has its queue. */
const notKept =
  /user-|chezhu_register|lanshe_edit|accepts|audits|clba_detail_audit|cp_gljc_detail|fzzw_detail|richang_form_detail_dchc|_offline/

/** Says where it is sent from: alone, beside the place of the inspection, or with a signature that is given anew. */
const isSentFromHere = /yzda_bxba|richang|zhijian|fzzw_glfy|clba_form/

test.for(Object.keys(forms).filter(name => !notKept.test(name)))('%s, sent without a network', name =>
  staysWhole(name, async () => {
    network.change(false)
    expect((await sendForm()).join()).toMatch(/网络.*已保存在手机上/)
    network.change(true)
    if (!isSentFromHere.test(name)) standAt({ longitude: '105.000000', latitude: '31.000000', address: '办公室' })
  }),
)

/** What was inspected opens as its record, and a queue is sent from elsewhere. */
const isSentFromDraft = (name: string): boolean => !/inspects|richang|zhijian|offline/.test(name)

/** All that dialogs say until the test ends. */
function readDialogs(): Set<string> {
  const told = new Set<string>()
  const reading = new MutationObserver(() => {
    for (const text of document.querySelectorAll('.dialog-text')) told.add(wordsOf(text))
  })
  reading.observe(document.body, { childList: true, subtree: true })
  onTestFinished(() => reading.disconnect())
  return told
}

test.for(drafted.filter(isSentFromDraft))('%s, whose answer was lost, says so when it is found again', async name => {
  const form = await readyFor(name)
  await form.open()
  await complete(form)
  await breakServer({ path: form.to, times: 1, cut: 'reply' })
  await send(form)
  await restartClient()
  const told = readDialogs()
  await form.open()
  await vi.waitFor(async () => {
    await answering(Promise.resolve())
    expect([...told].join()).toContain('没有收到服务器答复，记录可能已经保存')
  })
})

test.for(drafted)('%s, from which everything was taken back, is offered to nobody', async name => {
  const form = await readyFor(name)
  await form.open()
  const field = (onScreen(TYPED) as HTMLInputElement[]).find(({ value }) => !value)
  if (!field) return
  const label = nameOf(field)
  type(field, textFor(label, field))
  await settled()
  // Some fields are drawn anew meanwhile.
  const filled = (onScreen(TYPED) as HTMLInputElement[]).find(one => nameOf(one) === label)
  if (filled) type(filled, '')
  await restartClient()
  const told = readDialogs()
  await form.open()
  await settled()
  expect([...told].join()).not.toContain('是否继续编辑')
})

test.for(drafted)('%s, emptied after its draft came back, is as its user first found it', async name => {
  const form = await readyFor(name)
  await form.open()
  await settled()
  const emptying = (): HTMLElement | undefined => onScreen('button').find(button => wordsOf(button) === '重置')
  if (!emptying()) return
  const before = entriesOf()
  await complete(form)
  await restartClient()
  await form.open()
  await vi.waitFor(() => expect(entriesOf()).not.toEqual(before))
  emptying()?.click()
  await answering(Promise.resolve())
  // Nor does anything come back.
  for (const wait of [0, 300]) {
    await new Promise(resolve => setTimeout(resolve, wait))
    await vi.waitFor(() => expect(entriesOf()).toEqual(before))
  }
})
