import { today } from '#blocks/dates'
import { noSignature } from '#blocks/form'
import type { Place } from '#blocks/phone'
import { answeredBlocks, isRequired, newPhotoSet, photoStrip, picturesOf } from '#blocks/photos'
import { type app, switchOf } from '#requests'
import { animalOf, HERD_BLOCK, SINGLE_BLOCK } from '#subjects/declaration'
import { declaredCount, newCompletion, sentCompletion } from '../completion/completion'
import { conforms, type Findings, sentFindings } from './findings'

/** What happens to animals that don't conform. */
const noHandling = () => ({
  handle_obj_cnt: '',
  handle_other_cnt: '',
  handle_way: '',
  whh_way: '',
  whh_cnt: '',
  inform_bill_no: '',
})

export type Handling = ReturnType<typeof noHandling>

export const newInspecting = (declared: app.Declaration) => ({
  completion: newCompletion(),
  material: undefined as Findings['material'],
  clinical: undefined as Findings['clinical'],
  tests: undefined as Findings['tests'],
  herdPhotos: photoStrip('群体照片', { id: HERD_BLOCK, required: true, cameraOnly: true }),
  singlePhotos: photoStrip('个体照片', { id: SINGLE_BLOCK, required: true, cameraOnly: true }),
  /** All that were declared pass until the inspector says otherwise. */
  pass_num: String(Number(declared.shenqing_cnt) || ''),
  handling: noHandling(),
  /** "1" at the farm, "0" where certificates are issued. */
  is_present: '1',
  /** The blocks that the server asks for at the farm. */
  photos: newPhotoSet(),
  /** Lean-meat agents: "1" when found. */
  agents: { yskltl: '0', lkdba: '0', sdac: '0' },
  signature: noSignature(),
  cz_town: declared.cp_town ?? '',
  /** The day on which it was sent; empty while it wasn't, or has come back. */
  sentOn: '',
})

/** An inspection as the form holds it, and as it waits on the phone until it is sent. */
export type Inspecting = ReturnType<typeof newInspecting>

/** Those of another farm, or others of this one, are inspected anew. */
export const animalsOf = (declared: app.Declaration): string => [declared.cp_guid, animalOf(declared)].join()

/** Where nobody is asked, a draft goes on at the farm. */
export function goOn(record: Inspecting): void {
  if (!choosesPlace()) record.is_present = '1'
  record.sentOn = ''
}

/** One that was sent stays, for it may be withdrawn or sent back, but then has to be signed again. */
export const keepSent = (record: Inspecting): unknown =>
  Object.assign(record, { signature: noSignature(), sentOn: today() })

/** Whether animals may also be inspected where certificates are issued. */
export const choosesPlace = (): boolean => switchOf('SbMode') === 1

/** The server's blocks of pictures are asked for only of animals that pass at their farm. */
export const ifshouli = (record: Inspecting): boolean => conforms(record) && record.is_present === '1'

export const choosesTown = (record: Inspecting): boolean => conforms(record) && switchOf('CZAREA') === 1

/** What goes to the server. */
export function get_form_data(record: Inspecting, declared: app.Declaration, place: Place): app.InspectionRecord {
  const { photos, signature } = record
  const passes = conforms(record)
  return {
    shenbao_guid: declared.shenbao_guid,
    result: passes ? '1' : '0',
    ...sentFindings(record),
    ...sentCompletion(declared, record.completion),
    // What was entered before a wrong answer was put right is hidden now, and no part of a pass.
    ...(passes ? noHandling() : record.handling),
    ...record.agents,
    ...picturesOf(record.herdPhotos, record.singlePhotos, photos),
    is_present: record.is_present,
    // Where animals fail nobody sees how many would pass.
    pass_num: passes ? record.pass_num : declaredCount(declared, record.completion),
    cz_town: choosesTown(record) ? record.cz_town : '',
    audit_reason: '',
    audit_longitude: place.longitude,
    audit_latitude: place.latitude,
    jdysign_lon: signature.longitude,
    jdysign_lat: signature.latitude,
    jdysign_time: signature.time,
    jdy_sign_base64: signature.image,
    photo_config: photos.blocks.map(({ id }) => id ?? ''),
    photo_choose_res: answeredBlocks(photos).map(block => ({
      ...block,
      is_must: Number(ifshouli(record) && isRequired(photos, block)),
    })),
  }
}
