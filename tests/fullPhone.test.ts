import { expect, test, vi } from 'vitest'
import { storage } from '#platform'
import { arrived } from './client'
import { settled } from './everyScreen/look'
import { complete, readyFor } from './forms/driver'
import { hearNotices, sendForm } from './forms/fill'
import { forms } from './forms/table'

// Whoever has sent a record on a phone without any room reads that it has arrived, and nothing of the phone after that:
// what forms, and the lists beneath them, note for themselves is missed by nobody.

const noRoom = (): never => {
  throw new DOMException('full', 'QuotaExceededError')
}

/** Without room for it, this one isn't called kept. */
const sending = Object.keys(forms).filter(name => !forms[name]?.queued)

test.for(sending)('%s', async name => {
  const form = await readyFor(name)
  await form.open()
  await complete(form)
  await storage.written()
  const before = (await arrived(form.to)).length
  vi.spyOn(IDBObjectStore.prototype, 'put').mockImplementation(noRoom)
  vi.spyOn(IDBObjectStore.prototype, 'delete').mockImplementation(noRoom)
  const said = await sendForm()
  const stop = hearNotices(said)
  await storage.written()
  await settled()
  stop()
  expect(await arrived(form.to), said.join()).toHaveLength(before + 1)
  expect(said.at(-1) ?? '', said.join()).not.toContain('暂未保存')
})
