/*
 * Supplies the entry form with its choices and with what a certificate says about a batch. Pens,
 * conditions and methods of disposal are fixed lists, while owners come from the entries already
 * stored. A certificate number leads to the ear tags of its declarations or, through its shipment,
 * to owner, origin and amount. The photo slots are added on import and read back on request.
 */
import type { tzapp } from '#requests'
import { certificateOf } from '../certificates/certificates'
import { addPhotoSlots, answer, entriesOf, enveloped, forAnyone, lookup, now, photoSlots, Refusal } from '../core'
import { earTagsOf } from '../declaration/declarations'
import { entriesAt } from './entries'
import { shipmentOf } from './shipments'

/**
 * Shared with the saving of an entry, so the lookup and the form refuse an unknown certificate in
 * the same words.
 */
export const UNKNOWN_CERTIFICATE = '未查询到该检疫合格证！'

addPhotoSlots({
  jinchang: [
    { flag_id: 4, photo_name: '动物检疫证照片', is_must: 1, present_only: 1 },
    { flag_id: 1, photo_name: '猪只照片', is_must: 1 },
    { flag_id: 2, photo_name: '车辆照片' },
    { flag_id: 3, photo_name: '耳标照片' },
  ],
  jinchang_sh: [{ flag_id: 10, photo_name: '非洲猪瘟检测报告' }],
})

/**
 * Joins the entry's own pictures with those of `jinchang_sh`; the form's configuration and a
 * stored entry both use it, so they offer the same slots.
 */
export const entryPhotoItems = () => [...photoSlots('jinchang'), ...photoSlots('jinchang_sh')]

/** What the entry form offers, and what it learns of a certificate. */
answer({
  'GET /api/TZBase/GetServerNowTime': forAnyone<typeof tzapp.GetServerNowTime>(() => now().slice(0, 16)),
  'GET /api/TZBase/GetLanwei': lookup<typeof tzapp.GetLanwei>(() =>
    ['A1', 'A2', 'A3', 'B1', 'B2', '隔离栏'].map(text => ({ value: `pen-${text}`, text })),
  ),
  'GET /api/TZBase/GetLCQK': lookup<typeof tzapp.GetLCQK>(() => entriesOf('健康', '异常')),
  'GET /api/TZBase/GetWhhMethod': lookup<typeof tzapp.GetWhhMethod>(() =>
    entriesOf('无害化处理', '焚烧', '化制', '深埋'),
  ),
  'GET /api/TZBase/GetOwner102': lookup<typeof tzapp.GetOwner>(asked =>
    [...new Map(entriesAt(asked).map(({ _owner, _origin_from }) => [_owner ?? '', _origin_from ?? '']))].map(
      ([value, text]) => ({ value, text }),
    ),
  ),
  'GET /api/base/GetTZPhotosConfig': lookup<typeof tzapp.GetTZPhotosConfig>(({ value }) =>
    value('photo_type') === 'jinchang' ? entryPhotoItems() : photoSlots(value('photo_type')),
  ),
  'GET /api/TZBase/GetErnoByDWNo': enveloped<typeof tzapp.GetErnoByDWNo>(asked => {
    // An unknown certificate gives undefined and one without tags an empty text; the next line
    // refuses both alike.
    const tags = certificateOf(asked, asked.value('dwno'))?.declarations.flatMap(earTagsOf)
    return tags?.join() || new Refusal('未查询到耳标！')
  }),
  'GET /api/TZBase/GetDWZInfo': forAnyone<typeof tzapp.GetDWZInfo>(asked => {
    const certificate = certificateOf(asked, asked.value('dwno'))
    if (!certificate) return new Refusal(UNKNOWN_CERTIFICATE)
    const { quarantine_no, diaoyun_num, huozhu, origin_from } = shipmentOf(asked, certificate)
    // The amount and its unit become one text for display, so 60 is followed by the unit in
    // brackets and can't be used for sums.
    const deliver_num = `${diaoyun_num}（${certificate.anm_unit}）`
    return { status: 1, jianyi_info: { hege_no: quarantine_no, deliver_num, huozhu, deliver_from: origin_from } }
  }),
})
