/*
 * Builds the empty entry form for immunisations, one entry per kind of animal with its vaccines at
 * zero.
 */
import type { app_fyym } from '#requests'

const KINDS = [
  ['zhu', '猪', ['猪口蹄疫', '猪瘟', '蓝耳病']],
  ['niu', '牛', ['牛口蹄疫']],
  ['yang', '羊', ['羊口蹄疫', '小反刍']],
  ['qin', '禽', ['禽流感', '新城疫']],
] as const

/**
 * A vaccine's place here, plus 1, is its `ym_type_id`: '羊口蹄疫' gets 5. Reordering `KINDS` would
 * break the match with the keys in `figures.ts`.
 */
const VACCINES: string[] = KINDS.flatMap(([, , vaccines]) => vaccines)

/** The county's vaccines by kind of animal, with nothing entered. */
export const emptyGrid = (): app_fyym.KindEntry[] =>
  KINDS.map(([anm_type_id, anm_type, vaccines]) => ({
    anm_type_id,
    anm_type,
    needScanEb: Number(anm_type !== '禽'),
    EbInfo: [],
    EbList: [],
    EbCount: 0,
    mianyiList: [],
    YmInfo: vaccines.map(ym_type_name => ({
      ym_type_id: VACCINES.indexOf(ym_type_name) + 1,
      ym_type_name,
      anm_qty: 0,
      ym_qty: 0,
      ym_mid: 0,
      ym_sid: 0,
      anm_type_id: '',
      anm_type: '',
      come_from: '',
      zsmlist: [],
    })),
  }))
