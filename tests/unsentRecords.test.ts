import { expect, test, vi } from 'vitest'
import { page } from 'vitest/browser'
import { unsentRecords } from '#blocks/page'
import { findView, network, openView, storage } from '#platform'
import { arrived, breakServer, lastSent, logIn, restartClient, standAt, startClient } from './client'
import { aroundRequests, onScreen } from './everyScreen/look'
import { complete, openFromList, readyFor, send } from './forms/driver'
import { sendForm, wordsOf } from './forms/fill'
import { button, dialog, dismiss, sees } from './user'

// What a user sees of the records that he has sent in vain.

const rows = () => onScreen('button.row').map(wordsOf)
const isNoRoom = (): unknown =>
  vi.spyOn(IDBObjectStore.prototype, 'put').mockImplementation(() => {
    throw new DOMException('full', 'QuotaExceededError')
  })

async function sendInVain(name: string, wishes = {}) {
  const form = await readyFor(name)
  await form.open()
  await complete({ ...form, wishes: { ...form.wishes, ...wishes } })
  network.change(false)
  expect((await sendForm()).join()).toMatch(/网络.*已保存在手机上/)
  network.change(true)
  return form
}

test('the list and the question before a deletion say what the record is about now', async () => {
  await sendInVain('pages/fw/fwck_form_zj')
  const name = (onScreen('textarea[aria-label="养殖场："]')[0] as HTMLTextAreaElement).value
  await openView('pages/unsent_records')
  await vi.waitUntil(() => rows().length)
  expect(rows().join()).toContain(name)
  await button('更多操作').click()
  await button('删除').click()
  await expect.element(dialog).toHaveTextContent(name)
  await expect.element(dialog).toHaveTextContent(/\d\d:\d\d/)
  await dialog.getByRole('button', { name: '删除' }).click()
  await sees('没有未提交的记录')
})

test.for([
  ['pages/lanshe_change_form', '转出15头/只'],
  ['pages/scjllr_form', '出生5'],
  ['pages/slTjjgl_form', '育肥猪配合饲料5公斤'],
  ['pages/sygl_form', '氟苯尼考粉5袋'],
  ['pages/xdlr_form', '1号舍戊二醛溶液5瓶'],
  ['pages/whh_form', '1号舍'],
  ['pages/caigou_form', '玉米5公斤'],
  ['pages/yzda_bxba_form', '报案数量5'],
  ['pages/jy_shenbao_form_detail inspects', '货主张大山'],
] as const)('%s: the list tells one record from others', async ([name, about]) => {
  await sendInVain(name)
  await openView('pages/unsent_records')
  await expect.poll(() => rows().join()).toContain(about)
})

const COLLEAGUES = '/api/task/getuserlist'
const PENS = '/api/Kestrav/GetListColony'

test.for([
  ['pages/richang_form', COLLEAGUES],
  ['pages/zhijian_yzc_form', COLLEAGUES],
  ['pages/change_state_form1', COLLEAGUES],
  ['pages/scjllr_form', PENS],
  ['pages/xdlr_form', PENS],
] as const)('%s: what nobody has filled waits for nobody, even if %s is missing', async ([name, list]) => {
  const form = await readyFor(name)
  await breakServer({ path: list, status: 500 })
  await form.open()
  network.change(false)
  await sendForm()
  expect(unsentRecords()).toEqual([])
})

test.for([
  ['pages/richang_form', COLLEAGUES],
  ['pages/zhijian_yzc_form', COLLEAGUES],
  ['pages/whh_form', PENS],
  ['pages/jy_chuzheng_form', '/api/Base/GetCzPointList'],
] as const)('%s: what came back as a draft waits, even if %s is missing', async ([name, list]) => {
  const form = await readyFor(name)
  await form.open()
  await complete(form)
  await restartClient()
  await breakServer({ path: list, status: 500, times: 1 })
  await form.open()
  network.change(false)
  // Reading what the database holds takes its time.
  await vi.waitFor(async () => {
    await sendForm()
    expect(unsentRecords()).toHaveLength(1)
  })
})

test.for([
  'pages/richang_form',
  'pages/zhijian_yzc_form',
  'pages/change_state_form1',
  'pages/jy_shenbao_form_detail inspects',
])('%s is from where its button was tapped first', async name => {
  const form = await readyFor(name)
  await form.open()
  await complete(form)
  standAt({ longitude: '104.000000', latitude: '30.000000', address: '场里' })
  // Whoever walks on while something is looked up is elsewhere when that ends.
  aroundRequests(send => request => {
    standAt({ longitude: '105.000000', latitude: '31.000000', address: '路上' })
    return send(request)
  })
  await breakServer({ path: form.to, status: 500, times: 1 })
  await send(form)
  await send(form)
  const [first, second] = (await arrived(form.to)).map(({ values }) =>
    values.filter(([, value]) => /^(104|30)\./.test(value)),
  )
  expect(first?.join()).toContain('104.000000')
  expect(second).toEqual(first)
})

test('whoever empties an inspection that waits reads that it goes', async () => {
  await sendInVain('pages/richang_form')
  await button('重置').click()
  await expect.element(dialog).toHaveTextContent('尚未提交')
  await button('是').click()
  await openView('pages/unsent_records')
  await sees('没有未提交的记录')
})

test('whoever opens the form again is asked about the record that waits', async () => {
  await sendInVain('pages/erbiao_luru_form')
  findView('erbiao_luru_form')?.close()
  await openView('pages/erbiao_luru_form')
  await expect.element(dialog).toHaveTextContent('151012300009001 共1个耳标')
})

test('the list is still there when one of them has been sent from it', async () => {
  const form = await sendInVain('pages/fw/fwbs_dqz_form')
  findView('fwbs_dqz_form')?.close()
  await openFromList()
  await send(form)
  await sees('没有未提交的记录')
})

test('a tap that opens nothing is forgotten', async () => {
  await startClient()
  await logIn('qov')
  const { updateState } = await import('#requests')
  updateState('priv', { side: [], list: [] })
  const open = () =>
    openView('pages/qov/fzzw_glfy_form', { extras: { gljcz_guid: 'checkpoint-01', gljcz_name: '青河东检查站' } })
  const number = page.getByRole('textbox', { name: '检疫证号', exact: true })
  await open()
  await number.fill('5101002052')
  await page.getByLabelText('症状描述').fill('咳嗽')
  await breakServer({ path: '/api/QOV/PostSaveFZZWGLFY', status: 500, times: 1 })
  await complete(await Promise.resolve({ as: 'qov', to: '' }))
  await sendForm()
  findView('fzzw_glfy_form')?.close()
  await openView('pages/unsent_records')
  await vi.waitUntil(() => rows().length)
  network.change(false)
  onScreen('button.row')[0]?.click()
  await dismiss('网络无连接')
  network.change(true)
  for (const view of ['fzzw_glfy_form', 'unsent_records'] as const) findView(view)?.close()
  await open()
  await button('否').click()
  await expect.element(number).toHaveValue('')
})

test.for(['arrives', 'is deleted'])('on a full phone a record that %s is gone for good', async fate => {
  const form = await sendInVain('pages/fw/fwck_form_zj')
  findView('fwck_form_zj')?.close()
  await openView('pages/fw/fwck_form_zj')
  await button('否').click()
  await complete(form)
  network.change(false)
  await sendForm()
  network.change(true)
  isNoRoom()
  if (fate === 'arrives') {
    await send(form)
    expect(await arrived(form.to)).toHaveLength(1)
  } else {
    findView('fwck_form_zj')?.close()
    await openView('pages/unsent_records')
    await button('更多操作').last().click()
    await button('删除').last().click()
    await dialog.getByRole('button', { name: '删除' }).click()
    await expect.poll(rows).toHaveLength(1)
  }
  await storage.written()
  vi.restoreAllMocks()
  await restartClient()
  await logIn(form.as)
  await openView('pages/unsent_records')
  await expect.poll(rows).toHaveLength(1)
})

test('an inspection that waits is deleted with its draft', async () => {
  const form = await sendInVain('pages/richang_form')
  const answered = () => onScreen('.check-answer :checked, .photo-remove, .signature-image').length
  expect(answered()).toBeGreaterThan(0)
  findView('richang_form')?.close()
  await openView('pages/unsent_records')
  await vi.waitUntil(() => rows().length)
  await button('更多操作').click()
  await button('删除').click()
  await dialog.getByRole('button', { name: '删除' }).click()
  await sees('没有未提交的记录')
  await form.open()
  await vi.waitUntil(() => onScreen('.check-answer').length)
  expect(answered()).toBe(0)
})

test('whoever opens what a colleague has done meanwhile reads so', async () => {
  const form = await sendInVain('pages/jy_luodi_detail_form')
  findView('jy_luodi_detail_form')?.close()
  await logIn('xzzr')
  await form.open()
  await complete(form)
  await send(form)
  await logIn(form.as)
  await openFromList()
  await sees('该事项已办理')
})

test('neither an unsent record nor the draft beside it is lost when a third one begins', async () => {
  const [first, next] = ['白水种猪场', '王家湾生猪养殖场']
  const form = await sendInVain('pages/jy_shenbao_form2', { 养殖户: first })
  findView('jy_shenbao_form2')?.close()
  await openView('pages/jy_shenbao_form2')
  await button('否').click()
  await complete({ ...form, wishes: { 养殖户: next } })
  findView('jy_shenbao_form2')?.close()
  await openFromList()
  network.change(false)
  await sendForm(undefined, 'next')
  expect(unsentRecords().map(({ about }) => about)).toEqual([first, next].map(name => expect.stringContaining(name)))
})

const PLACE = '/api/Counterpart/GetCpSbinfo'

test.for(['继续本单', '另建一单'])(
  'whoever declares though the place of the farm is missing sends what he has filled, and reads what became of it: %s',
  async next => {
    const form = await readyFor('pages/jy_shenbao_form2')
    await breakServer({ path: PLACE, status: 500 }, { path: form.to, status: 504, times: 1 })
    await form.open()
    await complete(form)
    await button('提交').click()
    await button('继续本单').click()
    await button('提交').click()
    await expect.element(dialog).toHaveTextContent('表单数据未能全部加载，是否仍然提交？')
    await button('是').click()
    await button('是').click()
    await expect.element(dialog).toHaveTextContent('记录可能已经保存')
    await button(next).click()
    expect(await arrived(form.to)).toHaveLength(1)
    expect((await lastSent(form.to)).zhonglei).not.toBe('0')
  },
)
