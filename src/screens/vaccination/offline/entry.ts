import { builtInGrid, keptGrid } from '../immunisation/grid'
import { type Entered, immunisationOf } from '../immunisation/saving'
import { newVaccinePhotos } from '../immunisation/vaccinePhotos'
import type { Holder, Queued } from './queue'

/** What the offline form fills. */
interface Entry extends Entered {
  holder: Holder
}

export const newEntry = (): Entry => ({
  holder: { contactor: '', telno: '', idno: '', town: '', village: '', address: '' },
  anm_type: keptGrid.get() ?? builtInGrid(),
  photos: newVaccinePhotos(),
})

/** Which farm it is, the server finds out by the holder. */
export const toQueued = (entry: Entry, cache_time = Date.now()): Queued => ({
  ...immunisationOf(entry, ''),
  ...entry.holder,
  cache_time,
})

export function fromQueued(queued: Queued): Entry {
  const { contactor, telno, idno, town, village, address, pics = [], pics_name, pics_point, pics_size } = queued
  const taken = pics.map((path, place) => ({
    path,
    name: pics_name?.[place] ?? '',
    point: pics_point?.[place] ?? '',
    size: Number(pics_size?.[place] ?? 0),
    block: '0',
    type: 'pic' as const,
  }))
  return {
    holder: { contactor, telno, idno, town, village, address },
    anm_type: structuredClone(queued.anm_type),
    photos: { ...newVaccinePhotos(), taken },
  }
}
