import { expect, test } from 'vitest'
import { asDay, DateAdd } from '#blocks/dates'
import { back, files, openView, sqlite, storage } from '#platform'
import { ownText, setState } from '#requests'
import { createInspectionTables } from '#subjects/supervision'
import { logIn, startClient } from '#tests/client'
import { addPhoto, button } from '#tests/user'
import { handOver } from '../counterparts/licences/licence'

const written = async (path: string): Promise<string> => {
  await files.write(path, new Blob(['picture']))
  return path
}

const draftOf = (userid: string) => (path: string) => {
  setState({ userid })
  ownText('$some_draft').set(JSON.stringify({ photos: { taken: [{ path }] } }))
  setState({})
}

const sentInspection = (daysAgo: number) => (path: string) => {
  const sentOn = asDay(DateAdd('d', -daysAgo, new Date()))
  storage.set(`$lljyform/somebody/${daysAgo}`, JSON.stringify({ sentOn, herdPhotos: { taken: [{ path }] } }))
}

/** What may need a picture, and how it holds its path. */
const HOLDERS: Record<string, (path: string) => unknown> = {
  'a draft': draftOf('somebody'),
  'the draft of another user': draftOf('somebody else'),
  'a record in a list that is kept as text': path =>
    storage.set('$some_queue', JSON.stringify([{ content: JSON.stringify({ pics: [path] }) }])),
  'an inspection that may still come back': sentInspection(59),
  async 'an unsent check'(path) {
    await createInspectionTables()
    const photos = JSON.stringify({ pics: [path] })
    await sqlite.insertRow('rcjcb', 'table_Qchecked', ['task_work_guid', 'item_photos'], ['some work', photos])
  },
}

test('a start removes documents and old pictures, but none that anything needs', async () => {
  const needed = new Map<string, string>()
  for (const [holder, hold] of Object.entries(HOLDERS)) {
    const folder = holder.includes('check') ? 'jiancha/' : '7/'
    const path = await written(`_doc/camera/${folder}2020010208000${needed.size}abcd.jpg`)
    await hold(path)
    needed.set(holder, path)
  }
  // As if taken while a slow phone still looks through its folders.
  needed.set('an open form', await written('_doc/camera/29990102080000abcd.jpg'))
  const unused = await Promise.all(
    ['download/notice.pdf', 'camera/20200102080000wxyz.jpg', 'camera/jiancha/s2_20200102080000wxyz.jpg'].map(name =>
      written(`_doc/${name}`),
    ),
  )
  const sentLongAgo = await written('_doc/camera/20200102080000long.jpg')
  sentInspection(61)(sentLongAgo)

  await startClient()
  // Whoever opens it in the first seconds finds it gone, not without its pictures.
  expect(storage.get('$lljyform/somebody/61')).toBe('')
  const left = async (paths: string[]) => (await Promise.all(paths.map(files.exists))).filter(Boolean).length
  await expect.poll(() => left([...unused, sentLongAgo])).toBe(0)
  for (const [holder, path] of needed) expect([holder, await files.exists(path)]).toEqual([holder, true])
})

test('whoever gives up a form without a draft leaves no picture behind', async () => {
  await logIn('mnt')
  await startClient()
  const before = await files.list('_doc/camera/')
  handOver({ license_id: 'farm-01-2', license_name: '动物防疫条件合格证' })
  await openView('pages/cp_license_form', { extras: { data_id: 'farm-01' } })
  await addPhoto()
  const [taken = ''] = (await files.list('_doc/camera/')).filter(path => !before.includes(path))
  back()
  await button('继续修改').click()
  expect(await files.exists(taken)).toBe(true)
  back()
  await button('离开').click()
  await expect.poll(() => files.exists(taken)).toBe(false)
})
