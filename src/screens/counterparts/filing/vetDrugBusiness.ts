import { call } from '#platform'
import { app, never } from '#requests'
import { breed, details, shedArea, yearlyStock } from './details'
import { draftApart } from './drafts'
import { filingForm } from './filingForm'
import { officials } from './officials'
import { photosOfArea } from './photos'
import { area, townOfArea } from './places'
import * as row from './rows'
import { NO_EXTRAS, shangchuan } from './sending'

const copy: row.Copy = ['同上', 'cp_name']

/** The filing of the vet-drug edition: in any area, and for businesses without a town and its officials. */
export default filingForm(() => ({
  title: '监管对象备案',
  parts: [
    row.riskCard,
    row.card(
      '监管对象资料',
      row.type(),
      row.shortName(),
      row.fullName({ copy }),
      row.when('farm', row.scale(), row.zoning()),
      row.when('kind', row.kind()),
      area({ lost: never }),
      row.when('supervised', townOfArea),
      row.address(),
      row.responsible({ copy }),
      row.identityCard(),
      row.contact({ copy }),
      row.phone(),
    ),
    row.when('details', details(shedArea, breed, ...yearlyStock)),
    row.when('supervised', officials()),
    photosOfArea,
  ],
  kinds: { from: app.GetAnmtypeList, withBreed: true },
  draft: draftApart('$jgdxform_sy'),
  clearable: true,
  lacks: NO_EXTRAS,
  send: shangchuan,
  after: () => void call('pages/index-list-sy', 'pulldownRefreshThis'),
}))
