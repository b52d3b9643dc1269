import type { FunctionalComponent } from 'vue'
import { AnsweredPhotos, RecordRows, signatureRow } from '#blocks/record'
import { link, type View } from '#platform'
import { type app, codeOf, getState, switchOf } from '#requests'
import { openVehicle, toSlaughterhouse, toTrip } from '#subjects/vehicles'
import { countOf, type DeclarationRow, earTags, letter, owner, plate, purpose, slots } from './declared'
import { laboratory } from './inspected'
import { acceptor, acceptorSigned, certified, isIssued, issuer, plannedDay, plannedPlace } from './results'

// Where officials read a declaration in other lines than whoever declared it. Some lead them to other records.

/** A vehicle with a positioning unit can be followed. */
export const plateLink = (view: View): DeclarationRow => ({
  ...plate,
  open: one => one.imei && (() => openVehicle(view, one)),
})

/** The farm's detail is told from which declaration and menu entry the user comes. */
export interface Origin {
  shenbao_guid?: string
  czid?: string
}

export const farmLink = (view: View<Origin>): DeclarationRow => ({
  label: '养殖户',
  value: ({ cp_name }) => <span class={{ 'record-plain': getState().rolecode === 'JJR' }}>{cp_name}</span>,
  open({ cp_guid }) {
    const { shenbao_guid, czid } = view.extras
    const extras = { data_id: cp_guid ?? '', source: view.id, czid, shenbao_guid, start: 'click' } as const
    return () => view.open('pages/cp_detail_info', { extras })
  },
})

const certificateLink: DeclarationRow = {
  label: '出证编号',
  value: 'hege_no',
  when: isIssued,
  open: ({ stz_guid, hege_no }) => stz_guid && hege_no && toTrip(stz_guid, hege_no),
}

const isOfPoultryFarm = ({ cp_type_name_abb, iset }: app.Declaration): boolean =>
  cp_type_name_abb === '鸡' && codeOf(iset) === 1

export const declared = (view: View<Origin>): DeclarationRow[] => [
  ...owner,
  { label: '运载方式', value: 'deliver_type', otherwise: '-' },
  plateLink(view),
  { label: '消毒情况', value: 'deliver_xiaodu', otherwise: '-' },
  {
    label: '备案证号',
    value: 'truck_num',
    otherwise: '-',
    when: one => switchOf('TNUM_NEED') === 1 && !isOfPoultryFarm(one),
  },
  { label: '动物种类', value: ({ zhonglei }) => <strong>{zhonglei}</strong> },
  ...purpose,
  { label: '到达地点', value: 'daoda', otherwise: '待定', open: ({ des_guid }) => toSlaughterhouse(des_guid) },
  farmLink(view),
  { label: '申报数量', value: countOf },
  { label: '备注', value: 'remark', otherwise: '-' },
  earTags('erbiaonos'),
  earTags('ernos_handled'),
  letter,
]

export const accepted: DeclarationRow[] = [
  ...acceptor,
  plannedDay,
  plannedPlace,
  { label: '备注', value: ({ shouli_remark, with_files }) => shouli_remark || with_files },
  acceptorSigned,
]

export const tests = laboratory(({ check_name, check_way }, place) => `(${place + 1}) ${check_name}，${check_way}`)

export const signed: DeclarationRow[] = [signatureRow('协检员签字', ({ jdysign }) => jdysign)]

const DESIGNATED = 3

const passagesOf = ({ tjd_info }: app.Declaration): string =>
  (tjd_info ?? [])
    .filter(({ gljcz_type }) => codeOf(gljcz_type) === DESIGNATED)
    .map(({ gljcz_name }) => gljcz_name)
    .join('\n')

const route: DeclarationRow[] = [
  { label: '途径指定通道', value: passagesOf, when: ({ tjd_info }) => tjd_info?.length },
  {
    label: '路线',
    value: ({ tjd_info }) => tjd_info?.map(({ gljcz_name }) => gljcz_name).join(' → '),
    when: ({ tjd_info }) => tjd_info?.length,
    open: one => link('pages/clba_ghlx', { reuse: true, extras: { detail: JSON.stringify(one) } }),
  },
]

/** The decision on the certificate as officials see it: with the ways to its trip and its route. */
export const Issuing: FunctionalComponent<{ record: app.Declaration; title?: string }> = ({ record, title }) => (
  <>
    <RecordRows title={title} record={record} rows={certified(certificateLink)} />
    <AnsweredPhotos
      title={isIssued(record) ? '出证照片' : undefined}
      blocks={slots(record, 'chuzheng')}
      photos={record.cz_photos ?? []}
    />
    <RecordRows record={record} rows={[...route, ...issuer]} />
  </>
)
