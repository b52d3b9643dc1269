/*
 * Opens the long check table 20 times and takes the median from the call until its first items are
 * laid out; closing it and waiting for a frame stay outside the timed span.
 */
import { openLongTable } from '../longTable'
import { frame, measure, median, SLOWED } from '../measure'

export default measure({
  name: 'a check table of 200 items opens to its first screen, with request and draft (ms, median)',
  limit: 100,
  slowed: SLOWED.opening,
  account: 'mnt',
  async take() {
    const taken: number[] = []
    for (let round = 0; round < 20; round++) {
      const start = performance.now()
      const view = await openLongTable()
      taken.push(performance.now() - start)
      view?.close()
      await frame()
    }
    return median(taken)
  },
})
