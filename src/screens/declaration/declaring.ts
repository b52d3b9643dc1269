import { today } from '#blocks/dates'
import { earTagKind, wearsEarTags } from '#blocks/earTags'
import { amountIn } from '#blocks/form'
import type { SentFrom } from '#blocks/phone'
import { newPhotoSet, picturesAndAnswers } from '#blocks/photos'
import { type app, codeOf, type PickerEntry, type Session, storedTexts, switchOf, withoutZero } from '#requests'
import { settings } from '#settings'

/** A declaration as the form holds it, and as it waits on the phone until it is sent. */
export interface Declaring extends ReturnType<typeof newDeclaring> {
  /** Only a stored one has it. */
  shenbao_guid?: string
}

/** What tells the unsent declarations of one farm apart. */
export const herdOf = ({ zhonglei = '', num, shenbao_unit }: Partial<Declaring>): string =>
  `${zhonglei} ${amountIn(num, shenbao_unit)}`

const totalOf = (records: app.DispatchRecord[]): number => records.reduce((sum, { num }) => sum + Number(num), 0)

const noVehicle = () => ({ deliver_toolno: '', truck_guid: '', truck_num: '' })

/** As the editor writes them, and those picked from the store. */
export const noEarTags = () => ({ erbiaonos_start: '', ernos: [] as string[] })

export const newDeclaring = ({ farm_responsor, responsor_idcard, mobile, farm_fulladdress }: Session) => ({
  huozhu: farm_responsor ?? '',
  hz_idcard: responsor_idcard ?? '',
  hz_telno: mobile ?? '',
  num: '',
  /** Where the animals leave from, as far as it is known before the farm has been asked. */
  qiyun: farm_fulladdress ?? '',
  /** Animal, kind and breed joined by "/", and the id of the last of them. */
  zhonglei: '',
  anm_type_id: '',
  shenbao_unit: '',
  yongtu: '',
  /** Piglets for sale have no ear tags yet; whoever chooses the kind again may enter some all the same. */
  untagged: false,
  anm_from: '',
  /** Where it goes: the area, and in it an address, which is a slaughterhouse as long as the name of one stands there. */
  area: '',
  daoda_areaid: '',
  address: '',
  slaughterhouse: '',
  des_guid: '',
  qiyun_date: today(),
  fzzw_sysno: '',
  inspect_guid: '',
  ...noEarTags(),
  remark: '',
  photos: newPhotoSet(),
  /** A stored declaration keeps what this form doesn't show. */
  vehicle: noVehicle(),
  /** What the farm has recorded as dispatched. */
  dispatched: [] as app.DispatchRecord[],
})

/** The kind of animal that the rules go by: 猪, 牛, 鸡 … */
export const kindOf = ({ zhonglei }: Pick<Declaring, 'zhonglei'>): string => {
  const [animal = '', kind = animal] = zhonglei.split('/')
  return kind
}

/** Pigs for slaughter go to a slaughterhouse of the province, not to an address. */
export const goesToSlaughterhouse = (record: Declaring): boolean =>
  record.yongtu === '屠宰' && kindOf(record) === '猪' && settings.slaughterProvinces.includes(record.area.slice(0, 2))

/** Poultry farms of the list declare without owner and destination. */
export const isListedPoultry = (record: Declaring, { iset }: Session): boolean =>
  kindOf(record) === '鸡' && codeOf(iset) === 1

export const hasEarTags = (record: Declaring): boolean => wearsEarTags(kindOf(record)) && !record.untagged

const isPigletSale = (use: string): boolean => use === '仔猪出售'

/** Kind, use and area decide what sort of place the animals go to; with another choice of them it is asked anew. */
export function choose(record: Declaring, name: 'zhonglei' | 'yongtu' | 'area', chosen: string): void {
  if (record[name] === chosen) return
  Object.assign(record, { [name]: chosen, address: '', slaughterhouse: '', des_guid: '' })
}

/** Takes a kind with what follows from it, whoever declares. Answers whether these are other animals, or only another breed. */
export function takeKind(record: Declaring, path: PickerEntry[]): boolean {
  const before = kindOf(record)
  choose(record, 'zhonglei', path.map(({ text }) => text).join('/'))
  earTagKind.set(kindOf(record))
  record.anm_type_id = path.at(-1)?.value ?? ''
  record.untagged = false
  record.shenbao_unit = path.length > 1 ? (path.at(-1)?.unit ?? '') : '公斤'
  if (switchOf('SBTRUCK_CHOOSE') === 1) record.vehicle = noVehicle()
  return kindOf(record) !== before
}

/** What follows from the choice of a use. */
export function takeUse(record: Declaring, yongtu: string): void {
  if (record.yongtu === yongtu && record.untagged === isPigletSale(yongtu)) return
  choose(record, 'yongtu', yongtu)
  record.untagged = isPigletSale(yongtu)
  if (record.untagged) Object.assign(record, noEarTags())
}

export function sentDeclaration(record: Declaring, { time, ...place }: SentFrom, qiyun: string): app.OwnDeclaration {
  const { photos, vehicle, dispatched, area, slaughterhouse, address, ernos, ...fields } = record
  return {
    ...fields,
    ...vehicle,
    ...picturesAndAnswers(photos),
    ...place,
    qiyun,
    offline_time: time,
    daoda: `${area} ${address}`,
    des_guid: address === slaughterhouse ? record.des_guid : '',
    ernos: ernos.join(','),
    // It stands behind a number only as long as it adds up to it.
    colonynums: dispatched.length && totalOf(dispatched) === Number(record.num) ? JSON.stringify(dispatched) : '',
    del_file_ids: photos.removed.join(','),
  }
}

/** A stored declaration, back in the form. */
export function editedDeclaring(stored: app.Declaration): Declaring {
  const [area = '', ...place] = withoutZero(stored.daoda).split(' ')
  const dispatched = stored.colonynum_list ?? []
  const address = place.join(' ')
  const des_guid = withoutZero(stored.des_guid)
  // One that was sent back after its inspection also has the inspector's blocks.
  const blocks = stored.photo_config?.filter(({ photo_type }) => !photo_type || photo_type === 'shenbao')
  return {
    ...storedTexts(stored, 'huozhu', 'hz_idcard', 'hz_telno', 'qiyun', 'anm_type_id', 'shenbao_unit', 'yongtu'),
    ...storedTexts(stored, 'zhonglei', 'anm_from', 'daoda_areaid', 'fzzw_sysno', 'inspect_guid', 'remark'),
    shenbao_guid: stored.shenbao_guid,
    num: withoutZero(dispatched.length ? totalOf(dispatched) : stored.shenqing_cnt),
    dispatched,
    untagged: isPigletSale(withoutZero(stored.yongtu)),
    area,
    address,
    slaughterhouse: des_guid && address,
    des_guid,
    // A stored declaration doesn't tell it, and the day of the change isn't it.
    qiyun_date: '',
    erbiaonos_start: withoutZero(stored.erbiaonos),
    ernos: withoutZero(stored.ernos).split(',').filter(Boolean),
    photos: { ...newPhotoSet(blocks), stored: stored.photo_list ?? [] },
    vehicle: storedTexts(stored, 'deliver_toolno', 'truck_guid', 'truck_num'),
  }
}
