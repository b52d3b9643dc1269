/*
 * Takes filings of supervised parties and gives them back in the shape the form needs. A filing is
 * first checked without changing anything, then written into the shared counterparts list, with
 * the picked ids kept apart by cp_guid because the party itself shows names. Readers go through
 * those choices and fall back to usual ones for a party that has not been filed in this world.
 * Registering as a broker takes the same check and store, with an account opened in between.
 */
import type { app, PickerEntry, StoredPhoto } from '#requests'
import { followFarm, openAccount } from '../account/accounts'
import { AREA, type Area, countyOf, pathTo } from '../areas/county'
import {
  type Asked,
  addSwitches,
  answer,
  enveloped,
  forAnyone,
  keepFile,
  lookup,
  now,
  Refusal,
  stateOf,
  switchesOf,
  textOf,
} from '../core'
import { officials } from '../officials/staff'
import { animalKinds, idOfKind, kindOf, unitOf } from '../reference/animals'
import { counterpartTypes, riskLevels } from '../reference/options'
import { counterparts, type Party, placed } from './counterparts'

/** What the client's setting of the same name has to say. */
const INITIAL_PASSWORD = 'q270948'

/**
 * Parties filed with this type get iset 1, the mark of scattered keepers.
 */
const SMALL_FARM = 37
/**
 * A string, because it is compared with the raw text of the request.
 */
const BROKER = '19'

// Gate and pens only with the camera.
addSwitches({ farmpt: '0;0;1;1;0;0;0;0;0;0' })

/**
 * Values count from 1 in the order of the names, so a name inserted in the middle shifts the ids
 * of those behind it.
 */
const entries = (...names: string[]): PickerEntry[] => names.map((text, place) => ({ value: String(place + 1), text }))
const enterprises = entries('青河牧业有限公司', '安宁农牧集团', '白水生态养殖合作联社')

/** The lists of the data dictionary by their number; other subjects add theirs. */
export const dictionary: Record<string, PickerEntry[]> = { 70: entries('干清粪', '水冲粪', '水泡粪', '垫料养殖') }

/** Texts that are sent, kept and shown under one name. */
const PLAIN = [
  ...(['cp_name', 'cp_full_name', 'cp_scale', 'sanqu', 'town', 'village', 'responsor', 'idno'] as const),
  ...(['contactor', 'telno', 'breed', 'poo_clear_skill', 'build_date', 'cp_area', 'poo_daily', 'pee_daily'] as const),
  ...(['poo_temp_stock', 'immune_code', 'credit_code', 'product_code'] as const),
]

/** The ids behind the names that a party shows, by its `cp_guid`. */
type Choices = Record<'area_id' | 'risk_level' | 'anm_type_id' | 'monitor1' | 'monitor2' | 'enterprise', string>
const chosen = stateOf(() => new Map<string, Choices>())

/** Parties that nobody has filed by hand have the officials of their town. */
function usualChoices({ anm_name, town }: Party): Choices {
  // Gives "" when the town has nobody in that role.
  const inTown = (role: string) => officials.find(one => one.role === role && one.town === town)?.userid ?? ''
  const anm_type_id = idOfKind(anm_name ?? undefined)
  return {
    area_id: AREA.county,
    risk_level: '2',
    anm_type_id,
    monitor1: inTown('1'),
    monitor2: inTown('2'),
    enterprise: '',
  }
}

/**
 * What was filed replaces the usual choices as a whole; an id left blank in a filing isn't filled
 * in from them.
 */
export const choicesOf = (asked: Asked, party: Party): Choices =>
  chosen(asked).get(party.cp_guid) ?? usualChoices(party)

const nameIn = (tree: Area[], id: unknown): string => pathTo(id, tree).at(-1)?.text ?? ''
/**
 * Joins the first two levels of a path with a comma. A path of one level keeps the comma, as in
 * "19,", and an empty path gives "".
 */
const pair = ([first, second]: Area[], part: 'value' | 'text') =>
  first ? `${first[part]},${second?.[part] ?? ''}` : ''
const officialOf = (id: string) => officials.find(({ userid }) => userid === id)

/** Who answers for a party, as its record shows them. */
export function officialsOf(asked: Asked, party: Party): Partial<Party> {
  const { monitor1, monitor2 } = choicesOf(asked, party)
  const [first, second] = [officialOf(monitor1), officialOf(monitor2)]
  // With one official missing the join leaves a blank at one end, which trim takes off.
  const monitor_tel = [first?.telno, second?.telno].join(' ').trim()
  return { monitor1: first?.username, monitor2: second?.username, monitor_tel }
}

function forForm(asked: Asked, party: Party): app.CounterpartFiling {
  // The animal's id is split off so that the spread below doesn't send it; the form gets it as a
  // pair of levels instead.
  const { anm_type_id, ...choices } = choicesOf(asked, party)
  const [type, kind] = [pathTo(party.cp_type_id, counterpartTypes), pathTo(anm_type_id, animalKinds)]
  const [province, city, district] = pathTo(choices.area_id).map(({ text }) => text)
  const [first, second] = [officialOf(choices.monitor1), officialOf(choices.monitor2)]
  const text = (value: unknown): string => String(value ?? '')
  // Later entries win. The choices bring monitor1 and monitor2 as ids, and the entries further
  // down replace them with names and move the ids to monitor1_id and monitor2_id. In the same way
  // address becomes the house alone, since the form sends back just that part.
  return {
    ...Object.fromEntries(PLAIN.map(name => [name, text(party[name])])),
    ...choices,
    address: text(party.house),
    province,
    city,
    district,
    cp_guid: party.cp_guid,
    doc_sn: party.doc_sn,
    photo_list: party.photo_list,
    cp_full_name: party.cp_full_name ?? party.cp_name,
    contactor: party.contactor ?? party.responsor,
    cp_type_p: pair(type, 'value'),
    cp_type_name_p: pair(type, 'text'),
    anm_type_id_p: pair(kind, 'value'),
    anm_name_p: pair(kind, 'text'),
    monitor1_id: first?.userid,
    monitor1: first?.username,
    monitor1_tel: first?.telno,
    monitor1_certno: first?.certno,
    monitor2_id: second?.userid,
    monitor2: second?.username,
    monitor2_tel: second?.telno,
    monitor2_certno: second?.certno,
    cp_desc: party.note,
    shedarea: text(party.shed_area),
    nengfan: text(party.shed_in_nengfan),
    shedin: text(party.shed_in),
    shedout: text(party.shed_out),
    longitude: text(party.longitude),
    latitude: text(party.latitude),
    enterprise_name: nameIn(enterprises, choices.enterprise),
  }
}

/** A key begins with the picture's category. */
const sentPhotos = (asked: Asked): StoredPhoto[] =>
  [...asked.contents].map(([key, file]) => ({
    file_id: crypto.randomUUID(),
    file_path: keepFile(asked, file),
    file_tbtype: Number(key.split('@')[1]),
  }))

/** Whom a filing changes, or why it can't be taken. */
function filedBefore(asked: Asked): Party | undefined | Refusal {
  const text = (name: string): string => textOf(asked, name)
  const known = counterparts(asked).find(({ cp_guid }) => cp_guid === text('cp_guid'))
  // No cp_guid means a new party, while one that matches nobody is refused rather than filed as
  // new.
  if (text('cp_guid') && !known) return new Refusal('监管对象不存在！')
  if (!text('cp_name') || !text('telno') || !nameIn(counterpartTypes, text('cp_type')))
    return new Refusal('备案信息不完整！')
  // Name and telephone must both agree to make a twin. The party being changed is left out, or
  // saving it with the same name and number would be refused.
  const isTwin = (one: Party) => one !== known && one.cp_name === text('cp_name') && one.telno === text('telno')
  return counterparts(asked).some(isTwin) ? new Refusal('该监管对象已备案！') : known
}

function store(asked: Asked, known: Party | undefined, by: string): Party {
  const text = (name: string): string => textOf(asked, name)
  const all = counterparts(asked)
  const area_id = countyOf(text('area_id'), text('town'))
  // The number comes from the length of the list before the party joins it: with the 20 parties a
  // world begins with, the next gets 5101009020.
  const party = known ?? ({ cp_guid: crypto.randomUUID(), doc_sn: String(5101009000 + all.length) } as Party)
  // Has to run before the assignment below, which overwrites the old telephone number that is
  // handed over here.
  if (known) followFarm(asked, known.cp_guid, known.telno, text('telno'))
  const removed = text('del_file_ids').split(',')
  const kept = (party.photo_list ?? []).filter(({ file_id }) => !removed.includes(String(file_id)))
  // Changes a known party in place, so that whoever holds the object sees the new data. The
  // arguments are worked out before anything is assigned, so the comparison of cp_type_id still
  // sees the old type: the type's name is renewed when the type changes, and set for a new party,
  // which has none yet.
  Object.assign(party, Object.fromEntries(PLAIN.map(name => [name, text(name)])), {
    ...placed(area_id, text('town'), text('village'), text('address')),
    ...(known ? { updateuser: by, update_time: now() } : { createuser: by, create_time: now() }),
    cp_type_id: Number(text('cp_type')),
    ...(party.cp_type_id !== Number(text('cp_type')) && { cp_type_name: nameIn(counterpartTypes, text('cp_type')) }),
    risk_name: nameIn(riskLevels, text('risk_level')),
    note: text('cp_desc'),
    shed_area: text('shed_area') || text('shedarea'),
    shed_in: text('shedin'),
    shed_out: text('shedout'),
    shed_in_nengfan: text('nengfan'),
    longitude: text('longitude'),
    latitude: text('latitude'),
    photo_list: [...kept, ...sentPhotos(asked)],
  } satisfies Partial<Party>)

  const anm_name = kindOf(text('anm_type_id'))
  // Without a known animal a new party gets no stock field, and it is that field by which farms
  // tells its own from other parties.
  if (anm_name) {
    // A farm keeps the stock it has, whatever the form says; a party that becomes a farm here
    // starts with the number sent as shedin.
    const stock = 'stock' in party ? party.stock : Number(text('shedin'))
    const iset = party.iset || Number(party.cp_type_id === SMALL_FARM)
    Object.assign(party, { anm_name, anm_fullname: `动物/${anm_name}`, anm_unit: unitOf(anm_name), stock, iset })
  }
  // The usual choices serve only for their names here; the values come from the form. The area is
  // then replaced by the county worked out above, which the address uses too.
  const ids = Object.keys(usualChoices(party)).map(name => [name, text(name)])
  chosen(asked).set(party.cp_guid, { ...Object.fromEntries(ids), area_id })
  if (!known) all.push(party)
  return party
}

function file(asked: Asked, { username }: { username: string }): Refusal | undefined {
  const known = filedBefore(asked)
  // Returns before store, so a refused filing leaves the party and its choices as they were.
  if (known instanceof Refusal) return known
  store(asked, known, username)
  return undefined
}

/** Who isn't logged in can file himself as a broker, and change nobody. */
function signUp(asked: Asked) {
  const { value } = asked
  // A cp_guid would point to an existing party, so it is turned away here, and store below can be
  // given undefined as the known one.
  if (textOf(asked, 'cp_guid') || value('cp_type') !== BROKER) return new Refusal('只能注册新的经纪人！')
  const refusal = filedBefore(asked)
  if (refusal instanceof Refusal) return refusal
  const more = { rolecode: 'JJR', mobile: value('telno'), idcard: textOf(asked, 'idno') }
  const account = openAccount(asked, INITIAL_PASSWORD, value('telno'), 'JJR', value('contactor'), '经纪人', more)
  // The account comes before the party, so that a number already registered leaves no broker on
  // file without an account.
  if (!account) return new Refusal('该手机号已注册！')
  store(asked, undefined, account.username)
  return { status: 1, msg: '' }
}

answer({
  'GET /api/Base/GetSysinfo': forAnyone<typeof app.GetSysinfo>(switchesOf),
  'GET /api/Base/GetChoise': forAnyone<typeof app.GetChoise>(({ value }) => dictionary[value('parentid')] ?? []),
  'GET /api/Base/GetEtlist': lookup<typeof app.GetEtlist>(() => enterprises),
  'GET /api/Counterpart/GetCpinfoforForm': lookup<typeof app.GetCpinfoforForm>(asked => {
    const party = counterparts(asked).find(({ cp_guid }) => cp_guid === asked.value('cp_guid'))
    return party ? forForm(asked, party) : {}
  }),
  'POST /api/Counterpart/PostAddCounterpart': enveloped<unknown>(file),
  'POST /api/Counterpart/PostAddCpinfo': enveloped<typeof app.PostAddCpinfo>(file),
  'POST /api/Counterpart/PostAddCounterpart_self': forAnyone<unknown>(signUp),
})
