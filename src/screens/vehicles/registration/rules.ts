import { isDecimal, type OwnCheck } from '#blocks/form'
import { asText, switchOf } from '#requests'
import { carriesPigs, ORGANISATION, type Vehicle } from '../record/vehicle'
import { isAffirmed, type Registration } from './registration'

/** What the area asks of a registration. */
export const readRules = () => ({
  onlyPigs: switchOf('TZTRUCK_INCLUDE') === 0,
  ownNumber: switchOf('TRUCK_SELFNO') === 1,
  licences: switchOf('TRUCKLIC_MUST') === 1,
  licencesAbove: switchOf('LICNEED_MAXLOAD') || 4.5,
  highestLoad: switchOf('MAX_LOAD') || 100,
})

export type Rules = ReturnType<typeof readRules>

/** Whether the two road transport licences are required. */
export function checkLic(record: Registration, { licences, licencesAbove, highestLoad }: Rules): boolean {
  const load = Number(record.truck_load)
  return licences && carriesPigs(record) && licencesAbove < load && load < highestLoad
}

/** What is checked once the required fields are filled, and before the pictures. What is `stored` is right as it is. */
export function checksOf(
  record: Registration,
  { ownNumber, highestLoad }: Rules,
  stored?: Pick<Vehicle, 'truck_no'> & Partial<Vehicle>,
): OwnCheck[] {
  const isNew = !stored
  const plate = stored?.truck_no.slice(2)
  const isTyped = (name: 'truck_num' | 'owner_idcard' | 'truck_load'): boolean =>
    isNew || record[name] !== asText(stored[name])
  const hasIdLength = (...lengths: number[]): boolean =>
    !isTyped('owner_idcard') || lengths.includes(record.owner_idcard.length)
  const isOrganisation = () => record.card_type === ORGANISATION
  return [
    [() => !record.incounty_original, '运输范围 不允许为空'],
    [() => ownNumber && isTyped('truck_num') && !/^\d{10}$/.test(record.truck_num), '编号 必须为10位数字'],
    [() => !isOrganisation() && !hasIdLength(15, 18), '承运人身份证 必须为15位或18位'],
    [() => isOrganisation() && !hasIdLength(18), '信用代码 必须为18位'],
    [() => record.plate.typed !== plate && !/^[a-z\d]{5}$/i.test(record.plate.typed), '请输入正确的 车牌号'],
    [() => isTyped('truck_load') && !isDecimal(record.truck_load), '荷载 请输入有效的整数或小数'],
    [() => isTyped('truck_load') && Number(record.truck_load) > highestLoad, `荷载 不能大于${highestLoad}吨`],
    [() => isNew && record.password.length < 6, '密码须不少于6位，请重新输入'],
    [() => isNew && record.password !== record.re_password, '密码两次输入不一致，请重新输入'],
    [
      () => carriesPigs(record) && !record.checks.blocks.every(block => isAffirmed(record, block)),
      '还有不合格的检查项目，不允许提交！',
    ],
  ]
}
