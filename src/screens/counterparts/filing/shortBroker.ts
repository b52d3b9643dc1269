import { BROKER } from './brokerType'
import { filingForm } from './filingForm'
import { photos, usualPhotos } from './photos'
import * as row from './rows'
import { brokerShowsCard, hasIdLength, IDENTITY_CARD, ownArea, shangchuan, UNSUPERVISED, withOneName } from './sending'

/** A broker in short: name, phone and a picture of the identity card. */
export default filingForm(() => ({
  title: '经纪人备案',
  parts: [
    row.card(
      '监管对象资料',
      row.shortName({ label: '姓名：', placeholder: '姓名' }),
      row.when('farm', row.scale()),
      row.type(row.LOCKED),
      row.when('farm', row.zoning(), row.kind()),
      row.identityCard(),
      row.phone(),
    ),
    photos({ ...usualPhotos, categories: [IDENTITY_CARD] }),
  ],
  preset: BROKER,
  draft: '$jgdxform_jjr',
  clearable: true,
  checks: [hasIdLength, brokerShowsCard],
  lacks: { ...ownArea(), ...UNSUPERVISED },
  send: (ask, filing, stored) => shangchuan(ask, withOneName(filing, stored)),
}))
