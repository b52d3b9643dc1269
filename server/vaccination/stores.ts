/*
 * Answers the reports of what came in and went out, and the stores of each unit, for vaccines and
 * ear tags. Reports filter the lines of the documents by way, goods and date. Stores first turn
 * the lines into movements that belong to a unit, then add them up for each unit and kind of
 * goods; the callers say what identifies the goods and how a line is counted.
 */
import type { app_fyym } from '#requests'
import { type Asked, answer, enveloped } from '../core'
import { earTagDocuments, type Kept, MAKER, UNIT, vaccineDocuments, type Way } from './documents'
import { pageFor } from './page'

// Reports and stores keep nothing of their own: they follow from the documents.

/** Every line, with what its document says. */
const linesOf = <Line>(documents: Kept<Line>[]) =>
  documents.flatMap(({ Detail, history, ...document }) =>
    Detail.map(line => ({ ...document, InManName: document.CreateName, ...line })),
  )

type Booked<Line> = Omit<Kept<Line>, 'Detail' | 'history'> & Line

function report<Line>(asked: Asked, documents: Kept<Line>[], way: Way, matches: (line: Line) => boolean) {
  const [from, to] = [asked.value('begindate'), asked.value('enddate')]
  return linesOf(documents).filter(line => {
    // Only the day is compared. With the time left on, a line from the last day would sort after
    // the end date and be lost.
    const date = (line.InDate ?? line.OutDate ?? '').slice(0, 10)
    return line.way === way && matches(line) && date >= from && (!to || date <= to)
  })
}

/** What a unit has accepted is also a line that came into its own store. */
function movements<Line>(documents: Kept<Line>[]): (Booked<Line> & { unit: string })[] {
  // Cancelled documents, status F, move nothing.
  const lines = linesOf(documents).filter(({ AuditStatus }) => AuditStatus !== 'F')
  // An outgoing line is booked twice once it is accepted: 100 sent are 100 out for UNIT and 100 in
  // for the unit named in ToEnterName. Lines with a cp_guid get no second booking.
  const accepted = lines.filter(({ way, AuditStatus, cp_guid }) => way === 'out' && AuditStatus === 'Y' && !cp_guid)
  return [
    ...lines.map(line => ({ ...line, unit: UNIT })),
    ...accepted.map(line => ({ ...line, way: 'in' as const, unit: line.ToEnterName ?? '' })),
  ]
}

function store<Line>(documents: Kept<Line>[], goods: (line: Line) => string, count: (line: Line) => number) {
  const all = movements(documents)
  // One entry for each unit and goods. A Map keeps the place of the first line with a key but the
  // contents of the last, so the descriptive fields come from the last one.
  const firsts = new Map(all.map(line => [line.unit + goods(line), line]))
  return [...firsts.values()].map((first): Line & app_fyym.Held => {
    // done separates status Y from all the others, so Y1 still counts as under way.
    const sum = (way: Way, done: boolean): number =>
      all
        .filter(line => line.unit === first.unit && goods(line) === goods(first))
        .filter(line => line.way === way && (line.AuditStatus === 'Y') === done)
        .reduce((total, line) => total + count(line), 0)
    // Waste counts as gone too. With 100 in, 30 out and 5 wasted, all at Y, and 20 more on their
    // way out, OutQty is 35, StoreQty 65 and OutingQty 20.
    const OutQty = sum('out', true) + sum('waste', true)
    return {
      ...first,
      InEnterName: first.unit,
      StoreQty: sum('in', true) - OutQty,
      OutQty,
      IningQty: sum('in', false),
      OutedQty: sum('out', true),
      OutingQty: sum('out', false),
      WastedQty: sum('waste', true),
      WasteingQty: sum('waste', false),
    }
  })
}

/**
 * Both ends belong to the range: 1001 to 1010 are 10 tags.
 */
const tagsIn = ({ BeginCode, EndCode }: app_fyym.EarTagRange): number => Number(EndCode) - Number(BeginCode) + 1

const isNamed =
  ({ value }: Asked) =>
  ({ PdtName }: app_fyym.Vaccine): boolean =>
    PdtName.includes(value('pdtname'))

const vaccineReport = (way: Way) =>
  enveloped<typeof app_fyym.GetInListDetail>(asked => {
    const lines = report(asked, vaccineDocuments(asked), way, isNamed(asked))
    // Documents hold the quantity as InQty whatever their way; outgoing lines show it as OutQty.
    return pageFor<app_fyym.VaccineReportRow>(
      asked,
      way === 'in' ? lines : lines.map(({ InQty, ...line }) => ({ ...line, OutQty: InQty })),
    )
  })

const earTagReport = (way: Way) =>
  enveloped<typeof app_fyym.GetEBInListDetail>(asked =>
    pageFor(
      asked,
      report(asked, earTagDocuments(asked), way, ({ MainCode }) => MainCode.includes(asked.value('maincode'))),
    ),
  )

answer({
  'GET /api/AppYm/GetInListDetail': vaccineReport('in'),
  'GET /api/AppYm/GetOutListDetail': vaccineReport('out'),
  'GET /api/AppYm/GetEBInListDetail': earTagReport('in'),
  'GET /api/AppYm/GetEBOutListDetail': earTagReport('out'),
  'GET /api/AppYm/GetYmStore': enveloped<typeof app_fyym.GetYmStore>(asked => {
    const held = store(
      vaccineDocuments(asked),
      line => line.BatchNo,
      line => line.InQty,
    ).filter(isNamed(asked))
    return pageFor(
      asked,
      held.map(row => ({ ...row, PdtSpecHL: '25头份/瓶', EnterName: MAKER })),
    )
  }),
  'GET /api/AppYm/GetEbStore': enveloped<typeof app_fyym.GetEbStore>(asked => {
    // The first digit of MainCode picks the animal: 1 pig, 2 cattle, 3 sheep. Another digit gives
    // an empty EbType.
    const rows = store(earTagDocuments(asked), line => line.MainCode, tagsIn)
      .filter(({ InEnterName }) => InEnterName.includes(asked.value('inenter')))
      .map(row => ({ ...row, InEnterId: row.InEnterName, EbType: '猪牛羊'.charAt(Number(row.MainCode[0]) - 1) }))
    return pageFor(asked, rows)
  }),
  'GET /api/AppYm/GetStoreInOut': enveloped<typeof app_fyym.GetStoreInOut>(asked => {
    // The enterid is the unit's name, as GetEbStore hands it out in InEnterId. Waste is counted in
    // EbOutCount.
    const rows = movements(earTagDocuments(asked))
      .filter(({ unit, MainCode }) => unit === asked.value('enterid') && MainCode === asked.value('maincode'))
      .map(line => ({
        ...line,
        InNo: line.InNo ?? line.OutNo ?? '',
        InDate: line.InDate ?? line.OutDate ?? '',
        EbInCount: line.way === 'in' ? tagsIn(line) : 0,
        EbOutCount: line.way === 'in' ? 0 : tagsIn(line),
      }))
    return pageFor(asked, rows)
  }),
})
