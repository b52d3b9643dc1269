import { shallowReactive } from 'vue'
import { network } from '#platform'
import { app_truck, aside, type Operation, type RequestResult, useNewestAsk } from '#requests'

interface Lookup<R> {
  record?: R
  load: (number: string) => Promise<void>
}

/** One of the records that carry a certificate number. Those of two numbers never stand side by side. */
export function useLookup<R>(operation: Operation<[cert_no: string], RequestResult<R>>): Lookup<R> {
  const ask = useNewestAsk()
  let shown = ''
  const lookup = shallowReactive<Lookup<R>>({
    async load(number) {
      // Without a network no lookup starts, so what is shown still belongs together.
      if (network.connected && number !== shown) {
        shown = number
        lookup.record = undefined
      }
      const record = await ask(operation, [number], aside)
      if (record) lookup.record = record
    },
  })
  return lookup
}

/** What has happened to a consignment since it got its certificate. Each record comes by itself. */
export function useLinkedRecords() {
  const lookups = {
    trip: useLookup(app_truck.GetTaizhangDetailByCno),
    roadChecks: useLookup(app_truck.GetListGLFYByJyzh),
    entry: useLookup(app_truck.GetModelJinchangByJyzh),
    selfTest: useLookup(app_truck.GetModelFZZWByJyzh),
  }
  /** Who knows that there is no trip needn't ask for one. */
  const load = (number: string, { withTrip = true } = {}): Promise<unknown> =>
    Promise.all(Object.values(lookups).map(lookup => (withTrip || lookup !== lookups.trip) && lookup.load(number)))
  return { ...lookups, load }
}

export type Linked = ReturnType<typeof useLinkedRecords>
