/*
 * Holds the fixed list of stops on the road, from which the sites, road checks and work logs take
 * their ids and names. Two answers offer it for choosing, both made by toChoose, one for each
 * type.
 */
import type { app_qov } from '#requests'
import { type Asked, answer, lookup, pageOf } from '../core'

const CHECKPOINT = 1
const PASSAGE = 3

/**
 * Ids come from the position, so the second passage is passage-02. Other files name ids such as
 * checkpoint-01 outright, so reordering the names would move their records to another stop.
 */
const named = (key: string, gljcz_type: number, names: string[]) =>
  names.map((gljcz_name, place) => ({ gljcz_guid: `${key}-0${place + 1}`, gljcz_name, gljcz_type }))

/** Where transports are stopped on the road. */
const stops = [
  ...named('checkpoint', CHECKPOINT, ['青河东检查站', '县城南检查站', '白水桥检查站']),
  ...named('passage', PASSAGE, ['青河东指定通道', '临江北指定通道']),
]

export const checkpoints = stops.filter(({ gljcz_type }) => gljcz_type === CHECKPOINT)

/**
 * Finds passages as well as checkpoints.
 */
export const stopOf = (key: string) => stops.find(({ gljcz_guid }) => gljcz_guid === key)

const toChoose =
  (type: number) =>
  ({ value }: Asked): app_qov.CheckpointChoice[] => {
    // Filtered before paging, so that total covers all matches.
    const found = stops.filter(stop => stop.gljcz_type === type && stop.gljcz_name.includes(value('keywords')))
    return pageOf(found, value('pageindex'), value('pagesize')).map(stop => ({
      ...stop,
      total: found.length,
      // The reports ask the same action for their options.
      value: stop.gljcz_guid,
      text: stop.gljcz_name,
    }))
  }

answer({
  'GET /api/QOV/GetListChooseGLJCZ': lookup<typeof app_qov.getglList>(toChoose(CHECKPOINT)),
  'GET /api/QOV/GetListChooseZDTD': lookup<typeof app_qov.GetListChooseZDTD>(toChoose(PASSAGE)),
})
