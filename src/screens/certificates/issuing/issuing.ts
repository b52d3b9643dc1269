import { noSignature } from '#blocks/form'
import { answeredBlocks, newPhotoSet, picturesOf } from '#blocks/photos'
import { type app, type app_qov, codeOf, pick, switchOf, withoutZero } from '#requests'
import { settings } from '#settings'
import { classOf } from '#subjects/declaration'

export type Rows = app.DeclarationRow[]
export type Stop = Pick<app_qov.CheckpointChoice, 'gljcz_guid' | 'gljcz_name'>

export const CLASS_A = '动物A类'
export const CLASS_B = '动物B类'
export const BY_ROAD = '公路'

/** What listed poultry farms leave open until the certificate is issued. */
const noConsignment = () => ({
  huozhu: '',
  hz_idcard: '',
  hz_telno: '',
  deliver_type: '',
  truck_no: '',
  area: '',
  daoda_areaid: '',
  address: '',
})

/** A certificate or a refusal as the form holds it, and as it waits on the phone until it is sent. */
export const newIssuing = (rows: Rows) => ({
  /** The declarations that it is for. */
  read: rows.map(row => pick(row, 'shenbao_guid', 'cp_name')),
  refuses: false,
  reject_reason: '',
  /** The number of animals is undecided. */
  pending: false,
  /** Numbers that were typed, by declaration; the others certify all that is left. */
  counts: {} as Record<string, string>,
  ...noConsignment(),
  /** The character with which the plate begins, also while there is no plate yet. */
  jc: settings.plateProvince,
  deliver_xiaodu: '',
  cert_no: '',
  hege_type: fixedClass(rows),
  cz_point: '',
  /** Checkpoints and designated passages on the way. */
  tjdList: [] as Stop[],
  zdtdList: [] as Stop[],
  photos: { ...newPhotoSet(), mustAlone: true },
  signature: noSignature(),
})

export type Issuing = ReturnType<typeof newIssuing>

/** Whether a certificate is for exactly these declarations. */
export const isForAll = (rows: Rows, { read = [] }: Partial<Issuing>): boolean =>
  read.length === rows.length && rows.every(row => read.some(({ shenbao_guid }) => shenbao_guid === row.shenbao_guid))

/** A draft goes on with these, which may have changed since: it is signed, classed and answered anew. */
export function takeOver(record: Issuing, rows: Rows): void {
  Object.assign(record, pick(newIssuing(rows), 'read', 'hege_type', 'signature'))
  record.photos.answers = {}
}

/** A single declaration says itself whether the animals leave the province. */
export function fixedClass([first, ...more]: Rows): string {
  const letter = first && !more.length && classOf(first)
  return letter ? { A: CLASS_A, B: CLASS_B }[letter] : ''
}

/** Poultry farms of the list declare without owner, vehicle and destination, and their animals may go in parts. */
export const isListedPoultry = (row?: app.DeclarationRow): boolean =>
  row?.big_zhonglei === '鸡' && codeOf(row.iset) === 1

/** One edition wants to know which way pigs take. */
export const hasRoute = ([first]: Rows): boolean => settings.edition === 'SIRKO' && first?.big_zhonglei === '猪'

/** One province lets pigs from outside in by designated passages only. */
export const needsPassage = ({ hege_type }: Issuing, rows: Rows): boolean =>
  hasRoute(rows) && hege_type === CLASS_A && rows.length === 1 && !!rows[0]?.daoda?.startsWith(settings.passageProvince)

export const countOf = ({ pending, counts }: Issuing, row: app.DeclarationRow): string | number =>
  pending ? 0 : (counts[row.shenbao_guid] ?? row.cz_left ?? '')

/** What goes to the server. What a draft brought along and these declarations don't ask for stays on the phone. */
export function sentIssuing(record: Issuing, rows: Rows): app.IssuingRecord {
  const { photos, signature } = record
  // All other animals travel as it was declared.
  const deliver_type = withoutZero(rows[0]?.deliver_type) || BY_ROAD
  const consignment = isListedPoultry(rows[0]) ? record : { ...noConsignment(), deliver_type }
  const keys = (stops: Stop[]): string => (hasRoute(rows) ? stops.map(({ gljcz_guid }) => gljcz_guid).join() : '')
  return {
    ...pick(record, 'reject_reason', 'cert_no', 'hege_type', 'deliver_xiaodu'),
    ...pick(consignment, 'huozhu', 'hz_idcard', 'hz_telno', 'deliver_type', 'truck_no', 'daoda_areaid'),
    ...picturesOf(photos),
    cz_action: record.refuses ? '0' : '1',
    wait_cfm: Number(record.pending),
    shenbao_ids: rows.map(row => ({ ...row, cz_cnt_uinput: countOf(record, row) })),
    cz_point: switchOf('SbMode') === 1 ? record.cz_point : '0',
    daoda: `${consignment.area} ${consignment.address}`,
    des_guid: '',
    truck_guid: '',
    tjd: keys(record.tjdList),
    zdtd: needsPassage(record, rows) ? keys(record.zdtdList) : '',
    photo_config: photos.blocks.map(({ id = '' }) => id),
    photo_choose_res: answeredBlocks(photos),
    cz_sign: signature.image,
    sign_time: signature.time,
    sign_lon: signature.longitude,
    sign_lat: signature.latitude,
  }
}
