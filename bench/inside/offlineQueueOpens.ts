/*
 * Fills the offline queue with 200 made-up records, opens its screen and takes the median time
 * until the first record is drawn, over 15 rounds. Filling the cache comes before the clock
 * starts, so only reading and drawing the queue are timed.
 */
import { openView } from '#platform'
import { newEntry, toQueued } from '../../src/screens/vaccination/offline/entry'
import { updateCache } from '../../src/screens/vaccination/offline/queue'
import { frame, measure, median } from '../measure'

/**
 * The place tells the records of one queue apart, by name, telephone number and photo paths; the
 * round shifts the time that is given to toQueued.
 */
function record(place: number, round: number) {
  const entry = newEntry()
  Object.assign(entry.holder, { contactor: `养殖户${place}`, telno: String(13700000000 + place) })
  Object.assign(entry.holder, { town: '城关镇', village: '东街村' })
  entry.photos.taken = [1, 2, 3].map(photo => ({
    ...{ path: `_doc/camera/${place}-${photo}.jpg`, size: 60_000, name: '20300101080000' },
    ...{ point: '104.070000|30.670000', block: '0', type: 'pic' },
  }))
  return toQueued(entry, Date.now() + round)
}

export default measure({
  name: 'an offline queue of 200 records with three photos each opens (ms, median)',
  limit: 100,
  account: 'ym',
  async take() {
    const taken: number[] = []
    for (let round = 0; round < 15; round++) {
      // Another text each time, so that it has to be read anew.
      updateCache(JSON.stringify(Array.from({ length: 200 }, (_, place) => record(place, round))))
      await frame()
      const start = performance.now()
      const view = await openView('pages/chose_offlinemylist_main')
      while (!document.querySelector('.queued')) await frame()
      // Reading a rectangle forces the pending layout, which then falls within the timed span.
      document.body.getBoundingClientRect()
      taken.push(performance.now() - start)
      view?.close()
    }
    updateCache('[]')
    return median(taken)
  },
})
