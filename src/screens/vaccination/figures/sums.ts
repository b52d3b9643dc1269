import type { app_fyym } from '#requests'

type Field = keyof app_fyym.ImmunisationFigures

interface Kind {
  id: string
  name: string
  heads: Field[]
  doses: Field[]
}

/** The server counts each vaccination; officers read each kind of animal. */
export const KINDS: Kind[] = [
  {
    id: 'zhu',
    name: '猪',
    heads: ['zhu_kty_anm', 'zhu_zw_anm', 'zhu_leb_anm'],
    doses: ['zhu_kty_ym', 'zhu_zw_ym', 'zhu_leb_ym'],
  },
  { id: 'niu', name: '牛', heads: ['niu_kty_anm'], doses: ['niu_kty_ym'] },
  { id: 'yang', name: '羊', heads: ['yang_kty_anm'], doses: ['yang_kty_ym', 'yang_xfc_ym'] },
  { id: 'qin', name: '禽', heads: ['qin_qlg_anm', 'qin_xcy_anm'], doses: ['qin_qlg_ym', 'qin_xcy_ym'] },
]

export const sumOf = (figures: Partial<app_fyym.ImmunisationFigures> | undefined, fields: Field[]): number =>
  fields.reduce((sum, field) => sum + (Number(figures?.[field]) || 0), 0)
