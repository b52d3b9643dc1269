/*
 * Presents certificates as arrivals and records their confirmation. `arrivalOf` joins certificate,
 * declaration, vehicle and confirmation afresh for each question; only the confirmations are
 * stored here. Posting one adds an entry to that map, so the list and the detail then show the
 * shipment as arrived.
 */
import type { app } from '#requests'
import {
  type Asked,
  answer,
  drawn,
  enveloped,
  lookup,
  pageOf,
  photoSlots,
  Refusal,
  sentInBlocks,
  stateOf,
} from '../core'
import { SLAUGHTERED } from '../declaration/travelled'
import { fleet } from '../vehicles/fleet'
import { endTrip } from '../vehicles/trips'
import { certificateOf, decisionsHere } from './certificates'

type Confirmation = app.ArrivalAnswers & Pick<app.Arrival, 'photos'>

/**
 * One object shared by all the certificates confirmed from the start, among them 5101002051 to
 * 5101002090, so replace an entry and don't change it in place.
 */
const asCertified: Confirmation = {
  farm_name_fit: 1,
  arrive_time_fit: 1,
  anm_fit: 1,
  is_arrive: 1,
  photos: [{ file_id: 131, file_path: drawn('到达现场照片') }],
}

/** By certificate number. Of those that the county begins with, the older ones have arrived. */
const confirmations = stateOf(
  () =>
    new Map<string, Confirmation>(
      [SLAUGHTERED, ...Array.from({ length: 40 }, (_, place) => String(5101002051 + place))].map(number => [
        number,
        asCertified,
      ]),
    ),
)

/** Every certificate is a shipment, known here by its number. */
function arrivalOf(asked: Asked, id: string): app.Arrival | undefined {
  const certificate = certificateOf(asked, id)
  if (!certificate) return undefined
  // The first declaration speaks for owner, vehicle and destination; the count comes from the
  // certificate.
  const [one] = certificate.declarations
  const vehicle = fleet(asked).find(({ truck_no }) => truck_no === one.deliver_toolno)
  const confirmation = confirmations(asked).get(id)
  // An unknown vehicle leaves only `ysmc` and `ysdh` undefined. Without a confirmation the last
  // spread adds nothing, so answers, photos and photo names are absent.
  return {
    id,
    arrive_cfm: confirmation ? 1 : 0,
    hz: one.huozhu || one.cp_name,
    hzdh: one.hz_telno,
    dwmc: certificate.anm_name,
    sl: certificate.cz_cnt,
    sldw: certificate.anm_unit,
    zbh: id,
    rq: certificate.cz_time,
    qdmc: one.cp_address,
    ddmc: one.daoda,
    ysph: String(one.deliver_toolno || ''),
    ysmc: vehicle?.truck_owner_name,
    ysdh: vehicle?.owner_telno,
    ...(confirmation && {
      ...confirmation,
      photo_names: photoSlots('arrive_cfm').map(({ photo_name, flag_id }) => ({ photo_name, flag_id })),
    }),
  }
}

answer({
  'GET /api/Shenbao/GetArriveToCfmList': lookup<typeof app.GetArriveToCfmList>(asked => {
    const issued = decisionsHere(asked).filter(({ cz_res }) => cz_res === 1)
    const page = pageOf(issued, asked.value('PageIndex'), asked.value('PageSize'))
    // A number without a certificate is dropped after paging, so a page may come out short.
    return page.flatMap(({ hege_no }) => arrivalOf(asked, hege_no ?? '') ?? [])
  }),
  'GET /api/Shenbao/GetArriveToCfmDtail': lookup<typeof app.GetArriveToCfmDtail>(
    asked => arrivalOf(asked, asked.value('id')) ?? {},
  ),
  'POST /api/Shenbao/PostConfirmArrive': enveloped<typeof app.PostConfirmArrive>(asked => {
    const arrival = arrivalOf(asked, asked.value('id'))
    if (!arrival) return new Refusal('此检疫证不存在！')
    // A second confirmation is refused, which keeps the first answers.
    if (arrival.arrive_cfm) return new Refusal('此检疫证已确认落地！')
    // Answers arrive as text and are stored as numbers; an empty one becomes 0.
    const said = (name: keyof app.ArrivalAnswers): number => Number(asked.value(name))
    confirmations(asked).set(arrival.id, {
      farm_name_fit: said('farm_name_fit'),
      arrive_time_fit: said('arrive_time_fit'),
      anm_fit: said('anm_fit'),
      is_arrive: said('is_arrive'),
      photos: sentInBlocks(asked),
    })
    endTrip(asked, arrival.id)
  }),
})
