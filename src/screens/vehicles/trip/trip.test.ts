import { expect, test } from 'vitest'
import { setSettings } from '#requests'
import { certificateIn, fill, takeQueryCode } from './certificate'
import { checkIfTZC, newTrip, resumeDestination, speciesOf, type Trip } from './trip'

type Certificate = ReturnType<typeof certificateIn>

const pigsForSlaughter = { type_picker: '动物/猪/仔猪', yongtu: '屠宰', area: '青林省,安宁市,青河县' }
const placed = { slaughterhouse: '定点屠宰场', des_guid: 'plant-01', address: '东街 1号' }

test.each<[string | number | undefined, Partial<Trip>, string]>([
  ['1', {}, 'slaughterhouse'],
  [1, {}, 'slaughterhouse'],
  ['0', {}, 'address'],
  [undefined, {}, 'address'],
  ['1', { yongtu: '饲养' }, 'address'],
  ['1', { type_picker: '动物/牛/肉牛' }, 'address'],
  ['1', { type_picker: '猪' }, 'address'],
  ['1', { area: '东河省,东河市' }, 'address'],
])('with DES_SELECT %j and %j a trip ends at an empty %s', (DES_SELECT, other, endsAt) => {
  setSettings({ DES_SELECT })
  const trip = { ...newTrip(), ...pigsForSlaughter, ...placed, ...other }
  checkIfTZC(trip)
  expect(trip).toMatchObject({ endsAt, slaughterhouse: '', des_guid: '', address: '' })
})

test.each([
  [1, 'plant-01'],
  [0, ''],
])('a draft with a slaughterhouse, resumed under DES_SELECT %j, goes to %j', (DES_SELECT, des_guid) => {
  setSettings({ DES_SELECT })
  const trip: Trip = { ...newTrip(), ...pigsForSlaughter, ...placed, endsAt: 'slaughterhouse' }
  resumeDestination(trip)
  expect(trip.des_guid).toBe(des_guid)
})

test.each([
  [['动物', '猪', '仔猪'], '动物/猪/仔猪', '3', '1/2/3'],
  [['动物', '猪', ''], '动物/猪', '2', '1/2/'],
  [['产品'], '产品', '1', '1//'],
])('the choice %j is %s with the ids %s and %s', (names, type_picker, anm_type_id, anm_type_fullid) => {
  const path = names.map((text, level) => ({ text, value: String(level + 1) }))
  expect(speciesOf(path)).toEqual({ type_picker, anm_type_id, anm_type_fullid })
})

test.each(
  [null, 5101001235, '文字', [], {}, { jianyi_info: null }, { jianyi_info: '文字' }, { jianyi_info: { anm: {} } }].map(
    one => [one],
  ),
)('%j is no certificate', holder => expect(certificateIn(holder)).toBeUndefined())

test.each([
  ['猪肉', '产品B', '动物/猪/仔猪', ['', '', '//']],
  ['生猪', '', '动物/牛/肉牛', ['动物/猪/猪', '15', '//']],
  ['牛', '动物B', '动物/猪/仔猪', ['', '', '//']],
  ['牛', '动物B', '动物/牛/肉牛', ['动物/牛/肉牛', '3', '1/2/3']],
])(
  'a certificate for %s of the type %j over the choice %s leaves the species %j',
  (anm, cert_type, type_picker, species) => {
    const trip = { ...newTrip(), type_picker, anm_type_id: '3', anm_type_fullid: '1/2/3' }
    const certificate = certificateIn({ jianyi_info: { anm, cert_type, hege_no: 5101001235, deliver_num: '60（头）' } })
    if (certificate) fill(trip, certificate)
    expect([trip.type_picker, trip.anm_type_id, trip.anm_type_fullid]).toEqual(species)
    expect([trip.cdjy_no, trip.anm_num]).toEqual(['5101001235', '60'])
  },
)

test('a certificate takes the place of the one before, and leaves the place of arrival', () => {
  setSettings({ DES_SELECT: 1 })
  const trip: Trip = { ...newTrip(), ...pigsForSlaughter, yongtu: '饲养', endsAt: 'address', address: '东街 1号' }
  const scan = (jianyi_info: object) => fill(trip, certificateIn({ jianyi_info }) as NonNullable<Certificate>)
  scan({ hege_no: '5101001235', deliver_num: '60（头）', deliver_from: '青山乡', yongtu: '饲养' })
  expect(trip).toMatchObject({ anm_num: '60', deliver_from: '青山乡' })
  scan({ hege_no: '5101001234', deliver_num: '30', yongtu: '屠宰' })
  const told = { cdjy_no: '5101001234', anm_num: '30', deliver_from: '', yongtu: '屠宰' }
  expect(trip).toMatchObject({ ...told, endsAt: 'address', address: '东街 1号' })
})

test.each([
  ['https://example.org/q?a=1&jyxxhm=%E9%9D%9212', '青12'],
  ['https://example.org/q', ''],
  ['jyxxhm=12', 'typed'],
])('the query code in %s is %j', (code, jycxm) => {
  const trip = { ...newTrip(), jycxm: 'typed' }
  takeQueryCode(trip, code)
  expect(trip.jycxm).toBe(jycxm)
})
