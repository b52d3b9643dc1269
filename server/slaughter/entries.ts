/*
 * Holds the entries of all slaughterhouses and the searches and filters that the other records of
 * slaughter share. The list is seeded from shipments, so the first entries carry real certificate
 * numbers of that data. That number also ties an entry to its shipment: `waitingFor` leaves out
 * each shipment whose number already has an entry.
 */
import type { tzapp } from '#requests'
import { type Asked, day, pageOf, picture, stateOf } from '../core'
import { type Farm, firstFarms } from '../counterparts/counterparts'
import { here } from '../counterparts/here'
import { PLANT, SLAUGHTERED } from '../declaration/travelled'
import { isOfPlant } from './plants'
import { shipments } from './shipments'

export type Entry = tzapp.Entry & { _instore_guid: string; cp_guid: string }

/**
 * The order counts: whatever stands below `INSPECTED` is taken as still in the pens when stock is
 * counted.
 */
export const [TO_AUDIT, PASSED, SENT_BACK, INSPECTED] = [0, 1, 2, 6]

const [farm] = firstFarms as [Farm]

/**
 * A function, so each seeded entry gets its own object and photo list. `seed` also uses it as the
 * pattern for the recent entries, which keep its pen and photos.
 */
const slaughtered = (): Entry => ({
  cp_guid: 'plant-01',
  _instore_guid: 'entry-01',
  _tuzai_plant_name: PLANT,
  _instore_sysno: `JC${day(-3, '').replaceAll('-', '')}01`,
  _instore_status: 7,
  _owner: farm.responsor,
  _origin_from: farm.address,
  _lanwei_id: 'pen-A3',
  _lanwei_no: 'A3',
  _quarantine_no: SLAUGHTERED,
  _quarantine_amount: 60,
  _amount: 60,
  _qualified_num: 59,
  _unqualified_num: 1,
  _unqualified_process_method: '无害化处理',
  _jizai_num: 0,
  _clilic_condition: '健康',
  _ear_tag_no_status: 1,
  _is_ernoqi: 1,
  _is_quntijk: 1,
  _farm_name_fit: 1,
  _arrive_time_fit: 1,
  _anm_fit: 1,
  _is_arrive: 1,
  _instore_price: 8.6,
  _jc_tuzai_distance: 35,
  _qcm_name: '屠小宰',
  _input_time_f: day(-3, '10:05'),
  _photo_list: [
    ...[picture('动物检疫证', 4), picture('猪只', 1), picture('车辆', 2), picture('耳标', 3)],
    ...[picture('品管员', 8), picture('官方兽医', 6)],
  ],
  _confirm_remark: '',
  _supervisor_name: '刘官医',
  _confirm_time_f: day(-3, '10:40'),
  _stz_guid: 'trip-01',
})

/** The oldest shipments have come in during the last days, and stand in every state. */
function seed(asked: Asked): Entry[] {
  // Matched to the shipments by place; with fewer than six shipments the last states go unused.
  const states = [TO_AUDIT, PASSED, TO_AUDIT, SENT_BACK, PASSED, PASSED]
  const oldest = shipments(asked, 'plant-01')
    .filter(({ quarantine_no }) => quarantine_no > '5101002')
    .slice(-states.length)
  const recent = oldest.map(({ quarantine_no, huozhu, origin_from, diaoyun_num }, place): Entry => {
    // Two entries a day: places 0 and 1 fall on today, 2 and 3 on yesterday, 4 and 5 on the day
    // before. The slaughtered one, three days old, can so stand last.
    const when = -Math.floor(place / 2)
    const state = states[place]
    return {
      ...slaughtered(),
      _instore_guid: `entry-0${place + 2}`,
      _instore_sysno: batchNumber(when, place + 2),
      _instore_status: state,
      _quarantine_no: quarantine_no,
      _owner: huozhu,
      _origin_from: origin_from,
      _stz_guid: '',
      _quarantine_amount: diaoyun_num,
      _amount: diaoyun_num,
      _qualified_num: diaoyun_num,
      _unqualified_num: 0,
      _unqualified_process_method: '',
      _input_time_f: day(when, '06:05'),
      _supervisor_name: state === TO_AUDIT ? '' : '刘官医',
      _confirm_time_f: state === TO_AUDIT ? '' : day(when, '06:40'),
      _confirm_remark: state === SENT_BACK ? '耳标照片不清晰' : '',
    }
  })
  return [...recent, slaughtered()]
}

/**
 * At least two digits for the place: 5 ends in 05, 12 in 12, and 100 keeps all three.
 */
export const batchNumber = (fromToday: number, place: number): string =>
  `JC${day(fromToday, '').replaceAll('-', '')}${String(place).padStart(2, '0')}`

/** The entries of all plants, the newest first. */
export const entries = stateOf(seed)

/** Those of the plant that a request names, or all where it names none. */
export const entriesAt = (asked: Asked): Entry[] => here(asked, entries(asked)).filter(entry => isOfPlant(asked, entry))

/**
 * Searches all plants, so a certificate entered at one counts as used at the others.
 */
export const entryUnder = (asked: Asked, number: string): Entry | undefined =>
  entries(asked).find(({ _quarantine_no }) => _quarantine_no === number)

export const entryOf = (asked: Asked): Entry | undefined =>
  entries(asked).find(({ _instore_guid }) => _instore_guid === asked.value('instore_guid'))

/** What is bound for a plant and hasn't entered. */
export const waitingFor = (asked: Asked, cp_guid: string) =>
  shipments(asked, cp_guid).filter(({ quarantine_no }) => !entryUnder(asked, quarantine_no))

/** Whether one of the texts holds what a parameter asks for. */
export const holds = ({ value }: Asked, name: string, ...texts: unknown[]): boolean =>
  texts.join(' ').includes(value(name))

export function isInPeriod({ value }: Asked, time: string | null | undefined): boolean {
  // Dates are compared as text, which works for year-month-day. Without an end date the date is
  // compared with itself and passes. A missing time becomes an empty text and passes only when no
  // start date is set.
  const date = time?.slice(0, 10) ?? ''
  return date >= value('filter_startdate') && date <= (value('filter_enddate') || date)
}

/**
 * The total is taken from all rows, before the page is cut out.
 */
export const paged = <Row>({ value }: Asked, rows: Row[]) => ({
  list: pageOf(rows, value('PageIndex'), value('PageSize')),
  totalContent: rows.length,
})
