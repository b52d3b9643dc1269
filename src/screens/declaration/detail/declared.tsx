import { Label } from '#blocks/list'
import { PhotoStrip } from '#blocks/photos'
import type { RecordRow } from '#blocks/record'
import { alert } from '#platform'
import { type app, switchOf, withoutZero } from '#requests'
import { STATE_COLOURS } from '../lists/colours'

export type DeclarationRow = RecordRow<app.Declaration>

export const basic: DeclarationRow[] = [
  { label: '养殖户', value: 'cp_name' },
  { label: '申报人', value: 'create_user' },
  { label: '电话', value: 'telno' },
  {
    label: '申报状态',
    value: ({ audit_state_name: text }) => text && <Label text={text} colour={STATE_COLOURS[text]} />,
  },
  { label: '申报日期', value: 'create_time' },
]

export const isPlatePending = ({ deliver_toolno }: app.Declaration): boolean => !withoutZero(deliver_toolno)

/** The second name of the animals' kind, such as 猪. */
export const animalOf = ({ zhonglei }: app.Declaration): string => zhonglei?.split('/')[1] ?? ''

export const plate: DeclarationRow = {
  label: '运载车牌',
  value: one => (isPlatePending(one) ? '待定' : one.deliver_toolno),
}

export const owner: DeclarationRow[] = [
  { label: '检疫编号', value: 'cdjy_no' },
  { label: '货主', value: 'huozhu', otherwise: '待定' },
  { label: '身份证号', value: 'hz_idcard', otherwise: '待定' },
  { label: '联系电话', value: 'hz_telno', otherwise: '待定' },
]

export const purpose: DeclarationRow[] = [
  { label: '来源', value: 'anm_from', otherwise: '-' },
  { label: '用途', value: 'yongtu' },
  { label: '启运地点', value: 'cp_address' },
]

export const letter: DeclarationRow = {
  label: '散户授权委托书',
  value: ({ auth_letter }) => <PhotoStrip stored={auth_letter ?? []} />,
  when: ({ auth_letter }) => auth_letter?.length,
}

/** Ear tags on one line; a tap shows them all. */
export const earTags = (field: 'erbiaonos' | 'ernos_handled'): DeclarationRow => ({
  label: '耳标号',
  value: one => <span class="record-short">{one[field]}</span>,
  when: one => one[field],
  open: one => () => alert(one[field] ?? '', { title: '耳标信息' }),
})

/** What whoever declared it is shown of what was declared. */
export const declared: DeclarationRow[] = [
  ...owner,
  { label: '运载方式', value: 'deliver_type', otherwise: '-' },
  plate,
  { label: '消毒情况', value: 'deliver_xiaodu', otherwise: '-' },
  { label: '备案证号', value: 'truck_num', otherwise: '-', when: () => switchOf('TNUM_NEED') === 1 },
  { label: '动物种类', value: 'zhonglei' },
  ...purpose,
  { label: '到达地点', value: 'daoda', otherwise: '待定' },
  { label: '申报数量', value: numberOf },
  { label: '备注', value: 'remark', otherwise: '-' },
  earTags('erbiaonos'),
  { label: '耳标号', value: 'ernos_handled', otherwise: '待定', when: ({ erbiaonos }) => !erbiaonos },
  letter,
]

/** Officials read the number without its unit. */
export const countOf = ({ sb_info, shenqing_cnt }: app.Declaration): string | number =>
  Number(shenqing_cnt) ? sb_info || Number(shenqing_cnt) : '待定'

function numberOf({ sb_info, shenqing_cnt, shenbao_unit }: app.Declaration): string {
  if (sb_info) return sb_info
  return Number(shenqing_cnt) ? `${shenqing_cnt} ${shenbao_unit ?? ''}` : '待定'
}

/** The blocks of pictures that belong to one step. */
export const slots = (
  { photo_config }: Pick<app.Declaration, 'photo_config'>,
  type: 'shenbao' | 'cdjianyi' | 'chuzheng' | 'fwcy',
) => (photo_config ?? []).filter(({ photo_type }) => photo_type === type)
