/*
 * Follows manure collections from reported through accepted to collected, and on into storage.
 * Cancelling takes an accepted one back to reported; uploading the evidence makes it collected.
 * The storage module gets the stored objects through storable and writes ruku_id on them, which
 * then closes them to edits here and takes them off the list of what can be stored.
 */
import type { app_fw } from '#requests'
import { type Asked, answer, day, enveloped, lookup, now, picture, Refusal, stateOf, textOf } from '../core'
import { type Farm, firstFarms } from '../counterparts/counterparts'
import { listed, minute, photosAfter, uploaded } from './common'

/**
 * One object serves both the report and the collection rows. ruku_id has a meaning only once the
 * state is collected.
 */
interface Collection extends app_fw.Collection, app_fw.ReportRow {
  state: 'reported' | 'accepted' | 'collected'
  /** The storage-in record that it went into. */
  ruku_id?: number
}

const TRUCKS = [
  { truck_id: 1, truck_no: '川A6F101' },
  { truck_id: 2, truck_no: '川A6F102' },
]

/**
 * Fills the fields of the later steps with empty values, which more can override as it is spread
 * last. The place must be a valid index of firstFarms. The id sets the age: 3 was reported one day
 * back, 4 two days and 8 three.
 */
function reported(shouji_id: number, place: number, state: Collection['state'], more?: object): Collection {
  const { cp_guid, cp_name, responsor, telno, address } = firstFarms[place] as Farm
  return {
    shouji_id,
    state,
    cp_guid,
    cp_name,
    cp_responsor: responsor,
    cp_telno: telno,
    cp_address: address,
    truck_id: '',
    truck_no: '',
    driver_id: '',
    driver_name: '',
    longitude: '',
    latitude: '',
    poo_type: '',
    shouji_amount: '',
    shouji_time: '',
    remark: '',
    photo_list: [],
    report_time: minute(day(-1 - Math.floor(shouji_id / 4))),
    ...more,
  }
}

const collected = (id: number, place: number, poo_type: string, shouji_amount: number, ruku_id?: number): Collection =>
  reported(id, place, 'collected', {
    ...TRUCKS[0],
    driver_id: 'user-fwsj',
    driver_name: '田司机',
    longitude: '104.081000',
    latitude: '30.675000',
    poo_type,
    shouji_amount,
    ruku_id,
    shouji_time: minute(day(-1, '10:20')),
    photo_list: [picture('装车'), picture('过磅')],
  })

/**
 * Collections 7 and 8 point to storage records 1 and 2, whose own first entries name them in
 * from_ids. Type and amount agree as well, so change both modules together.
 */
const collections = stateOf((): Collection[] => [
  reported(1, 0, 'accepted'),
  reported(2, 1, 'accepted'),
  reported(3, 4, 'reported'),
  collected(4, 3, '猪粪', 2.1),
  collected(5, 6, '猪粪', 4.2),
  collected(6, 2, '鸡粪', 1.5),
  collected(7, 7, '牛粪', 6, 1),
  collected(8, 10, '湿粪', 8, 2),
])

/**
 * The array is new but its entries are the stored ones, so a caller's changes to them last.
 */
export const inState = (asked: Asked, wanted: Collection['state']): Collection[] =>
  collections(asked).filter(({ state }) => state === wanted)

/** What isn't in store yet, or is in the record that is being changed. */
export const storable = (asked: Asked): Collection[] =>
  inState(asked, 'collected').filter(({ ruku_id }) => !ruku_id || String(ruku_id) === asked.value('ruku_id'))

const collectionOf = (asked: Asked): Collection | undefined =>
  collections(asked).find(({ shouji_id }) => String(shouji_id) === asked.value('shouji_id'))

answer({
  'GET /api/Base/GetPooTruckList': lookup<typeof app_fw.GetPooTruckList>(() => TRUCKS),
  'GET /api/fecesshouji/GetFecesShouji': lookup<typeof app_fw.GetFecesShouji>(asked => collectionOf(asked) ?? {}),
  'GET /api/fecesshouji/GetForensicsList': lookup<typeof app_fw.GetForensicsList>(asked =>
    listed(asked, inState(asked, 'accepted')),
  ),
  'GET /api/fecesshouji/GetCollectedList': lookup<typeof app_fw.GetCollectedList>(asked =>
    listed(
      asked,
      inState(asked, 'collected')
        .map(one => ({ ...one, stored: Number(!!one.ruku_id) }))
        .sort((one, other) => other.shouji_time.localeCompare(one.shouji_time)),
    ),
  ),
  'GET /api/fecesshouji/GetStorableList': lookup<typeof app_fw.GetStorableList>(asked => {
    // Collections already chosen come first, in the order of from_ids and whatever the keyword;
    // ids that can't be stored drop out. With 4, 5 and 6 free, '6,4' puts 6 and 4 before 5.
    const ids = asked.value('from_ids').split(',')
    const chosen = ids.flatMap(id => storable(asked).filter(({ shouji_id }) => String(shouji_id) === id))
    const others = listed(
      asked,
      storable(asked).filter(one => !chosen.includes(one)),
    )
    // The chosen ones are added to page one beyond its page size, but count in the total on every
    // page.
    const isFirst = asked.value('PageIndex') === '1'
    return { total: chosen.length + others.total, list: [...(isFirst ? chosen : []), ...others.list] }
  }),
  'GET /api/fecesshouji/GetStoredList': lookup<typeof app_fw.GetStoredList>(asked =>
    listed(
      asked,
      storable(asked).filter(({ ruku_id }) => ruku_id),
    ),
  ),

  'POST /api/fecesshouji/PostCancelOrder': enveloped<typeof app_fw.PostCancelOrder>(asked => {
    const collection = collectionOf(asked)
    // An unknown collection is refused here as well, since its state is undefined.
    if (collection?.state !== 'accepted') return new Refusal('该收集单已不在待取证状态')
    collection.state = 'reported'
  }),

  'POST /api/fecesshouji/PostEditShouji': uploaded((asked, { userid, username }) => {
    const { value } = asked
    const collection = collectionOf(asked)
    const truck = TRUCKS.find(({ truck_id }) => String(truck_id) === value('truck_id'))
    const photo_list = photosAfter(asked, collection?.photo_list)
    // Covers an unknown id, a farm that doesn't fit and a collection that nobody has accepted yet.
    if (collection?.cp_guid !== value('cp_guid') || collection.state === 'reported') return new Refusal('收集单不存在')
    // Once collected, it can be changed only if the form names the same driver.
    if (collection.state === 'collected' && String(collection.driver_id) !== textOf(asked, 'driver_id'))
      return new Refusal(`该收集单已由${collection.driver_name}取证`)
    if (collection.ruku_id) return new Refusal('该收集单已入库，不能修改')
    if (!truck) return new Refusal('收集车不存在')
    // Counts what is left after removals and additions, so an edit can't strip the last photo.
    if (!photo_list.length) return new Refusal('请上传照片')
    // Must run before the state is set below. Driver and time are written only at the first
    // upload, and later edits keep them.
    if (collection.state === 'accepted') {
      Object.assign(collection, { driver_id: userid, driver_name: username, shouji_time: minute(now()) })
    }
    // The truck brings both truck_id and truck_no, so the number can't differ from the id.
    Object.assign(collection, truck, {
      state: 'collected',
      longitude: value('longitude'),
      latitude: value('latitude'),
      photo_list,
      poo_type: value('poo_type'),
      shouji_amount: value('shouji_amount'),
      remark: textOf(asked, 'remark'),
    })
  }),
})
