import { expect, test } from 'vitest'
import { merged } from './merging'

const filed = { area_id: '1', province: '青林', city: '安宁', district: '青河', town: '城关', name: '甲' }
const picture = (file_guid: string) => ({ file_guid, file_path: `/${file_guid}.jpg` })
const [one, two, three] = ['1', '2', '3'].map(picture)

interface Case {
  before: object
  own: object
  others: object
  becomes: object
  /** What differs where others win. */
  othersWin?: object
}

const cases: Record<string, Case> = {
  'different fields': {
    before: filed,
    own: { name: '乙' },
    others: { town: '石桥' },
    becomes: { name: '乙', town: '石桥' },
  },
  'one field': {
    before: filed,
    own: { name: '乙' },
    others: { name: '丙' },
    becomes: { name: '乙' },
    othersWin: { name: '丙' },
  },
  'two areas of one province': {
    before: filed,
    own: { area_id: '2', district: '白水', town: '' },
    others: { area_id: '3', city: '临江', district: '江口', town: '江口' },
    becomes: { area_id: '2', district: '白水', town: '' },
    othersWin: { area_id: '3', city: '临江', district: '江口', town: '江口' },
  },
  'areas of two provinces': {
    before: filed,
    own: { area_id: '2', province: '南港', city: '港南', district: '', town: '' },
    others: { area_id: '3', city: '临江', district: '江口', town: '江口' },
    becomes: { area_id: '2', province: '南港', city: '港南', district: '', town: '' },
    othersWin: { area_id: '3', province: '青林', city: '临江', district: '江口', town: '江口' },
  },
  'a town of an area that others have changed': {
    before: filed,
    own: { town: '石桥', name: '乙' },
    others: { area_id: '3', city: '临江', district: '江口', town: '' },
    becomes: { area_id: '3', city: '临江', district: '江口', town: '', name: '乙' },
  },
  'a number, and a unit that others have changed': {
    before: { goods_unit: '袋', buy_num: '40', agency: '' },
    own: { buy_num: '41' },
    others: { goods_unit: '公斤', buy_num: '1600', agency: '粮站' },
    becomes: { goods_unit: '公斤', buy_num: '1600', agency: '粮站' },
  },
  'a number whose unit was missing': {
    before: { goods_unit: '', buy_num: '40' },
    own: { buy_num: '41' },
    others: { goods_unit: '袋' },
    becomes: { goods_unit: '袋', buy_num: '41' },
  },
  'another owner, and the identity card of the former one': {
    before: { huozhu: '张三', hz_idcard: '1' },
    own: { huozhu: '李四', hz_idcard: '2' },
    others: { hz_idcard: '3' },
    becomes: { huozhu: '李四', hz_idcard: '2' },
    othersWin: { hz_idcard: '3' },
  },
  'a slaughterhouse for animals that others have found to be kept': {
    before: { yongtu: '屠宰', area: '青河', address: '一厂', slaughterhouse: '一厂', des_guid: '1' },
    own: { address: '二厂', slaughterhouse: '二厂', des_guid: '2' },
    others: { yongtu: '饲养', address: '东街', slaughterhouse: '', des_guid: '' },
    becomes: { yongtu: '饲养', address: '东街', slaughterhouse: '', des_guid: '' },
  },
  'pictures that both have taken out': {
    before: { stored: [one, two, three] },
    own: { stored: [two, three] },
    others: { stored: [one, three] },
    becomes: { stored: [three] },
  },
  'a new picture in place of each that was taken out': {
    before: { stored: [one, two] },
    own: { stored: [two] },
    others: { stored: [three] },
    becomes: { stored: [three] },
  },
  'answers of one table': {
    before: { items: [{ answer: '' }, { answer: '' }] },
    own: { items: [{ answer: '是' }, { answer: '' }] },
    others: { items: [{ answer: '' }, { answer: '否' }] },
    becomes: { items: [{ answer: '是' }, { answer: '否' }] },
  },
}

test.for(Object.entries(cases))('%s', ([, { before, own, others, becomes, othersWin }]) => {
  const mergedFor = (wins: 'own' | 'now') => merged(before, { ...before, ...own }, { ...before, ...others }, wins)
  expect(mergedFor('own')).toEqual({ ...before, ...becomes })
  expect(mergedFor('now')).toEqual({ ...before, ...becomes, ...othersWin })
})
