import { shallowReactive } from 'vue'
import { useRenewal } from '#blocks/page'
import { type Ask, app_truck, aside, askedQuietly, type Operation, type RequestResult, useNewestAsk } from '#requests'

export interface Lookup<R = unknown> {
  record?: R
  /** It was asked for and didn't come: nobody knows whether there is one. */
  missing?: boolean
  load: (number: string) => Promise<void>
  again: () => Promise<void>
}

/** One of the records that carry a certificate number. Those of two numbers never stand side by side. */
export function useLookup<R>(operation: Operation<[cert_no: string], RequestResult<R>>): Lookup<R> {
  const ask = useNewestAsk()
  let shown = ''
  const lookup: Lookup<R> = shallowReactive<Lookup<R>>({
    async load(number) {
      if (number !== shown) lookup.record = undefined
      shown = number
      await getRecord(ask)
    },
    again: () => getRecord(ask),
  })
  const loading = useRenewal(isAsked => getRecord(isAsked ? ask : askedQuietly(ask)))

  const getRecord = (ask: Ask): Promise<void> =>
    loading(async isNewest => {
      const record = shown ? await ask(operation, [shown], aside) : undefined
      if (!isNewest()) return false
      lookup.record = record ?? lookup.record
      lookup.missing = !!shown && !lookup.record
      return !!record || !shown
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
  const { trip, roadChecks, selfTest, entry } = lookups
  /** Whether there is something to show, were it only that a record didn't come. */
  const hasAny = (): boolean =>
    Object.values(lookups).some(({ missing }) => missing) ||
    !!(trip.record?.stz_num || roadChecks.record?.list?.length) ||
    !!(selfTest.record?.fzzw_guid || entry.record?._instore_guid)
  return { ...lookups, load, hasAny }
}

export type Linked = ReturnType<typeof useLinkedRecords>
