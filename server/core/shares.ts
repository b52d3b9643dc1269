import type { app, app_qov, PickerEntry, tzapp } from '#requests'
import type { User } from './sessions'
import { sharedTable } from './table'
import type { Asked } from './world'

// Some answers serve all subjects. Each subject adds its share of them from its own folder.

const options = sharedTable<string[]>('option lists')
const slots = sharedTable<Slot[]>('lists of photo slots')
const switches = sharedTable<unknown>('values')

/** Option lists by their number: `addOptions({ 12: ['已消毒', '未消毒'] })`. */
export const addOptions = options.add
export const optionList = (id: string): string[] => options.get(id) ?? []

/** Entries of a picker whose texts are also their values. */
export const entriesOf = (...texts: string[]): PickerEntry[] => texts.map(text => ({ value: text, text }))

/** A block of pictures; it is optional, takes the gallery too and asks nothing, unless it says otherwise. */
interface Slot extends Partial<app.PhotoSlot> {
  flag_id: number
  photo_name: string
  /** Asked for only where this kind of animal is concerned. */
  kind?: string
}

/** The pictures for which forms ask, by `photo_type`. */
export const addPhotoSlots = slots.add

export const photoSlots = (photo_type: string, animal?: string): app.PhotoSlot[] =>
  (slots.get(photo_type) ?? [])
    .filter(({ kind }) => !kind || kind === animal)
    .map(({ kind, ...slot }) => ({
      id: 1000 + slot.flag_id,
      photo_type,
      is_must: 0,
      present_only: 0,
      choose_item: '',
      ...slot,
    }))

/** The blocks that a form says it showed, with the answers that it sent. */
export function answeredSlots({ value }: Asked, photo_type: string): app.AnsweredSlot[] {
  const answers: app.PhotoAnswer[] | '0' = JSON.parse(value('photo_choose_res') || '"0"')
  return photoSlots(photo_type, '猪')
    .filter(({ id }) => value('photo_config').split(',').includes(String(id)))
    .map(slot => {
      const given = Array.isArray(answers) ? answers.find(({ flag_id }) => flag_id === slot.flag_id)?.res : ''
      return { ...slot, choose_val: given === '' || given === undefined ? null : Number(given) }
    })
}

/** How switches stand in a world in which no test has set them. */
export const addSwitches = (more: app.ServerSwitches): void => switches.add({ ...more })
export const switchesOf = (asked: Asked): app.ServerSwitches => asSwitched(asked, switches.all())

/** Usual settings, with what a test has set over them; also for modules that ask for their own. */
export const asSwitched = <Usual extends object>({ world }: Asked, usual: Usual): Usual => ({
  ...usual,
  ...world.switches,
})

/** The figures beside the entries of the menus: the officials' sections, a farm's own, and a slaughterhouse's. */
interface Counts extends Record<'bulletin' | 'risk' | 'shenbao', app.SectionCounts> {
  farm: app.FarmCounts
  plant: tzapp.MainCount
  /** Today's figures of the checkpoints' home, and its counters by the ids of their entries. */
  prevention: app_qov.TodayData & Record<string, number>
}

type Counters = { [Section in keyof Counts]?: (asked: Asked, user: User) => Counts[Section] }

const counters: Counters[] = []

export const addCounters = (more: Counters): void => void counters.push(more)

export const countsOf = (
  section: string,
  asked: Asked,
  user: User,
): app.SectionCounts & app.FarmCounts & tzapp.MainCount =>
  Object.assign({}, ...counters.map(some => some[section as keyof Counts]?.(asked, user)))

/** Entries of the menus, with blanks between them: `side` on the home, `list` behind it. */
interface Privileges {
  side?: string
  list?: string
}

/** Who is offered the same entries, by the type of user. */
const GROUPS = {
  MET: 'farmers',
  MNT: 'officials',
  GLY: 'officials',
  QOV: 'checkpoints',
  YM: 'vaccinators',
  TZ: 'plants',
  FW: 'manure plants',
  SLSY: 'drug businesses',
  SL: 'feed businesses',
  TRUCK: 'carriers',
  JJR: 'brokers',
} as const

/** Veterinarians at a slaughterhouse are of the type of its staff, and audit what those enter. */
type Group = (typeof GROUPS)[keyof typeof GROUPS] | 'resident vets'

const privileges: [Group[], Privileges][] = []

export const addPrivileges = (holders: Group | Group[], more: Privileges): void =>
  void privileges.push([[holders].flat(), more])

export function privilegesOf(group: Group): Record<keyof Privileges, string[]> {
  const held = privileges.filter(([holders]) => holders.includes(group))
  const words = (where: keyof Privileges): string[] => held.flatMap(([, some]) => some[where]?.match(/\S+/g) ?? [])
  return { side: words('side'), list: words('list') }
}

export const groupOf = (userType: string): Group => GROUPS[userType as keyof typeof GROUPS]

export const isOfficial = ({ userType }: User): boolean => groupOf(userType) === 'officials'
