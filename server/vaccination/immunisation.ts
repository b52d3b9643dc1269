/*
 * Records which animals of a farm were vaccinated and answers the queries about it. A submitted
 * form goes through save, which checks it, finds or files the farm with holderOf and then changes
 * or adds a record. The lists read the same stored records, which linesOf breaks up by kind of
 * animal. A farm's records have to stay newest first, because the table of farms takes the first
 * one it finds as the latest.
 */
import type { app, app_fyym } from '#requests'
import { AREA } from '../areas/county'
import {
  type Asked,
  answer,
  day,
  dayOf,
  enveloped,
  forAnyone,
  lookup,
  Refusal,
  sentPictures,
  userOf,
  withStatus,
} from '../core'
import { counterparts, type Farm, farms, placed } from '../counterparts/counterparts'
import { here } from '../counterparts/here'
import { emptyGrid } from './grid'
import { pageFor } from './page'
import { type Immunised, immunisations } from './records'

type Sent = app_fyym.Immunisation &
  Record<'userid' | 'token' | 'contactor' | 'telno' | 'idno' | 'town' | 'village' | 'address', string> & {
    cache_time?: number
  }

const COLUMNS = [
  { field: 'cp_name', title: '养殖户' },
  { field: 'village', title: '村组' },
  { field: 'my_date', title: '免疫时间' },
]

/**
 * Number() matters because a form may send quantities as text: "12" and "3" have to give 15, not
 * "123".
 */
const sum = <T>(rows: T[], field: keyof T): number => rows.reduce((total, row) => total + Number(row[field]), 0)

/**
 * The key may be text from a query or a number from a form; a missing one becomes NaN, which
 * equals no ym_sid.
 */
const recordAt = (asked: Asked, key: unknown): Immunised | undefined =>
  immunisations(asked).records.find(({ ym_sid }) => ym_sid === Number(key))

/** A holder who was met without a network is known by his number, and filed if he isn't yet. */
function holderOf(asked: Asked, { cp_guid, contactor, telno, idno, town, village, address }: Sent): Farm | undefined {
  // A given cp_guid decides alone; the phone number counts only without one.
  const known = farms(asked).find(farm => (cp_guid ? farm.cp_guid === cp_guid : farm.telno === telno))
  // An unknown cp_guid is not filed as a new farm: the caller gets undefined and refuses, as it
  // does when name or phone is missing.
  if (known || cp_guid || !contactor || !telno) return known
  const filed: Farm = {
    cp_guid: crypto.randomUUID(),
    cp_name: contactor,
    responsor: contactor,
    telno,
    idno,
    ...placed(AREA.county, town, village, address ?? ''),
    doc_sn: String(5101008000 + counterparts(asked).length),
    cp_type_id: 1,
    iset: 1,
    create_time: day(0),
    anm_name: '',
    anm_fullname: '',
    anm_unit: '',
    stock: 0,
  }
  counterparts(asked).push(filed)
  return filed
}

/**
 * Answers with its own codes instead of an envelope: 1 saved, 0 refused with a message, 9 no user
 * recognised.
 */
function save(asked: Asked): { result: number; message?: string } {
  const sent: Sent = JSON.parse(asked.value('data') || '{}')
  // The credentials travel inside the JSON, so userOf gets a copy of the request whose value()
  // reads from the parsed form.
  if (!userOf({ ...asked, value: name => String(sent[name as keyof Sent]) })) return { result: 9 }
  const refuse = (message: string) => ({ result: 0, message })
  const former = recordAt(asked, sent.ym_sid)
  if (sent.ym_sid && !former) return refuse('免疫记录不存在！')
  const removed = sent.del_file_ids.split(',')
  // Photos listed for removal are dropped before the new ones are added, so an edit may swap its
  // only photo but can't end with none.
  const kept = former?.photo_list.filter(({ file_id }) => !removed.includes(String(file_id))) ?? []
  const photo_list = [...kept, ...sentPictures(asked)]
  if (!photo_list.length) return refuse('请上传疫苗照片！')
  const { anm_type, contactor, town, cache_time } = sent
  if (!anm_type.some(({ YmInfo }) => sum(YmInfo, 'ym_qty') > 0)) return refuse('请填写免疫数量！')
  // This comes after the other checks because holderOf may file a farm; a form refused earlier
  // leaves nothing behind.
  const farm = holderOf(asked, sent)
  if (!farm) return refuse('养殖户不存在！')
  const all = immunisations(asked)
  // An edit replaces only the grid and the photos. Date and holder stay as they were, so the order
  // of the records still holds.
  if (former) Object.assign(former, { anm_type, photo_list })
  else {
    const who = { cp_guid: farm.cp_guid, cp_name: farm.cp_name, contactor, town }
    // Without a network it was entered on an earlier day than it arrives.
    const my_date = cache_time ? dayOf(new Date(cache_time)) : day(0, '')
    // lastKey starts at 10,000, so the first new record gets 10001. It only grows, so a deleted
    // record's key isn't given out again.
    all.records.unshift({ ...who, ym_sid: ++all.lastKey, my_date, anm_type, photo_list })
    // A form that arrives late belongs further down. The sort is stable, so among records of one
    // date the one just put in front stays first.
    all.records.sort((one, other) => other.my_date.localeCompare(one.my_date))
  }
  return { result: 1 }
}

/** A line for each kind of animal that was immunised. */
const linesOf = ({ ym_sid, my_date, cp_name, anm_type: grid }: Immunised) =>
  grid
    .map(({ anm_type_id, anm_type, YmInfo }) => ({
      ym_sid,
      my_date,
      cp_name,
      anm_type_id,
      anm_type,
      anm_qty: sum(YmInfo, 'anm_qty'),
      ym_qty: sum(YmInfo, 'ym_qty'),
    }))
    .filter(({ ym_qty }) => ym_qty)

answer({
  'GET /api/AppYm/GetMain': enveloped<typeof app_fyym.GetMain>(asked => {
    const { records } = immunisations(asked)
    const rows = here(asked, farms(asked))
      .filter(({ cp_name, responsor }) => [cp_name, responsor].some(name => name.includes(asked.value('shname'))))
      .map(({ cp_guid, cp_name, village }) => {
        // The first match is the farm's latest immunisation; a farm without any keeps its row with
        // an empty date.
        const my_date = records.find(record => record.cp_guid === cp_guid)?.my_date ?? ''
        return { cp_guid, cp_name, village, my_date }
      })
    return { title: COLUMNS, ...pageFor(asked, rows) }
  }),
  'GET /api/AppYm/GetAllYm': lookup<typeof app_fyym.GetAllYm>(() => ({ anmtype: emptyGrid() })),
  'POST /api/AppYm/SaveMY': save,
  'GET /api/AppYm/GetYmDetail': lookup<typeof app.GetYmDetail>(asked => {
    const result = recordAt(asked, asked.value('ym_sid'))
    return result ? { result } : new Refusal('免疫记录不存在！')
  }),
  'POST /api/AppYm/Delete': withStatus<typeof app.Delete>(asked => {
    const [all, record] = [immunisations(asked), recordAt(asked, asked.value('ym_sid'))]
    if (!record) return new Refusal('免疫记录不存在！')
    // The new array has to be assigned on the state object itself; replacing a local variable
    // would leave the stored list unchanged.
    all.records = all.records.filter(other => other !== record)
    return {}
  }),
  'GET /api/AppYm/GetAnmType': forAnyone<typeof app_fyym.GetAnmType>(() => ({
    resultTable: [emptyGrid().map(({ anm_type_id, anm_type }) => ({ anm_type_id, anm_type }))],
  })),
  'GET /api/AppYm/GetYmByCpguid': lookup<typeof app_fyym.GetYmByCpguid>(asked => {
    const { value } = asked
    // A record matches by cp_guid, or else by names: town and contactor together where it has a
    // town, cp_name where it has none.
    const isHolders = ({ cp_guid, cp_name, contactor, town }: Immunised): boolean =>
      cp_guid === value('cp_guid') ||
      (town ? town === value('town') && contactor === value('yzhname') : false) ||
      (!town && cp_name === value('yzhname'))
    // Lines are numbered after filtering and before paging, so row_index runs on from one page to
    // the next.
    const found = immunisations(asked)
      .records.filter(isHolders)
      .flatMap(linesOf)
      .filter(
        ({ my_date, anm_type_id }) =>
          my_date >= value('begindate') &&
          (!value('enddate') || my_date <= value('enddate')) &&
          [anm_type_id, ''].includes(value('anm_type_id')),
      )
      .map((line, place) => ({ ...line, row_index: place + 1 }))
    // Both sums cover all the lines found, not just those on the page.
    return { ...pageFor(asked, found), anm_qty_sum: sum(found, 'anm_qty'), ym_qty_sum: sum(found, 'ym_qty') }
  }),
})
