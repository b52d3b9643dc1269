import type { SentFrom } from '#blocks/phone'
import { type PhotoSet, photoStrip, picturesOf, storedIn } from '#blocks/photos'
import { type app, asText, type Session, storedTexts, withoutZero } from '#requests'
import { editedDeclaring, newDeclaring, sentDeclaration } from '../declaring'
import type { ChosenFarm } from '../pickers/FarmPicker'
import { noFarm } from '../useHerd'

export const FARM = '规模场'
export const SMALL_HOLDING = '散户'

const LETTER = 91
const newLetters = (): PhotoSet => photoStrip('散户授权委托书', { id: LETTER, required: true })

/** A declaration that somebody else makes for a farm. Brokers begin with themselves as the owner. */
export function newForFarm({ rolecode, username, mobile }: Session) {
  return {
    ...newDeclaring(rolecode === 'JJR' ? { farm_responsor: username, mobile } : {}),
    ...noFarm(),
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

/** Takes a farm, which is also the owner, with all that it tells; without one that is empty. */
export function takeFarm(record: DeclaringForFarm, farm: Partial<ChosenFarm> = {}): void {
  // The samples were taken at the former one.
  if (record.cp_guid && record.cp_guid !== farm.check_id) Object.assign(record, { fzzw_sysno: '', inspect_guid: '' })
  Object.assign(record, {
    cp_guid: asText(farm.check_id),
    cp_name: asText(farm.check_name),
    cp_town: asText(farm.check_town),
    yzh_iset: asText(farm.check_iset),
    huozhu: asText(farm.check_name),
    hz_idcard: asText(farm.check_idno),
    hz_telno: asText(farm.check_telno),
    qiyun: '',
  })
  record.photos.answers = {}
}

export function editedForFarm(stored: app.Declaration): Partial<DeclaringForFarm> {
  const letters = (stored.auth_letter ?? []).map(letter => ({ ...letter, file_id: LETTER }))
  return {
    ...editedDeclaring(stored),
    // Only the farm itself counts by its dispatches.
    num: withoutZero(stored.shenqing_cnt),
    ...storedTexts(stored, 'cp_guid', 'cp_name', 'cp_town', 'anm_sec_id'),
    yzh_iset: withoutZero(stored.iset),
    dd: ![stored.shenqing_cnt, stored.deliver_toolno, stored.erbiaonos].some(withoutZero),
    holding: letters.length ? SMALL_HOLDING : FARM,
    letters: { ...newLetters(), stored: letters },
  }
}

/** The stored pictures that another farm isn't asked for. They go with the change. */
function unasked({ blocks, stored }: PhotoSet, before: app.Declaration): string[] {
  const asked = blocks.map(({ flag_id }) => String(flag_id))
  const former = asked.length ? editedDeclaring(before).photos.blocks : []
  const gone = former.filter(({ flag_id }) => !asked.includes(String(flag_id)))
  return gone.flatMap(block => storedIn({ stored }, block)).map(({ file_guid }) => file_guid)
}

export function sentForFarm(
  record: DeclaringForFarm,
  place: SentFrom,
  address: string,
  stored?: app.Declaration,
): app.DeclarationForFarm {
  const { photos, letters, cp_guid, record_id } = record
  const { shenbao_unit, photo_config, ...sent } = sentDeclaration(record, place, address)
  const removed = [...letters.removed, ...photos.removed, ...(stored ? unasked(photos, stored) : [])]
  return {
    ...sent,
    ...picturesOf(letters, photos),
    cp_guid,
    record_id,
    shengbao_unit: shenbao_unit,
    photo_ids: photo_config,
    del_file_ids: removed.join(','),
  }
}
