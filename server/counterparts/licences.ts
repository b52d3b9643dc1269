/*
 * Works out which licences a party needs from its type and lays over them what has been uploaded
 * in this world. The needed ones are made anew at each call, so the fixed form of their ids is
 * what ties an upload to its licence. An upload is checked against the same merged view, then
 * replaces the stored entry and waits for its audit.
 */
import type { app } from '#requests'
import {
  type Asked,
  answer,
  day,
  enveloped,
  isOfficial,
  picture,
  Refusal,
  sentPictures,
  stateOf,
  textOf,
} from '../core'
import { counterparts, firstFarms, type Party } from './counterparts'

/** What each type of party needs beside its business licence. Brokers need none at all. */
const NEEDED: Record<number, string> = { 3: '兽药经营许可证', 27: '兽药生产许可证', 18: '动物诊疗许可证' }
const BROKER = 19

/**
 * The business licence ends in -1 and the one for the party's type in -2, so farm-01 has farm-01-1
 * and farm-01-2. The stored uploads use these ids as keys.
 */
const needed = ({ cp_guid, cp_type_id }: Party): app.Licence[] =>
  (cp_type_id === BROKER ? [] : ['营业执照', NEEDED[cp_type_id] ?? '动物防疫条件合格证']).map(
    (license_name, place) => ({
      license_id: `${cp_guid}-${place + 1}`,
      license_name,
      photolist: [],
      audit_state: null,
    }),
  )

/** By the licence's id. The first farms have had their business licence audited. */
const uploaded = stateOf(
  () =>
    new Map<unknown, Partial<app.Licence>>(
      firstFarms.map(({ cp_guid, doc_sn }) => [
        `${cp_guid}-1`,
        {
          license_sn: `92510100MA${doc_sn.slice(-8)}`,
          release_date: day(-900, ''),
          valid_date: '9999-12-31',
          photolist: [picture('营业执照')],
          audit_state: 1,
        },
      ]),
    ),
)

export function licencesOf(asked: Asked, party: Party): { licenses: app.Licence[]; lic_state: number } {
  const licenses = needed(party).map(one => ({ ...one, ...uploaded(asked).get(one.license_id) }))
  const there = licenses.filter(({ photolist }) => photolist?.length).length
  // 2 means that all have pictures, 1 some and 3 none. A broker needs no licence, so the length of
  // 0 is itself the answer.
  return { licenses, lic_state: licenses.length && (there === licenses.length ? 2 : there ? 1 : 3) }
}

answer({
  'POST /api/fileupload/PostAddLicenseInfo': enveloped<unknown>((asked, user) => {
    // Officials may reach the licences of any party, other users those of their own cp_guid. A
    // foreign licence therefore gets the same refusal as an unknown one.
    const licence = counterparts(asked)
      .filter(({ cp_guid }) => isOfficial(user) || cp_guid === user.cp_guid)
      .flatMap(party => licencesOf(asked, party).licenses)
      .find(({ license_id }) => license_id === asked.value('license_id'))
    if (!licence) return new Refusal('此证件不存在，或您没有权限！')
    if (licence.audit_state === 1) return new Refusal('证件已审核，不能修改！')
    const [license_sn, release_date, valid_date] = ['license_sn', 'release_date', 'valid_date'].map(name =>
      textOf(asked, name),
    )
    const removed = textOf(asked, 'del_file_ids').split(',')
    const kept = (licence.photolist ?? []).filter(({ file_id }) => !removed.includes(String(file_id)))
    const photolist = [...kept, ...sentPictures(asked)]
    // Counts pictures after removals and additions, so deleting the last one without sending
    // another is refused and the stored entry stays.
    if (!(license_sn && release_date && valid_date && photolist.length)) return new Refusal('证件信息不完整！')
    uploaded(asked).set(licence.license_id, { license_sn, release_date, valid_date, photolist, audit_state: 0 })
    return undefined
  }),
})
