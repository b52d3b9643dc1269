/*
 * Opens each form five times and hands the median to ofEveryForm, which keeps the greatest for
 * each address; the resulting map lets the slowest form be named.
 */
import { ofEveryForm } from '../forms'
import { frame, measure, median, SLOWED } from '../measure'

export default measure({
  name: 'any form opens, with its requests (ms, median)',
  limit: 100,
  slowed: SLOWED.opening,
  take: () =>
    ofEveryForm(async open => {
      const taken: number[] = []
      for (let round = 0; round < 5; round++) {
        const start = performance.now()
        const view = await open()
        taken.push(performance.now() - start)
        view.close()
        await frame()
      }
      return [median(taken)]
    }),
})
