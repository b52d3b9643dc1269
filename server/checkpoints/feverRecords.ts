/*
 * Makes up the swine-fever records by rule, one list for each kind, and keeps them as state.
 * `series` gives a record its time from its place in the list, and the function passed to it adds
 * the rest; `tested` supplies the laboratory fields for samplings and trace tests. Ids and results
 * depend on the place alone, while the dates are counted back from the current day.
 */
import type { app_qov } from '#requests'
import { day, picture, stateOf } from '../core'
import { firstFarms, plants } from '../counterparts/counterparts'

// Records of the swine-fever programme that no screen of this client writes. Each list has the newest first.

const COUNTY_LAB = { jiance_organ_guid: 'lab-01', jiance_organ_name: '青河县动物疫病预防控制中心' }
const CITY_LAB = { jiance_organ_guid: 'lab-02', jiance_organ_name: '安宁市动物疫病预防控制中心' }
const OFFICE = '青河县动物卫生监督所'

/**
 * Worked out once when the module loads, so the lists that use it share the same farms.
 */
const pigFarms = firstFarms.filter(({ anm_name }) => anm_name === '猪')
type OfFarm = { cp_guid?: string }
/**
 * Starts again at the end: with three entries, place 4 gives the entry at index 1. An empty list
 * gives undefined, because the remainder by 0 is NaN.
 */
const inTurn = <T>(all: T[], place: number): T | undefined => all[place % all.length]

/** Two a day. */
const series = <T>(length: number, make: (place: number) => T) =>
  Array.from({ length }, (_, place) => ({
    input_username: '刘官医',
    input_time: day(-Math.floor(place / 2), place % 2 ? '07:20' : '08:40'),
    ...make(place),
  }))

/** The first four are still being tested, one of them in the city; one was positive. */
const tested = (place: number) => ({
  ...(place === 3 ? CITY_LAB : COUNTY_LAB),
  jiance_jieguo: place < 4 ? 0 : place === 5 ? 2 : 1,
  jiance_num: 5 + (place % 4),
  jiance_num_unit: '头',
  caiyang_leixing: '血液',
  caiyang_leixing2: place % 2 ? '' : '混合样',
})

/**
 * Places 0 and 1 fall on today at 08:40 and 07:20, places 2 and 3 on the day before, so 24 records
 * cover 12 days. The serial numbers count down from CJ260024 to CJ260001 to match that order.
 */
export const samplings = stateOf((asked): app_qov.SlaughterTest[] =>
  series(24, place => {
    // Moves on at every second place, so the two samplings of a day share a slaughterhouse while
    // the farm changes with each record.
    const plant = inTurn(plants(asked), Math.floor(place / 2))
    const farm = inTurn(pigFarms, place)
    // Held in a constant because the result also selects its text below: place 0 has 0 for '检测中',
    // place 4 has 1 for '阴性' and place 5 has 2 for '阳性'.
    const test = tested(place)
    return {
      ...test,
      fzzw_guid: `sampling-${place + 1}`,
      fzzw_sysno: `CJ${260_024 - place}`,
      fzzw_type: 2,
      cp_guid: plant?.cp_guid,
      cp_name: plant?.cp_name,
      quarantine_no: String(5100270001 + place),
      anm_owner: farm?.responsor,
      origin_from: farm?.address,
      tuzai_num: 60 + 5 * place,
      caiyang_num: 2,
      caiyang_date: day(-Math.floor(place / 2), ''),
      jiance_fangfa_text: '荧光PCR',
      jiance_organ_typetext: '官方实验室',
      jiance_jieguo_text: ['检测中', '阴性', '阳性'][test.jiance_jieguo],
      input_unitname: OFFICE,
      photo_list: [{ ...picture('临床照片', 1), media_type: 1, file_fullpath: '' }],
    }
  }),
)

export const slaughterChecks = stateOf((asked): app_qov.SlaughterTest[] =>
  series(5, place => ({
    fzzw_guid: `slaughter-check-${place + 1}`,
    cp_guid: inTurn(plants(asked), place)?.cp_guid,
    cp_name: inTurn(plants(asked), place)?.cp_name,
    jiance_organ_name: OFFICE,
    jiance_num: 80 + 10 * place,
    jiance_num_unit: '头',
  })),
)

/**
 * These records are identified by `inspect_guid`, not `fzzw_guid`, so a search for one has to
 * compare that field.
 */
export const originChecks = stateOf((): (app_qov.OriginSampling & OfFarm)[] =>
  series(5, place => ({
    inspect_guid: `origin-check-${place + 1}`,
    cp_guid: inTurn(pigFarms, place)?.cp_guid,
    cp_name: inTurn(pigFarms, place)?.cp_name,
    jiance_organ_name: OFFICE,
    inspect_num: 40 + 10 * place,
  })),
)

/**
 * Neighbouring records share a farm, as places 0 and 1 both give index 0. Eight records go through
 * the four subtypes twice.
 */
export const traceTests = stateOf((): (app_qov.TraceSampling & OfFarm)[] =>
  series(8, place => ({
    ...tested(place),
    fzzw_guid: `trace-test-${place + 1}`,
    cp_guid: inTurn(pigFarms, Math.floor(place / 2))?.cp_guid,
    cp_name: inTurn(pigFarms, Math.floor(place / 2))?.cp_name,
    cp_type_name: '养殖场',
    fzzw_subtype_text: inTurn(['监测', '排查', '流调', '追溯'], place),
    fzzw_zhonglei_text: '生猪',
  })),
)

/**
 * Odd places are meat burnt by weight, even places animals buried by head: place 0 gives 3 head
 * and place 2 gives 5. There is no `cp_name`, so a keyword search relies on `fashengdi`.
 */
export const disposals = stateOf((): (app_qov.Disposal & OfFarm)[] =>
  series(4, place => ({
    fzzw_guid: `disposal-${place + 1}`,
    cp_guid: inTurn(pigFarms, place)?.cp_guid,
    fashengdi: inTurn(pigFarms, place)?.address,
    ...(place % 2
      ? { whh_method: '焚烧', fzzw_zhonglei_text: '猪肉', jiance_num: 150, jiance_num_unit: '公斤' }
      : { whh_method: '深埋', fzzw_zhonglei_text: '生猪', jiance_num: 3 + place, jiance_num_unit: '头' }),
  })),
)
