import { expect, test, vi } from 'vitest'
import { pictures } from '#platform'
import { photograph } from '#tests/client'
import { capture, type Photo } from './capture'

test.for([
  ['gallery', true, /^\d{13}$/],
  ['gallery', false, /^\d{14}$/],
  ['pic', true, /^\d{14}$/],
] as const)('pictures from %s, to be told apart: %s, are named %s', async ([source, byMillisecond, name]) => {
  const files = [await photograph(), await photograph()]
  vi.spyOn(pictures, 'pick').mockResolvedValue(files)
  vi.spyOn(pictures, 'take').mockResolvedValue(files)
  const taken: Photo[] = []
  await capture(source, { block: '1', point: () => '', byMillisecond }, photo => taken.push(photo))
  expect(taken.map(photo => photo.name)).toEqual([expect.stringMatching(name), expect.stringMatching(name)])
  if (name.test('1'.repeat(13))) expect(taken[0]?.name).not.toBe(taken[1]?.name)
})
