import { expect, test, vi } from 'vitest'
import { files, http } from '#platform'
import { findArrived } from './arrived'

test('whoever has lost an answer waits for all of his pictures at once, and for none that does not come', async () => {
  const blobs = ['a', 'b', 'c'].map(text => new Blob([text]))
  const photos = blobs.map((_, place) => ({ path: `own/${place}`, block: '1' }))
  const pictures = blobs.map((_, place) => ({ file_guid: `${place}`, file_id: 1, file_path: `/${place}` }))
  const placeIn = (path: string) => Number(path.at(-1))
  vi.spyOn(files, 'read').mockImplementation(async path => blobs[placeIn(path)] as File)
  let answer = (): void => {}
  const all = new Promise<void>(resolve => {
    answer = resolve
  })
  const ask = vi.spyOn(http, 'file').mockImplementation(async address => {
    if (ask.mock.calls.length === pictures.length) answer()
    await all
    return placeIn(address) === 1 ? undefined : blobs[placeIn(address)]
  })
  const arrived = await findArrived({ stored: [], taken: photos }, { stored: pictures })
  expect([...arrived.keys()]).toEqual(['own/0', 'own/2'])
})
