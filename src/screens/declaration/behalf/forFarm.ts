import { suppose } from '#blocks/form'
import type { SentFrom } from '#blocks/phone'
import { type PhotoSet, photoStrip, picturesOf } from '#blocks/photos'
import { type app, pick, type Session, storedTexts, withoutZero } from '#requests'
import { aboutHerd, editedDeclaring, newDeclaring, OWNER, sentDeclaration, storedHerd } from '../declaring'
import type { ChosenFarm } from '../pickers/FarmPicker'
import { noFarm } from '../useHerd'

export const FARM = '规模场'
export const SMALL_HOLDING = '散户'

const LETTER = 91
const newLetters = (): PhotoSet => photoStrip('散户授权委托书', { id: LETTER, required: true })

/** A declaration that somebody else makes for a farm. Brokers begin with themselves as the owner. */
export function newForFarm({ rolecode, username, mobile }: Session) {
  const declaring = newDeclaring(rolecode === 'JJR' ? { farm_responsor: username, mobile } : {})
  return {
    ...declaring,
    ...noFarm(),
    supposed: pick(declaring, ...OWNER) as Partial<Record<(typeof OWNER)[number], string>>,
    cp_town: '',
    yzh_iset: '',
    /** The phone call in which the farm declared. */
    record_id: '',
    /** Number, vehicle and ear tags were left open when it was stored, and stay so. */
    dd: false,
    holding: FARM,
    /** Keepers of a few animals authorise whoever declares for them. */
    letters: newLetters(),
  }
}

type DeclaringForFarm = ReturnType<typeof newForFarm>

const known = (value = ''): string => (value === 'null' ? '' : value)

/** What is known of the farm, which is also the owner, as far as the user says nothing else. */
function fill(record: DeclaringForFarm, farm: Partial<ChosenFarm>): void {
  Object.assign(record, {
    cp_guid: known(farm.check_id),
    cp_name: known(farm.check_name),
    cp_town: known(farm.check_town),
    yzh_iset: known(farm.check_iset),
    checked_res: farm,
  })
  suppose(record, {
    huozhu: known(farm.check_name),
    hz_idcard: known(farm.check_idno),
    hz_telno: known(farm.check_telno),
  })
}

/** Another farm has other animals. Without a farm all is empty that it had told. */
export function takeFarm(record: DeclaringForFarm, farm: Partial<ChosenFarm> = {}): void {
  if (record.cp_guid) Object.assign(record, aboutHerd())
  record.qiyun = ''
  fill(record, farm)
}

/** The farm for which a declaration was stored comes back with what was stored. */
export function takeBack(record: DeclaringForFarm, stored: app.Declaration): void {
  const before = editedForFarm(stored)
  if (before.cp_guid !== record.cp_guid) return
  Object.assign(record, pick(before, 'qiyun'), storedHerd(record, stored), { checked_res: {} })
  suppose(record, pick(before, ...OWNER))
}

/** The same farm, whose file may have been corrected since it was chosen here. A stored one stays as it was stored. */
export function renewFarm(record: DeclaringForFarm, farm: ChosenFarm): void {
  if (record.checked_res.check_id === farm.check_id) fill(record, farm)
}

export function editedForFarm(stored: app.Declaration): Partial<DeclaringForFarm> {
  const letters = (stored.auth_letter ?? []).map(letter => ({ ...letter, file_id: LETTER }))
  return {
    ...editedDeclaring(stored),
    supposed: storedTexts(stored, ...OWNER),
    // Only the farm itself counts by its dispatches.
    num: withoutZero(stored.shenqing_cnt),
    ...storedTexts(stored, 'cp_guid', 'cp_name', 'cp_town', 'anm_sec_id'),
    yzh_iset: withoutZero(stored.iset),
    dd: !withoutZero(stored.shenqing_cnt) && !withoutZero(stored.deliver_toolno),
    holding: letters.length ? SMALL_HOLDING : FARM,
    letters: { ...newLetters(), stored: letters },
  }
}

/** By its letters the server tells a small holding, so none stays with a farm. */
const withoutLetters = ({ stored, removed }: PhotoSet): PhotoSet => ({
  ...newLetters(),
  removed: [...removed, ...stored.map(({ file_guid }) => file_guid)],
})

export function sentForFarm(
  record: DeclaringForFarm,
  place: SentFrom,
  address: string,
  stored?: app.Declaration,
): app.DeclarationForFarm {
  const { photos, cp_guid, record_id } = record
  const letters = record.holding === SMALL_HOLDING ? record.letters : withoutLetters(record.letters)
  const { shenbao_unit, photo_config, ernos, ...sent } = sentDeclaration(record, place, address || '-', stored)
  return {
    ...sent,
    ...picturesOf(letters, photos),
    cp_guid,
    record_id,
    shengbao_unit: shenbao_unit,
    photo_ids: photo_config,
    ernos: withoutZero(stored?.ernos) ? ernos : undefined,
    del_file_ids: [...letters.removed, sent.del_file_ids].filter(Boolean).join(','),
  }
}
