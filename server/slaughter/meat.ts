/*
 * Records the meat inspection that follows a passed entry. Inspecting a batch moves its entry to
 * `INSPECTED`, which takes it off the list of batches to choose from and out of the stock in the
 * pens. The inspection keeps the entry's guid and plant, so the filters by plant work on it as
 * they do on entries. Other code reads the inspections and their weight through the exported
 * functions.
 */
import type { tzapp } from '#requests'
import {
  type Asked,
  addCounters,
  answer,
  day,
  drawn,
  enveloped,
  keepSignature,
  lookup,
  now,
  Refusal,
  stateOf,
} from '../core'
import { here } from '../counterparts/here'
import { entries, entriesAt, holds, INSPECTED, isInPeriod, PASSED, paged } from './entries'
import { isOfPlant } from './plants'

type Inspection = tzapp.StoredMeatInspection & { cp_guid: string }

/**
 * Copied from the request as text, which is why `weightOf` turns the weight into a number before
 * adding.
 */
const FIGURES = [
  'tuzai_num',
  'inspect_num',
  'qualified_num',
  'unqualified_num',
  'unable_eat_num',
  'enable_eat_num',
  'is_ruku',
]

/** The newest first. No exits are registered here, so the meat of all of them has yet to leave. */
const inspections = stateOf((): Inspection[] => [
  {
    quality_insepct_guid: 'meat-01',
    cp_guid: 'plant-01',
    fromid: 'entry-01',
    owner: '张大山',
    tuzai_num: 59,
    inspect_num: 59,
    qualified_num: 58,
    unqualified_num: 1,
    unable_eat_num: 88.5,
    enable_eat_num: 5130,
    is_ruku: 0,
    qcm_name: '屠小宰',
    input_time: day(-2, '05:30'),
    zjy_sign: drawn('屠小宰'),
  },
])

/** Of the plant that a request is about, or of all. The officials' figures call these the quarantine of slaughter. */
export const meatInspectionsAt = (asked: Asked): Inspection[] =>
  here(asked, inspections(asked)).filter(one => isOfPlant(asked, one))

/** In kilograms, as far as the inspectors have said it. */
export const weightOf = (some: Inspection[]): number =>
  some.reduce((sum, { enable_eat_num }) => sum + Number(enable_eat_num ?? 0), 0)

answer({
  'GET /api/TZRoupin/GetList': lookup<typeof tzapp.GetrpList>(asked =>
    paged(
      asked,
      meatInspectionsAt(asked).filter(
        one =>
          holds(asked, 'keywords', one.owner) &&
          holds(asked, 'filter_qcm', one.qcm_name) &&
          isInPeriod(asked, one.input_time),
      ),
    ),
  ),
  'GET /api/TZRoupin/GetModel': lookup<typeof tzapp.GetrpModel>(
    asked => inspections(asked).find(one => one.quality_insepct_guid === asked.value('quality_insepct_guid')) ?? {},
  ),
  'GET /api/TZRoupin/GetChooseJinchangList': lookup<typeof tzapp.GetChooseJinchangListAtRP>(asked =>
    entriesAt(asked).filter(
      one =>
        one._instore_status === PASSED && holds(asked, 'keywords', one._quarantine_no, one._owner, one._origin_from),
    ),
  ),
  'POST /api/TZRoupin/PostRoupin': enveloped<typeof tzapp.PostRoupin>((asked, user) => {
    const { value } = asked
    // The batch must belong to the user's own plant; another plant's batch is simply not found and
    // is refused by the next check.
    const entry = entries(asked).find(one => one._instore_guid === value('fromid') && one.cp_guid === user.cp_guid)
    // Covers three cases at once: no such entry, one not passed yet, and one already inspected.
    if (entry?._instore_status !== PASSED) return new Refusal('该批次未通过进厂审核或已检验！')
    // A batch with 59 qualified animals allows 59 and refuses 60. Both sides are made numbers,
    // because as texts "100" would count as less than "59".
    if (Number(value('tuzai_num')) > Number(entry._qualified_num)) return new Refusal('屠宰数量超过进厂合格数量！')
    // Set only after both checks, so a refused inspection leaves the batch open for another try.
    // Without it the same batch could be inspected twice.
    entry._instore_status = INSPECTED
    inspections(asked).unshift({
      ...Object.fromEntries(FIGURES.map(name => [name, value(name)])),
      quality_insepct_guid: crypto.randomUUID(),
      cp_guid: entry.cp_guid,
      fromid: value('fromid'),
      owner: value('owner'),
      qcm_name: user.username,
      input_time: now(),
      zjy_sign: keepSignature(asked, 'zjy_sign_base64'),
    })
  }),
})

addCounters({ plant: asked => ({ chuchang_do: meatInspectionsAt(asked).length }) })
