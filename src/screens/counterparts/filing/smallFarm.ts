import { alertResult, app, unlessDone, uploading } from '#requests'
import { filingForm } from './filingForm'
import { officials } from './officials'
import { askForOtherOfficials, town } from './places'
import * as row from './rows'
import { hasIdLength, withOneName } from './sending'

/** A vaccinator files somebody who keeps a few animals, without pictures. */
export default filingForm<{ data_id?: never }>(() => ({
  title: '监管对象备案',
  parts: [
    row.riskCard,
    row.card(
      '监管对象资料',
      row.shortName({ label: '姓名：', placeholder: '姓名' }),
      row.type(row.LOCKED),
      row.kind(),
      row.text('shedin', '年存栏', { type: 'digit' })(),
      town(askForOtherOfficials),
      row.address(),
      row.identityCard(),
      row.phone(),
    ),
    officials({ required: false }),
  ],
  preset: { cp_type_p: '37,', cp_type_name_p: '散养户,' },
  kinds: { from: app.GetBigAnmtypeList },
  towns: true,
  checks: [hasIdLength],
  send: (ask, filing) =>
    ask(app.PostAddCpinfo, [withOneName(filing)], {
      ...uploading,
      isRefusal: unlessDone,
      refused: alertResult,
    }),
}))
