/*
 * Records the disinfections of slaughterhouses and lists them page by page. The list, its view of
 * unaudited records and the counter on the home page share one filter, so they agree on what a
 * user sees. A new record takes its plant's name from the known plants and goes to the front as
 * not yet audited.
 */
import type { tzapp } from '#requests'
import {
  type Asked,
  addCounters,
  answer,
  day,
  entriesOf,
  enveloped,
  lookup,
  now,
  pageOf,
  picture,
  Refusal,
  sentPictures,
  stateOf,
  textOf,
  type User,
} from '../core'
import { plants } from '../counterparts/counterparts'
import { here } from '../counterparts/here'

/**
 * `cp_guid` is what `seenBy` compares with the user's plant.
 */
interface Disinfection extends tzapp.Disinfection {
  cp_guid: string
  /** Officials audit them elsewhere, not on the phone. */
  audited: boolean
}

/**
 * Serves both as the choices offered and as the check on what is sent, so a method added here is
 * accepted at once. The seeded records use only the first two.
 */
const METHODS = ['喷雾消毒', '冲洗消毒', '浸泡消毒', '熏蒸消毒']

/** What slaughterhouses have recorded, the newest first. */
const disinfections = stateOf((): Disinfection[] =>
  Array.from({ length: 12 }, (_, place) => ({
    xiaodu_guid: `disinfection-${place + 1}`,
    cp_guid: 'plant-01',
    cp_name: '青河县定点屠宰场',
    xiaodu_method: METHODS[place % 2],
    input_username: '屠小宰',
    input_time: day(-1 - place, '17:30'),
    photo_list: [picture('待宰圈消毒')],
    audited: place > 0,
  })),
)

/** The list is asked for without a plant: who belongs to one sees its records, the others all. */
const seenBy = (asked: Asked, user: User, onlyToAudit: boolean): Disinfection[] =>
  here(asked, disinfections(asked)).filter(
    one => (!user.cp_guid || one.cp_guid === user.cp_guid) && !(onlyToAudit && one.audited),
  )

// Uses the same call as the list under the menu `xiaodu_toaudit`, so the number matches the
// records found there.
addCounters({ plant: (asked, user) => ({ xiaodu_toaudit: seenBy(asked, user, true).length }) })

answer({
  'GET /api/TZBase/GetXDQK': lookup<typeof tzapp.GetXDQK>(() => entriesOf(...METHODS)),
  'GET /api/TZZaiqian/GetListXiaodu': lookup<typeof tzapp.getListXD>((asked, user) => {
    const all = seenBy(asked, user, asked.value('app_menu') === 'xiaodu_toaudit')
    return { list: pageOf(all, asked.value('pageindex'), asked.value('pagesize')), totalContent: all.length }
  }),
  'GET /api/TZZaiqian/GetModelXiaodu': lookup<typeof tzapp.getXDDetail>(asked =>
    disinfections(asked).find(({ xiaodu_guid }) => xiaodu_guid === asked.value('xiaodu_guid')),
  ),
  'POST /api/TZZaiqian/PostAddXiaodu': enveloped<typeof tzapp.PostAddXiaodu>((asked, { username }) => {
    // An unknown plant is refused because the record needs its guid and name.
    const plant = plants(asked).find(({ cp_guid }) => cp_guid === asked.value('cp_guid'))
    const xiaodu_method = textOf(asked, 'xiaodu_method')
    if (!plant) return new Refusal('账号未关联屠宰场！')
    if (!METHODS.includes(xiaodu_method)) return new Refusal('消毒情况不正确！')
    // Fewer or more files than announced means an incomplete upload, and nothing is recorded.
    if (asked.files.length !== Number(asked.value('upload_photo_count'))) return new Refusal('照片上传不完整！')
    disinfections(asked).unshift({
      xiaodu_guid: crypto.randomUUID(),
      cp_guid: plant.cp_guid,
      cp_name: plant.cp_name,
      xiaodu_method,
      input_username: username,
      input_time: now(),
      photo_list: sentPictures(asked),
      audited: false,
    })
  }),
})
