/*
 * Shows issued certificates to checkpoints, together with the trip that set out on them. A request
 * leads to a certificate by its number, a vehicle's plate or a scanned address; `written` then
 * joins certificate, first declaration and trip, and `transport` renames the result for callers
 * that deal in transports. `waitingTransports` starts from the other end, with the trips under
 * way, and leads back to their certificates. Nothing is stored here, so the answers follow the
 * current trips and road checks.
 */
import type { app_qov } from '#requests'
import { type Certificate, certificateOf } from '../certificates/certificates'
import { type Asked, answer, forAnyone, lookup, pageOf, Refusal } from '../core'
import { earTagsOf } from '../declaration/declarations'
import { type Trip, trips } from '../vehicles/trips'
import { roadChecks } from './roadChecks'

const isUnderWay = ({ deliver_state }: Trip): boolean => deliver_state === '运输中'

/**
 * If several trips carry the same number, the last one in the list counts.
 */
const tripOf = (asked: Asked, { hege_no }: Certificate): Trip | undefined =>
  trips(asked).findLast(trip => trip.hege_no === hege_no)

/** What is written on a certificate; the carrier is the one who set out with it. */
function written(asked: Asked, certificate: Certificate): app_qov.ReadCertificate {
  // The first declaration speaks for the whole certificate in owner, purpose, origin and
  // destination; only the ear tags are gathered from all of them.
  const [first] = certificate.declarations
  // Without a trip the carrier's name and telephone stay undefined, and the vehicle falls back to
  // the one in the declaration.
  const trip = tripOf(asked, certificate)
  return {
    cert_type: first.cert_type?.replace('动物', 'D').replace('产品', 'C'),
    hege_no: certificate.hege_no,
    huozhu: first.huozhu || first.cp_name,
    huozhutelno: first.hz_telno,
    anm: certificate.anm_name,
    deliver_num: String(certificate.cz_cnt),
    deliver_numunit: certificate.anm_unit,
    yongtu: first.yongtu,
    deliver_from: first.qiyun,
    deliver_to: first.daoda,
    deliver_person: trip?.deliver_person,
    deliver_persontelno: trip?.deliver_telno,
    erbiaohao: certificate.declarations.flatMap(earTagsOf).join(),
    delivertoolno: trip?.truck_no ?? first.deliver_toolno?.toString(),
    checkperson: certificate.czuser,
    checkdate: certificate.cz_time,
  }
}

/** A transport goes by the number of its certificate. */
function transport(asked: Asked, certificate: Certificate): app_qov.FoundCertificate {
  const read = written(asked, certificate)
  return {
    quarantine_no: read.hege_no,
    quarantine_type: read.cert_type,
    anm_type_name: read.anm,
    diaoyun_num: certificate.cz_cnt,
    diaoyun_numunit: read.deliver_numunit,
    origin_from: read.deliver_from,
    dst_name: read.deliver_to,
    yongtu: read.yongtu,
    huozhu: read.huozhu,
    from_username: read.deliver_person,
    from_usertelno: read.deliver_persontelno,
    from_truckno: read.delivertoolno,
    from_id: Number(read.hege_no),
  }
}

/** Transports that are under way, until a checkpoint has looked at them. */
export const waitingTransports = (asked: Asked): app_qov.WaitingTransport[] =>
  trips(asked)
    .filter(trip => isUnderWay(trip) && !roadChecks(asked).some(({ quarantine_no }) => quarantine_no === trip.hege_no))
    .flatMap(({ hege_no }) => certificateOf(asked, hege_no) ?? [])
    .map(certificate => {
      // These callers want the plate in two parts, its first character and the rest: '青A12345'
      // becomes '青' and 'A12345'. A missing plate gives two empty texts.
      const { from_truckno, from_username, ...found } = transport(asked, certificate)
      const plate = from_truckno ?? ''
      return { ...found, deliver_username: from_username, from_sheng: plate.slice(0, 1), from_truckno: plate.slice(1) }
    })

answer({
  'GET /api/QOV/GetJYInfoByJYZHOrCPH': lookup<typeof app_qov.GetJYInfoByJYZHOrCPH>(asked => {
    const { value } = asked
    // The plate matters only when no number was sent, and then the last listed trip of that
    // vehicle supplies the number.
    const number = value('jyzh') || trips(asked).findLast(({ truck_no }) => truck_no === value('cph'))?.hege_no
    const certificate = certificateOf(asked, number ?? '')
    if (!certificate) return { quarantine_no: '' }
    const trip = tripOf(asked, certificate)
    // With the flag 'jinchang', a trip that is still under way gets the marker 'xc_no_end' in
    // place of its number. A certificate without a trip is not held back.
    const isTooEarly = value('flag') === 'jinchang' && trip && isUnderWay(trip)
    return { ...transport(asked, certificate), ...(isTooEarly && { quarantine_no: 'xc_no_end' }) }
  }),
  // By its number, or by the web address in its code, which ends in that number.
  'GET /api/tzbase/GetJymx': forAnyone<typeof app_qov.GetJymx>(asked => {
    const certificate = certificateOf(asked, asked.value('cpno') || (/\d+$/.exec(asked.value('url'))?.[0] ?? ''))
    return certificate
      ? { status: 1, msg: '', result: written(asked, certificate) }
      : new Refusal('未查询到该检疫合格证！')
  }),
  'GET /api/qov/GetListFZZWGLFYDai': lookup<typeof app_qov.getgldaiList>(asked => {
    // Joins the two parts of the plate again, so that a search may run across the split. The space
    // keeps a match from running from the end of the number into the plate unnoticed.
    const found = waitingTransports(asked).filter(({ quarantine_no, from_sheng, from_truckno }) =>
      `${quarantine_no} ${from_sheng}${from_truckno}`.includes(asked.value('keywords')),
    )
    return pageOf(found, asked.value('pageindex'), asked.value('pagesize'))
  }),
})
