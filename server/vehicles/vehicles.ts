/*
 * Lists and shows vehicles, keeps each user's collection, registers or edits vehicles and opens
 * accounts for their owners. The handlers find a vehicle by truck_guid in the fleet and share that
 * list, so what register writes shows up in later lists and details. Collections are kept apart
 * from the vehicles, by userid, and are merged into a reply only when it is built.
 */
import type { app_truck, StoredPhoto } from '#requests'
import { openAccount } from '../account/accounts'
import { isChosen } from '../areas/chosen'
import {
  type Asked,
  answer,
  enveloped,
  forAnyone,
  isOfficial,
  keepSignature,
  lookup,
  pageOf,
  Refusal,
  sentPictures,
  stateOf,
  textOf,
  type User,
} from '../core'
import { checkItems, FILED, fleet, isCarriers, newVehicle, notAudited, operated, type Vehicle } from './fleet'

/**
 * Gives the fleet's own object, not a copy; register relies on that when it edits a known vehicle
 * in place.
 */
export const vehicleOf = (asked: Asked): Vehicle | undefined =>
  fleet(asked).find(({ truck_guid }) => truck_guid === asked.value('truck_guid'))

/** The vehicles that a user keeps at hand; everybody begins with these two. */
const collected = stateOf(() => new Map<string, Set<string>>())

/**
 * The set is stored before it is returned because callers add to it and delete from it directly. A
 * user who has removed everything keeps an empty set; the two starting vehicles don't come back.
 */
function collectionOf(asked: Asked, { userid }: User): Set<string> {
  const own = collected(asked).get(userid) ?? new Set(['truck-01', 'truck-03'])
  collected(asked).set(userid, own)
  return own
}

/**
 * Narrower than seenBy: a user who is neither an official nor of type TRUCK sees all vehicles but
 * may change only their own.
 */
const mayChange = (user: User, vehicle: Vehicle): boolean => isOfficial(user) || vehicle.userid === user.userid

/** Carriers see their own vehicles. */
const seenBy = ({ userType, userid }: User, vehicle: Vehicle): boolean =>
  userType !== 'TRUCK' || vehicle.userid === userid

export const mayStart = ({ audit_state, truck_state, isblack }: Vehicle): boolean =>
  audit_state === 2 && truck_state === '1' && !isblack

/**
 * An empty imei goes out as null, and a vehicle without problems gets an empty text instead of 0;
 * two problems give 2.
 */
const rowOf = (vehicle: Vehicle): app_truck.TruckRow => ({
  truck_guid: vehicle.truck_guid,
  truck_num: vehicle.truck_num,
  truck_no: vehicle.truck_no,
  truck_type: vehicle.truck_type,
  truck_owner_name: vehicle.truck_owner_name,
  owner_telno: vehicle.owner_telno,
  imei: vehicle.imei || null,
  audit_state: vehicle.audit_state,
  truck_black: vehicle.problems.length || '',
})

/** Officials see the vehicles that are licensed in the area that they have chosen. */
const isHere = (asked: Asked, user: User, { vehicle_lic_fullarea }: Vehicle): boolean =>
  !isOfficial(user) || isChosen(asked, vehicle_lic_fullarea.split(',').at(-1) ?? '')

/** Those of check item 3 carry 93. */
const ofCheckItem = ({ file_tbtype }: StoredPhoto): boolean => Number(file_tbtype) > 90

/**
 * Serves both a new registration and a change, depending on whether truck_guid is found. All
 * refusals come before the first write, so a refused request leaves the fleet as it was.
 */
function register(asked: Asked, user: User): Refusal | undefined {
  const { userid, username } = user
  const known = vehicleOf(asked)
  if (known && !mayChange(user, known)) return new Refusal('只能修改本人备案的车辆！')
  // Only a new vehicle needs a password; a change may leave it out.
  if (!known && asked.value('truck_pwd').length < 6) return new Refusal('密码须不少于6位！')
  const plate = asked.value('truck_no')
  // Leaving out the known vehicle itself lets it be saved again under its own plate.
  if (fleet(asked).some(one => one.truck_no === plate && one !== known)) return new Refusal('该车辆已备案！')
  const vehicle = known ?? newVehicle(userid)
  for (const field of FILED) vehicle[field] = textOf(asked, field)
  const removed = asked.value('del_file_ids').split(',')
  // Ids are compared as texts, since the request brings them as one list joined by commas.
  const kept = ({ file_id }: StoredPhoto): boolean => !removed.includes(String(file_id))
  const sent = sentPictures(asked)
  // The new lists are worked out before anything is assigned, so the filters still read the old
  // photos. A picture sent with type 93 goes to check_photo_list as type 3, while one with type 90
  // or less goes to photo_list. The fields given here win over those of notAudited, which is
  // applied on every save, changes included.
  Object.assign(vehicle, notAudited, {
    photo_list: [...vehicle.photo_list.filter(kept).filter(isCarriers), ...sent.filter(one => !ofCheckItem(one))],
    check_photo_list: [
      ...vehicle.check_photo_list.filter(kept),
      ...sent.filter(ofCheckItem).map(one => ({ ...one, file_tbtype: Number(one.file_tbtype) - 90 })),
    ],
    deliversign_list: [{ file_path: keepSignature(asked) }],
    vehicle_lic_fullarea_name: asked.value('vehicle_lic_name'),
    truck_state: asked.value('truck_state'),
    incounty_original: asked.value('incounty_original'),
    vehicle_lic_fullarea:
      asked.value('vehicle_lic_fullarea') || vehicle.vehicle_lic_fullarea || asked.value('vehicle_lic_area'),
  })
  operated(vehicle, known ? '备案修改' : '备案申请', username)
  // A new vehicle joins the fleet only now, at the front, so it leads the list. A known one is
  // there already and would appear twice.
  if (!known) fleet(asked).unshift(vehicle)
  return undefined
}

/** Vehicles, their registration and the people who drive them. */
answer({
  'GET /api/Truck/GetTruckList': lookup<typeof app_truck.GetTruckList>((asked, user) => {
    const { value } = asked
    // Without a purpose, users get the vehicles they may change, officials only those of the
    // chosen area. "choose" lifts the limit to a carrier's own vehicles but demands that they may
    // start; "march_start" keeps that limit and demands the same. An audit_state of 999 matches
    // every state, any other value only its own, so a request without one finds nothing. Empty
    // search texts match everything.
    const found = fleet(asked).filter(
      vehicle =>
        (value('purpose') === 'choose' || seenBy(user, vehicle)) &&
        (!!value('purpose') || (mayChange(user, vehicle) && isHere(asked, user, vehicle))) &&
        (!['march_start', 'choose'].includes(value('purpose')) || mayStart(vehicle)) &&
        vehicle.truck_no.startsWith(value('pname_abb')) &&
        (value('is_collection') !== '1' || collectionOf(asked, user).has(vehicle.truck_guid)) &&
        ['999', String(vehicle.audit_state)].includes(value('audit_state')) &&
        [vehicle.truck_no, vehicle.truck_owner_name, vehicle.owner_telno].join(' ').includes(value('searchtext')),
    )
    return { list: pageOf(found, value('PageIndex'), value('PageSize')).map(rowOf) }
  }),
  'GET /api/Truck/GetTruckDetail': lookup<typeof app_truck.GetTruckDetail>((asked, user) => {
    const vehicle = vehicleOf(asked)
    // The copy keeps is_collection, which depends on the user who asks, out of the shared vehicle.
    return vehicle && { ...vehicle, is_collection: Number(collectionOf(asked, user).has(vehicle.truck_guid)) }
  }),
  'GET /api/Truck/GetTruckBlacklist': lookup<typeof app_truck.GetTruckBlacklist>(
    asked => vehicleOf(asked)?.problems ?? [],
  ),
  'GET /api/Truck/GetTruckCheckItem': lookup<typeof app_truck.GetTruckCheckItem>(() => checkItems),
  'GET /api/Truck/GetTruckChooseArea': lookup<typeof app_truck.GetTruckChooseArea>(({ base }) => [
    { area_name: '青', server_addr: base },
  ]),
  'GET /api/Truck/GetAddTruckCollection': enveloped<typeof app_truck.GetAddTruckCollection>((asked, user) => {
    const vehicle = vehicleOf(asked)
    if (!vehicle) return new Refusal('车辆不存在！')
    // Every action other than "add" removes. Repeating either one changes nothing, because the
    // collection is a set.
    collectionOf(asked, user)[asked.value('action') === 'add' ? 'add' : 'delete'](vehicle.truck_guid)
  }),
  'POST /api/Truck/PostAddTruck': enveloped<typeof app_truck.PostAddTruck>(register),
  'POST /api/Truck/PostAddUser_self': forAnyone<typeof app_truck.PostAddUser_self>(asked => {
    const { value } = asked
    const more = { rolecode: 'truck_owner', mobile: value('telno'), idcard: value('idcard') }
    const opened = openAccount(asked, value('password'), value('telno'), 'TRUCK', value('username'), '承运人', more)
    // When no account is opened, the reason travels in result and msg stays empty.
    return opened ? { status: 1, msg: '' } : { status: -1, msg: '', result: '该手机号已注册！' }
  }),
})
