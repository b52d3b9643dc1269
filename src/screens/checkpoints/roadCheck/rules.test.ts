import { expect, test } from 'vitest'
import { photoCategory } from '#blocks/photos'
import { fromCertificate, fromSearch } from './consignment'
import { STRIPS } from './fields'
import { fromServer, newRoadCheck, type Texts, take, toServer, type Wanted } from './record'
import { is_beian, isWholePlate, validate_from, withoutForeign } from './rules'

const strips = STRIPS.map((name, id) => photoCategory(name, { id, required: true }))
const BASIC: Wanted = { extended: false, filing: true, disinfection: false, strips: strips.slice(0, 1) }
const PIGS = { anm_type_name: '生猪', quarantine_type: 'DA', yongtu: '屠宰' }

function problems(wanted: Partial<Wanted>, known: Partial<Texts> = {}, before?: Texts): string[] {
  const area = { ...BASIC, ...wanted }
  const [, message] = validate_from(newRoadCheck(area, known), area, before)
  return (typeof message === 'string' ? message : message()).split('\n')
}

test.each([
  [{}, true, true],
  [{ yongtu: '饲养' }, true, false],
  [{ quarantine_type: 'CA', anm_type_name: '猪肉' }, true, false],
  [{ quarantine_type: 'DB' }, false, false],
  [{ anm_type_name: '牛' }, false, false],
])('pigs for slaughter but for %o need a filing: %s, a slaughterhouse: %s', (other, filing, slaughterhouse) => {
  expect(is_beian(newRoadCheck(BASIC, { ...PIGS, ...other }), BASIC)).toEqual({ filing, slaughterhouse })
})

test('everything that is missing is told, in order', () => {
  expect(problems({ disinfection: true, strips }, PIGS)).toEqual([
    '* 请选择 检查站！',
    '* 检疫证号 不能为空！',
    '* 运输备案 不能为空！',
    '* 到达屠宰场 不能为空！',
    '* 请正确填写检疫证号！',
    '* 请输入车牌号！',
    '* 调运数量 不能为空！',
    '* 起运地 不能为空！',
    '* 到达地 不能为空！',
    '* 请选择 证物是否相符！',
    '* 请选择 现场是否消毒！',
    '* 请选择 通行情况！',
    '* 检疫证照片 不能为空！',
    '* 现场消毒照片 不能为空！',
    '* 现场检查照片 不能为空！',
    '* 报送人员签字 不能为空！',
  ])
})

test.each<[Partial<Wanted>, Partial<Texts>, RegExp]>([
  [{ filing: false }, PIGS, /备案|屠宰场/],
  [{ extended: true, disinfection: true }, PIGS, /备案|屠宰场|证物|消毒|通行/],
  [{}, { quarantine_no: 'A123456789' }, /正确填写|货主|消毒/],
  [{}, { quarantine_no: '510100123456789012' }, /正确填写/],
])('an area that wants %o, told %o, does not ask for %s', (wanted, known, spared) => {
  expect(problems(wanted, known).join()).not.toMatch(spared)
})

test.each([
  ['川A12345', true],
  ['川a1234挂', true],
  ['川AO2345', false],
  ['川A123挂5', false],
  ['川A123456', false],
])('%s can be searched for: %s', (truck_no, isWhole) => {
  expect(isWholePlate(newRoadCheck(BASIC, { truck_no }))).toBe(isWhole)
})

test('a stored check keeps its answers, also those that nobody gave', () => {
  const stored = { fzzw_guid: '7', result_xianchang: null, result_fangxing: 3 }
  expect(fromServer({ ...BASIC, extended: true }, stored)).toMatchObject({ result_xianchang: '', result_fangxing: '3' })
})

test('a stored number is right as it is, with its blanks, until another is typed', () => {
  const check = fromServer(BASIC, { fzzw_guid: '7', quarantine_no: '旧证7 ' })
  expect(toServer(check, '7', check).quarantine_no).toBe('旧证7 ')
  expect(problems({}, { quarantine_no: '旧证7 ' }, check).join()).not.toMatch('检疫证号！')
  expect(problems({}, { quarantine_no: '旧证8' }, check).join()).toMatch('请正确填写检疫证号！')
})

test('a number that was kept on the phone with blanks goes out without them', () =>
  expect(toServer(newRoadCheck(BASIC, { quarantine_no: '5100 00000１ ' })).quarantine_no).toBe('5100000001'))

test.for<[opened: Partial<Texts>, under: string, sent: string[]]>([
  [{}, '5100000001', ['7', '张大山']],
  [{}, '5100000002', ['', '']],
  [{ from_id: '7' }, '5100000002', ['7', '']],
  [{ from_id: '3', huozhu: '李四' }, '5100000002', ['3', '李四']],
])('a check that began with %o, after a search, is sent under %s with %o', ([opened, quarantine_no, sent]) => {
  const check = newRoadCheck(BASIC, opened)
  take(check, fromSearch({ quarantine_no: '5100000001', from_id: 7, huozhu: '张大山' }))
  const { from_id, huozhu } = withoutForeign({ ...check, quarantine_no }, BASIC)
  expect([from_id, huozhu]).toEqual(sent)
})

test('a filing that was chosen before the number, and a certificate that lacks its own, are of no other lorry', () => {
  const check = newRoadCheck(BASIC, PIGS)
  take(check, { ddd_name: '青山猪场', ddd_guid: '' })
  take(check, fromSearch({ quarantine_no: '5100000001', anm_type_name: '牛', from_truckno: '青A23456' }))
  expect(withoutForeign(check, BASIC).ddd_name).toBe('')
  take(check, fromCertificate({ huozhu: '张大山', delivertoolno: '青A23456' }))
  expect(withoutForeign({ ...check, quarantine_no: '5100000001' }, BASIC).huozhu).toBe('张大山')
  expect(withoutForeign({ ...check, quarantine_no: '5100000002' }, BASIC).huozhu).toBe('')
})

const JUDGED = { diaoyun_num: '28', result_fangxing: '1', jiance_num: '27', fangxing_num: '26' }

test.for<[what: string, check: Partial<Texts>, before: Partial<Texts> | undefined, counts: string[]]>([
  ['a new check that passes', { ...JUDGED, diaoyun_num: '20' }, undefined, ['20', '20']],
  ['a new check that is detained', { ...JUDGED, result_fangxing: '3' }, undefined, ['28', '']],
  ['a new check without a certificate', { diaoyun_num: '28', result_fangxing: '1' }, undefined, ['', '']],
  ['a stored check whose remark was changed', { ...JUDGED, remark: '改' }, JUDGED, ['27', '26']],
  ['one whose number was corrected', { ...JUDGED, diaoyun_num: '20' }, JUDGED, ['20', '20']],
  ['one that is refused after all', { ...JUDGED, result_fangxing: '2' }, JUDGED, ['27', '']],
])('%s reports the animals that nobody counts', ([, known, stored, counts]) => {
  const sent = withoutForeign(newRoadCheck(BASIC, known), BASIC, stored && newRoadCheck(BASIC, stored))
  expect([sent.jiance_num, sent.fangxing_num]).toEqual(counts)
})

test('what is preset goes out also where nobody sees it', () => {
  expect(newRoadCheck(BASIC).qianfa_date).toMatch(/^\d{4}-/)
  const check = newRoadCheck({ ...BASIC, extended: true })
  expect(check).toMatchObject({ result_xianchang: '1', result_fangxing: '1' })
})

test.for([
  [4, '劝返'],
  [2, '不予放行'],
] as const)('a stored passage %i keeps its own name until another is chosen', ([result_fangxing, tongxing_qk]) => {
  const check = fromServer(BASIC, { fzzw_guid: '7', result_fangxing, tongxing_qk })
  expect(toServer(check, '7', check)).toMatchObject({ result_fangxing: String(result_fangxing), tongxing_qk })
  expect(toServer({ ...check, result_fangxing: '1' }, '7', check)).toMatchObject({ tongxing_qk: '放行' })
})

test('a search without a plate empties it, and a certificate without one leaves it', () => {
  expect(fromSearch({ quarantine_no: '1', diaoyun_num: 60 })).toMatchObject({
    truck_no: '',
    diaoyun_num: '60',
    yongtu: '无',
  })
  const read = fromCertificate({ delivertoolno: '无', deliver_num: '60', huozhu: null })
  expect(read).toMatchObject({ huozhu: '', fangxing_num: '60', deliver_username: '无', chuzheng_danwei: '无' })
  expect(read).not.toHaveProperty('truck_no')
})
