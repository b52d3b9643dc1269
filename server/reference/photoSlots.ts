/*
 * Answers which pictures a form asks for, from one fixed table. Rows are picked by form and, where
 * a row names a kind of animal, by the kind found for the animal's id. That kind is dropped from
 * each result, so callers get plain photo slots.
 */
import type { PhotoSlot } from '../../src/requests/app'
import { kindOf } from './animals'

interface Slot extends PhotoSlot {
  /** Asked for only where this kind of animal is concerned. */
  kind?: string
}

/**
 * The id follows from the flag, 101 giving 1101, so flags must stay unique across forms. `more` is
 * spread last and overrides the defaults.
 */
const slot = (flag_id: number, photo_type: string, photo_name: string, more: Partial<Slot> = {}): Slot => ({
  id: 1000 + flag_id,
  flag_id,
  photo_name,
  photo_type,
  is_must: 0,
  present_only: 0,
  choose_item: '',
  ...more,
})

const slots: Slot[] = [
  slot(101, 'shenbao', '动物现场照片', { is_must: 1, present_only: 1 }),
  slot(102, 'shenbao', '养殖档案', { is_must: 1, choose_item: '电子档案/纸质档案' }),
  slot(103, 'shenbao', '非洲猪瘟检测报告', { kind: '猪' }),
  slot(104, 'shenbao', '其它材料'),
  slot(111, 'cdjianyi', '临栏检疫照片', { is_must: 1, present_only: 1 }),
  slot(112, 'cdjianyi', '养殖档案查验', { is_must: 1, choose_item: '齐全/不齐全' }),
  slot(113, 'cdjianyi', '耳标佩戴照片', { kind: '猪' }),
  slot(121, 'chuzheng', '装车照片', { is_must: 1, present_only: 1 }),
  slot(122, 'chuzheng', '车辆消毒照片', { choose_item: '已消毒/未消毒' }),
  slot(131, 'arrive_cfm', '到达现场照片', { is_must: 1, present_only: 1 }),
  slot(132, 'arrive_cfm', '隔离圈舍照片'),
  slot(141, 'fwcy', '采样照片', { kind: '猪' }),
]

/** The pictures for which a form asks, and for one kind of animal some more. */
export const photoSlots = (photo_type: string, anm_id = ''): PhotoSlot[] =>
  slots
    .filter(one => one.photo_type === photo_type && (!one.kind || one.kind === kindOf(anm_id)))
    .map(({ kind, ...photoSlot }) => photoSlot)
