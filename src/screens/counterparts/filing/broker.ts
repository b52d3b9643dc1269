import { app, withoutZero } from '#requests'
import { BROKER } from './brokerType'
import { draftApart } from './drafts'
import { filingForm } from './filingForm'
import { photos, usualPhotos } from './photos'
import { town } from './places'
import * as row from './rows'
import { hasIdLength, ownArea, shangchuan, UNSUPERVISED } from './sending'

/** A broker in full, as those file him who supervise transports. */
export default filingForm(({ data_id }) => ({
  title: withoutZero(data_id) ? '修改经纪人' : '新增经纪人',
  parts: [
    row.riskCard,
    row.card(
      '监管对象资料',
      row.shortName(),
      row.fullName(),
      row.when('farm', row.scale()),
      row.type({ disabled: true }),
      row.when('farm', row.zoning(), row.kind()),
      town(),
      row.address(),
      row.responsible(),
      row.identityCard(),
      row.contact(),
      row.phone(),
    ),
    photos(usualPhotos),
  ],
  preset: BROKER,
  kinds: { from: app.GetAnmtypeList, withBreed: true },
  towns: true,
  draft: draftApart('$jgdxform_jjr_full'),
  clearable: true,
  checks: [hasIdLength],
  lacks: { ...ownArea(), ...UNSUPERVISED },
  send: shangchuan,
}))
