import { alert } from '#platform'
import { app } from '#requests'
import { settings } from '#settings'
import { BROKER } from './brokerType'
import { type Edited, filingForm } from './filingForm'
import { photos, usualPhotos } from './photos'
import { area } from './places'
import * as row from './rows'
import { filingPolicy, hasIdLength } from './sending'
import { handBack } from './signedUp'

/** A broker who has proven his phone number files himself, and so gets an account. */
export default filingForm<Edited & { telno?: string }>(({ telno = '' }) => ({
  title: '完善经纪人信息',
  parts: [
    row.riskCard,
    row.card(
      '监管对象资料',
      row.shortName(),
      row.fullName(),
      row.type({ disabled: true }),
      area(),
      row.address(),
      row.responsible(),
      row.identityCard(),
      row.contact(),
      row.phone({ disabled: true }),
    ),
    photos(usualPhotos),
  ],
  preset: { ...BROKER, telno },
  checks: [hasIdLength],
  button: '完成注册',
  confirm: '确认经纪人信息是否无误。是否提交？',
  send: (ask, filing) => ask(app.PostAddCounterpart_self, [filing], { ...filingPolicy, wait: '注册中...' }),
  done: '',
  after(record) {
    void alert(`注册成功，账号的初始密码是${settings.initialPassword}`, { title: '' })
    handBack({ telno: record.telno })
  },
}))
