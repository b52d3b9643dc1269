import { expect, test, vi } from 'vitest'
import { page } from 'vitest/browser'
import { files, network, openView, storage, UNANSWERED, uploader } from '#platform'
import { breakServer, logIn, photograph, restartClient, startClient } from '#tests/client'
import { field } from '#tests/steps/farmForm'
import { fillOffline, keepOffline, queued, sentImmunisations, uploadAll } from '#tests/steps/immunisation'
import { addPhoto, button, dialog, dismiss } from '#tests/user'
import { newEntry, toQueued } from './entry'
import { type Queued, queue } from './queue'
import { upload } from './upload'

async function beginWith(...names: string[]): Promise<void> {
  await startClient()
  await logIn('ym')
  for (const [place, contactor] of names.entries()) await keep(contactor, `1370000000${place}`)
}

async function keep(contactor: string, telno: string, vaccine = 0): Promise<void> {
  const entry = newEntry()
  const path = `_doc/camera/${crypto.randomUUID()}.jpg`
  await files.write(path, await photograph(80, 60))
  Object.assign(entry.holder, { contactor, telno, town: '城关镇', village: '东街村' })
  Object.assign(entry.anm_type[0]?.YmInfo[vaccine] ?? {}, { anm_qty: 2, ym_qty: 2 })
  entry.photos.taken.push({ path, name: '20300101080000', point: '|', size: 1, block: '0', type: 'pic' })
  await queue.put(toQueued(entry))
}

const waiting = (): string[] => queue.records().map(({ contactor }) => contactor)
const sent = async (): Promise<string[]> => (await sentImmunisations()).map(({ contactor }) => contactor)

async function answers(question: string, choice: string): Promise<void> {
  await expect.element(dialog).toHaveTextContent(question)
  await button(choice).click()
}

const really = uploader.send
const lost = { body: UNANSWERED, sent: true }
const unsent = { body: '', sent: false }

test('a refusal and a network that breaks leave exactly the unsent records, also without the form', async () => {
  await beginWith('甲', '乙', '丙')
  await breakServer({ path: '/api/AppYm/SaveMY', body: '{"result":0,"message":"库存不足"}', times: 1 })
  vi.spyOn(uploader, 'send')
    .mockImplementationOnce(really)
    .mockImplementationOnce(task => really(task).finally(() => network.change(false)))
  await openView('pages/chose_offlinemylist_main')
  await uploadAll()
  await dismiss(
    '1 甲上传失败！[失败原因：库存不足] 2 乙上传成功！ 3 丙上传失败！[失败原因：网络无连接，暂时无法操作！]',
  )
  await restartClient()
  expect(waiting()).toEqual(['甲', '丙'])
})

test('of two records without an answer, only the one that never arrived is sent again', async () => {
  await beginWith('甲', '乙')
  vi.spyOn(uploader, 'send')
    .mockResolvedValueOnce(unsent)
    // The browser ends after the server has stored it.
    .mockImplementationOnce(task => really(task).then(() => new Promise(() => {})))
  await openView('pages/chose_offlinemylist_main')
  await uploadAll()
  await expect.poll(sent).toEqual(['乙'])

  await restartClient()
  await logIn('ym')
  await openView('pages/chose_offlinemylist_main')
  await uploadAll()
  await answers('[乙 13700000001] 有一次上传没有收到服务器答复', '暂不上传')
  await dismiss('1 甲上传成功！ 2 乙上传失败！[失败原因：可能已上传，请核对]')
  expect(await sent()).toEqual(['乙', '甲'])
  expect(waiting()).toEqual(['乙'])
})

test('an upload that was broken off may have arrived, so it is sent again only on demand', async () => {
  await beginWith('甲')
  vi.spyOn(uploader, 'send').mockImplementationOnce(() => new Promise(() => {}))
  await openView('pages/chose_offlinemylist_main')
  await uploadAll()
  await vi.waitUntil(() => queue.isUnanswered('13700000000'))
  await restartClient()
  await openView('pages/chose_offlinemylist_main')
  await uploadAll()
  await answers('[甲 13700000000] 有一次上传没有收到服务器答复', '暂不上传')
  await dismiss('1 甲上传失败！')
  vi.spyOn(uploader, 'send')
    .mockResolvedValueOnce(lost)
    // That says nothing of the ones before.
    .mockResolvedValueOnce({ status: 200, body: '{"result":0,"message":"库存不足"}', sent: true })
  for (const told of ['1 甲上传失败！[失败原因：请求失败！]', '1 甲上传失败！[失败原因：库存不足]', '1 甲上传成功！']) {
    await uploadAll()
    await answers('[甲 13700000000] 有一次上传没有收到服务器答复', '仍要上传')
    await dismiss(told)
  }
})

test('who stops an upload ends that of all records, and the one under way may still arrive', async () => {
  await beginWith('甲', '乙')
  await breakServer({ path: '/api/AppYm/SaveMY', delay: 60_000, times: 1 })
  await openView('pages/chose_offlinemylist_main')
  await uploadAll()
  await button('停止').click()
  await dialog.getByRole('button', { name: '停止' }).click()
  await dismiss('1 甲上传失败！[失败原因：已停止上传]')
  expect(waiting()).toEqual(['甲', '乙'])
  await uploadAll()
  await answers('[甲', '暂不上传')
  await dismiss('2 乙上传成功！')
  expect(waiting()).toEqual(['甲'])
})

test('who takes an old queue without an owner also takes what is known of its uploads', async () => {
  await beginWith('甲')
  const [record] = queue.records() as [Queued]
  await storage.clear()
  storage.set('$localMyList', JSON.stringify([record], null, 1))
  storage.set('$localMyListUnanswered', JSON.stringify({ [record.telno]: {} }))
  await logIn('ym')
  expect(waiting()).toEqual(['甲'])
  await logIn('ym2')
  await keep('乙', '13700000001')
  await upload(queue.records()[0] as Queued)
  await logIn('ym')
  expect(queue.isUnanswered(record.telno)).toBe(true)
})

test('a full phone keeps what is being entered, and what has arrived is neither lost nor sent twice unasked', async () => {
  await beginWith()
  const put = IDBObjectStore.prototype.put
  let isFull = true
  vi.spyOn(IDBObjectStore.prototype, 'put').mockImplementation(function (this: IDBObjectStore, text, key) {
    if (isFull && key === '$localMyList') throw new DOMException('full', 'QuotaExceededError')
    return put.call(this, text, key)
  })
  await openView('pages/mianyi_form_detail(fyy)_offline')
  await fillOffline('甲', '13700000000', '4')
  await button('暂存').click()
  await expect.element(page.getByText('手机存储空间不足')).toBeVisible()
  await expect.element(button('查看(0)')).toBeVisible()
  await expect.element(field('养殖户姓名：')).toHaveValue('甲')
  isFull = false
  await keepOffline()
  await keep('乙', '13700000001')

  isFull = true
  await button('查看(2)').click()
  await uploadAll()
  await dismiss('1 甲上传成功！[手机存储空间不足，记录仍在列表中')
  isFull = false
  await restartClient()
  expect(waiting()).toEqual(['甲', '乙'])
  for (const { pics = [] } of queue.records()) expect(await files.exists(pics[0] ?? '')).toBe(true)
  await openView('pages/chose_offlinemylist_main')
  await uploadAll()
  for (const name of waiting()) await answers(`[${name}`, '暂不上传')
  await dismiss('2 乙上传失败！')
  expect(await sent()).toEqual(['甲', '乙'])
})

test('a draft that outlived the queueing of its record is not offered again', async () => {
  await beginWith('甲')
  const [record] = queue.records()
  storage.set('$fy_offlineformuser-ym', JSON.stringify({ photos: { taken: [{ path: record?.pics?.[0] }] } }))
  await openView('pages/mianyi_form_detail(fyy)_offline')
  await expect.poll(() => storage.get('$fy_offlineformuser-ym')).toBe('')
  expect(dialog.query()).toBeNull()
  expect(await files.exists(record?.pics?.[0] ?? '')).toBe(true)
})

test('a found record is the one that is changed or deleted, and neither it nor the draft suffers from a change', async () => {
  await beginWith('甲', '乙', '丙')
  const [picture = ''] = queue.records()[1]?.pics ?? []
  await openView('pages/mianyi_form_detail(fyy)_offline')
  await expect.element(field('所属乡镇村组：')).toBeVisible()
  await fillOffline('丁', '13700000000', '4')
  await button('暂存').click()
  await dismiss('该联系电话已有暂存的免疫记录')
  await field('联系电话：').fill('13700000009')

  await button('查看(3)').click()
  await page.getByPlaceholder('输入养殖户姓名查找').fill('丙')
  await queued('丙').getByRole('button', { name: '删除此记录' }).click()
  await button('删除').click()
  await page.getByPlaceholder('输入养殖户姓名查找').fill('乙')
  await queued('乙').getByText('乙').click()
  await expect.element(field('联系电话：')).toHaveAttribute('readonly')
  await button('删除照片1').click()
  await addPhoto()
  expect(await files.exists(picture)).toBe(true)
  await field('养殖户姓名：').fill('乙二')
  await button('修改').click()

  await expect.element(field('养殖户姓名：')).toHaveValue('丁')
  await keepOffline()
  expect(waiting()).toEqual(['甲', '乙二', '丁'])
  await expect.poll(() => files.exists(picture)).toBe(false)
})

// Stands last: this tab is closed off for good then.
test('once another tab is the client, the queue goes no further and keeps what was under way', async () => {
  await beginWith('甲', '乙')
  const send = vi.spyOn(uploader, 'send').mockImplementation(task => really(task).finally(storage.seal))
  await openView('pages/chose_offlinemylist_main')
  await uploadAll()
  await vi.waitUntil(() => storage.isSealed())
  await expect.element(page.getByRole('status')).not.toBeInTheDocument()
  expect(dialog.query()).toBeNull()
  expect(send).toHaveBeenCalledOnce()
  for (const { pics = [] } of queue.records()) expect(await files.exists(pics[0] ?? '')).toBe(true)
  expect(waiting()).toEqual(['甲', '乙'])
})
