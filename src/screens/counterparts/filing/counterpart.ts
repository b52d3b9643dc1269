import { blankOrZero } from '#blocks/form'
import { chooseFrom } from '#platform'
import { app } from '#requests'
import { breed, details, shedAreaWithUnit } from './details'
import { COUNTERPARTS } from './drafts'
import { type Edited, filingForm } from './filingForm'
import { officials } from './officials'
import { firstCategories, photos } from './photos'
import { askForOtherOfficials, town } from './places'
import * as row from './rows'
import { brokerShowsCard, ownArea, shangchuan } from './sending'

interface Told extends Edited {
  /** "yzh" locks what a farmer may not change. */
  father?: string
  /** "电话申报" for somebody who is filed while he declares by phone, from the number `param_from_telno`. */
  source?: string
  param_from_telno?: string
}

const xuanzepaizhao = async () =>
  (['gallery', 'pic'] as const)[await chooseFrom(['选择照片', '拍照'], '选择上传图片方式')]

/** An official files a counterpart of any type. */
export default filingForm<Told>(({ father, source, param_from_telno = '' }) => {
  const byFarmer = father === 'yzh'
  const byPhone = source === '电话申报'
  const lock = byFarmer ? row.LOCKED : {}
  return {
    title: '监管对象备案',
    parts: [
      row.riskCard,
      row.card(
        '监管对象资料',
        row.shortName(),
        row.fullName({ copy: ['同简称', 'cp_name'] }),
        row.when('farm', row.scale()),
        row.type(lock),
        row.when('farm', ...(byFarmer ? [] : [row.enterprise]), row.zoning(lock)),
        row.when('kind', row.kind(lock)),
        ...(byPhone ? [row.declaredCount] : []),
        // A farmer couldn't choose the officials anew.
        town(byFarmer ? undefined : askForOtherOfficials),
        row.responsible({ copy: ['同简称', 'cp_name'], ...lock }),
        row.identityCard(),
        row.contact({ copy: ['同负责人', 'responsor'] }),
        row.phone(),
      ),
      details(shedAreaWithUnit, breed),
      officials(lock),
      photos({ categories: firstCategories(10), source: xuanzepaizhao }),
    ],
    preset: byPhone ? { telno: param_from_telno } : {},
    kinds: { from: app.GetBigAnmtypeList },
    towns: true,
    draft: COUNTERPARTS,
    isEmpty: value => value === '-' || blankOrZero(value),
    checks: [record => [() => byPhone && blankOrZero(record.shenbao_num), '申报数量 不允许为空'], brokerShowsCard],
    lacks: { ...ownArea(), ...(!byPhone && { shenbao_num: '' }) },
    send: shangchuan,
  }
})
