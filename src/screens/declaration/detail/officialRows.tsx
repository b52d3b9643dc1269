import type { View } from '#platform'
import { type app, codeOf, switchOf } from '#requests'
import { countOf, type DeclarationRows, earTags, letter, owner, purpose } from './declared'
import { coInspector, laboratory } from './inspected'
import { destinationLink, farmLink, type Origin, plateLink } from './links'
import { acceptor, acceptorSigned, plannedDay, plannedPlace } from './results'

// Where officials read a declaration in other lines than whoever declared it.

const isOfPoultryFarm = ({ cp_type_name_abb, iset }: app.Declaration): boolean =>
  cp_type_name_abb === '鸡' && codeOf(iset) === 1

export const declared = (view: View<Origin>): DeclarationRows => [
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
  destinationLink,
  farmLink(view),
  { label: '申报数量', value: countOf },
  { label: '备注', value: 'remark', otherwise: '-' },
  earTags('erbiaonos'),
  earTags('ernos_handled'),
  letter,
]

export const accepted: DeclarationRows = [
  ...acceptor,
  plannedDay,
  plannedPlace,
  { label: '备注', value: ({ shouli_remark, with_files }) => shouli_remark || with_files },
  acceptorSigned,
]

export const tests = laboratory(({ check_name, check_way }, place) => `(${place + 1}) ${check_name}，${check_way}`)

export const signed: DeclarationRows = [{ ...coInspector, when: ({ jdysign }) => jdysign }]
